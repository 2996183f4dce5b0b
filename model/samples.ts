import { Account } from "./account";
import { date, Entity, one, stored } from "./entity";
import { Picture } from "./file";
import { latin } from "./latin";
import { researchers } from "./roles";

/** The owner of rows that phones get only when a member of the sample looks it up. */
export const sampleMembers = "members";

export class SampleNumber extends Entity {
  static stored = stored<SampleNumber>("Kalto_Sample.SampleNumber", "down", {
    lookups: ["SearchNumber", "Number"],
    kept: { SearchNumber: ({ FormattedNumber }) => latin(FormattedNumber) },
    roles: researchers,
  });
  /** As people read it on the label. */
  FormattedNumber = "";
  /** The same in the form in which it is searched. */
  SearchNumber = "";
  /** As the label's code holds it. */
  Number = "";
}

export class Project extends Entity {
  static stored = stored<Project>("Kalto_Sample.Project", "down", { roles: researchers });
  Responsible = "";
  /** Who hears of new comments. */
  ResponsibleMail = "";
  Name = "";
  Description = "";
  QuorelProjectNo = "";
  VesmarNo = "";
}

export class Sample extends Entity {
  static stored = stored<Sample>("Kalto_Sample.Sample", "down", { roles: researchers });
  Name = "";
  Factory: SampleFactory = "Gebze";
  Place: SamplePlace = "Laboratory";
  Category: SampleCategory = "Material";
  SampleDate = date();
  Description = "";
  Sample_SampleNumber = one(() => SampleNumber);
  Sample_Project = one(() => Project);
}

/** A member of a sample: whether they may comment on it, and their comment. */
export class ProjectUser extends Entity {
  static stored = stored<ProjectUser>("Kalto_Sample.ProjectUser", "down", { roles: researchers });
  /** Empty where nothing is settled yet. */
  CanComment: SampleCommentPermission | "" = "";
  Commented = false;
  Text = "";
  UpdateDate = date();
  ImageExist = false;
  UserFullName = "";
  ProjectUser_Sample = one(() => Sample);
  ProjectUser_Account = one(() => Account);
}

export class SampleCommentImage extends Picture {
  static stored = stored<SampleCommentImage>("Kalto_Sample.SampleCommentImage", "up", { roles: researchers });
  SampleCommentImage_ProjectUser = one(() => ProjectUser);
}

type SampleCommentPermission = "Allow" | "Disallow";

export const sampleFactories = {
  Gebze: ["Gebze Fabrika", "Gebze plant"],
  Bursa: ["Bursa Fabrika", "Bursa plant"],
  Izmir: ["İzmir Ar-Ge Merkezi", "Izmir R&D center"],
} as const;
type SampleFactory = keyof typeof sampleFactories;

export const samplePlaces = {
  Laboratory: ["Laboratuvar", "Laboratory"],
  PilotLine: ["Pilot hat", "Pilot line"],
  Production: ["Üretim hattı", "Production line"],
} as const;
type SamplePlace = keyof typeof samplePlaces;

export const sampleCategories = {
  Material: ["Malzeme", "Material"],
  Coating: ["Kaplama", "Coating"],
  Part: ["Parça", "Part"],
  Packaging: ["Ambalaj", "Packaging"],
} as const;
type SampleCategory = keyof typeof sampleCategories;

/*
 * Fills the demo with one project, and for each entry of the list below a number, a sample and two
 * finished comments; then it gives one signed-in person her places. Parents go in first, because
 * each child row stores the id that its parent's insert returned. The server's seed calls it
 * within one transaction, once the company's people exist.
 */
import { Project, ProjectUser, Sample, SampleNumber, sampleMembers } from "../../model/samples";
import { type Company, demoAddress } from "../company/demoCompany";
import type { Db } from "../runtime/db";

/** Gizem may comment on the first sample, has had her say on the second, and does not belong to the third. */
export function seedSamples(db: Db, { users, day }: Company): void {
  const project = db.insert(
    Project,
    {
      Responsible: "Zeynep Arslan",
      ResponsibleMail: demoAddress("Zeynep Arslan"),
      Name: "Hafif panel",
      Description: "Taşıyıcı panellerin ağırlığını, dayanımı korunarak beşte bir azaltmak.",
      QuorelProjectNo: "QRL-2048",
      VesmarNo: "VSM-771",
    },
    sampleMembers,
  );
  const { id } = users.gizem.account;
  // The entries' order decides what the demo shows: the first sample gets the open place, the
  // second the used one, the third none, so `find` answers "" for it.
  const [first, second] = samples.map(({ Number, ...values }, index) => {
    const number = db.insert(SampleNumber, { Number, FormattedNumber: `MIRT-${Number}` }, sampleMembers);
    const references = { Sample_SampleNumber: number.id, Sample_Project: project.id };
    const sample = db.insert(Sample, { ...values, ...references, SampleDate: day(-9 - index * 7) }, sampleMembers);
    for (const [UserFullName, Text] of comments) {
      // These rows name a writer but no ProjectUser_Account, so `isOwn` matches them to nobody;
      // Commented is what lets `find` show them to members.
      const comment = { UserFullName, Text, Commented: true, CanComment: "Disallow", UpdateDate: day(-3, 14) } as const;
      db.insert(ProjectUser, { ...comment, ProjectUser_Sample: sample.id }, sampleMembers);
    }
    return sample;
  });
  const own = { UserFullName: "Gizem Polat", ProjectUser_Account: id };
  // Stored under her own id, not `sampleMembers`: the tests expect a full sync to bring her just
  // these two places.
  db.insert(ProjectUser, { ...own, CanComment: "Allow", ProjectUser_Sample: first?.id }, id);
  const said = { Commented: true, Text: "Kenarlar ikinci pişirmede düzeldi.", UpdateDate: day(-2, 10) };
  // "Disallow" makes `requireRight` refuse any further comment or picture here.
  db.insert(ProjectUser, { ...own, ...said, CanComment: "Disallow", ProjectUser_Sample: second?.id }, id);
}

const samples = [
  {
    Number: "260147",
    Name: "Petek panel, 12 mm",
    Factory: "Gebze",
    Place: "PilotLine",
    Category: "Part",
    Description: "Alüminyum petek, iki yüzü cam elyaf. Köşe birleşimi yeni yapıştırıcıyla denendi.",
  },
  {
    Number: "260139",
    Name: "Mat kaplama, gri",
    Factory: "Bursa",
    Place: "Laboratory",
    Category: "Coating",
    Description: "Su bazlı, tek kat. Çizilme denemesi için hazırlandı.",
  },
  {
    Number: "260122",
    Name: "Karton köşe koruyucu",
    Factory: "Gebze",
    Place: "Production",
    Category: "Packaging",
    Description: "Geri dönüştürülmüş, 4 mm.",
  },
] as const;

const comments = [
  ["Can Erdoğan", "Yüzey çok düzgün. Köşelerde hafif bir iz kalmış."],
  ["Pelin Acar", "Yük altında eğilme sınırın yarısında kaldı."],
] as const;

import type { Role } from "../../../model/roles";
import type { Wording } from "../../runtime/texts";
import type { TaskSource } from "../core/source";

/** What most systems ask for: texts. */
export const commonInputs = {
  inputs: { string: "string" },
  inputOrder: "__Index",
  marksEmptyTexts: true,
} satisfies Partial<TaskSource>;

/** The two systems that the company has built for its offices. */
export const inHouse = <Name extends "Tolvik" | "Marven">(name: Name) =>
  ({
    name,
    system: name,
    title: name,
    usageLabel: name,
    badge: `${name}BadgeCount`,
    roles: ["VIP", "WhiteCollar"] satisfies Role[],
    requestsTitle: (count: number): Wording => [`${name} taleplerim (${count})`, `My ${name} requests`],
    myRequests: { search: true, sort: true },
    isLive: true,
    reopensList: true,
    personSearch: `Kalto_Mobile.Tasks_${name}_SearchUserModel_NewEdit`,
  }) as const;

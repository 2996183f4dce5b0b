import { Entity } from "../../model/entity";
import { currentProfile } from "../patterns/current";
import { create } from "../runtime/objects";
import type { Wording } from "../runtime/texts";

/** The greeting of the landing page. */
export class TopBarView extends Entity {
  FirstName = "";
}

/** The greeting's first name: the first word of the full name, however that is written. */
export function DS_TopbarView(): TopBarView {
  const first = (currentProfile()?.FullName ?? "").split(" ")[0] ?? "";
  // The names are Turkish whatever the app's language: IŞIL greets as Işıl.
  return create(TopBarView, {
    FirstName: first.slice(0, 1).toLocaleUpperCase("tr") + first.slice(1).toLocaleLowerCase("tr"),
  });
}

/** What one says at this hour of the day. */
export const salutation = (hour: number): Wording => salutations.find(({ until }) => hour < until)?.text ?? night;

const night: Wording = ["İyi geceler", "Good night"];
const salutations: { until: number; text: Wording }[] = [
  { until: 4, text: night },
  { until: 11, text: ["Günaydın", "Good morning"] },
  { until: 17, text: ["İyi günler", "Have a nice day"] },
  { until: 22, text: ["İyi akşamlar", "Good evening"] },
];

import { Entity } from "../../model/entity";
import { withProgress } from "../runtime/messages";
import { commit, create } from "../runtime/objects";
import { type Answer, server } from "../runtime/server";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";

export type SpecialDaysMonth = Answer<"home", "specialDays">[number];

/** Which special days of the team the user wants to see, and those found. */
export class SpecialDaysModule extends Entity {
  HasBirthday = true;
  HasJobBegin = true;
  Months: readonly SpecialDaysMonth[] = [];
}

/** Opens the special days, all of them at first. */
export async function showSpecialDays(): Promise<void> {
  const view = create(SpecialDaysModule);
  await loadSpecialDays(view);
  await open("Kalto_Mobile.SpecialDaysMobile_Overview", { SpecialDaysModule: view });
}

export const OCH_SpecialDaysMobileChangeBirthday = (view: SpecialDaysModule) =>
  withProgress("", "loads", async () => {
    await commit(view);
    await loadSpecialDays(view);
  }).catch(() => {
    // Those of the former switches would say that nobody has such a day. Without any, the page asks by itself.
    view.Months = [];
  });
export const OCH_SpecialDaysMobileChangeJobBegin = OCH_SpecialDaysMobileChangeBirthday;

export async function loadSpecialDays(view: SpecialDaysModule) {
  const { HasBirthday, HasJobBegin } = view;
  const months = await server.home.specialDays({ SpecialDaysModule: { HasBirthday, HasJobBegin } });
  // A slow answer must not replace that for what was switched since.
  if (view.HasBirthday !== HasBirthday || view.HasJobBegin !== HasJobBegin) return;
  view.Months = months.toSorted((a, b) => a.MonthInteger - b.MonthInteger);
}

/** Says that a month has none of the days that the user wants to see. */
export function noneIn({ Month }: SpecialDaysMonth, { HasBirthday, HasJobBegin }: SpecialDaysModule): Wording {
  const [turkish, english] = [
    [HasBirthday && "doğum günü", HasJobBegin && "işe giriş yıl dönümü"],
    [HasBirthday && "birthdays", HasJobBegin && "anniversaries"],
  ].map((kinds) => kinds.filter(Boolean));
  return [
    `${Month} ayı için ekibinize ait yaklaşan herhangi bir ${turkish?.join(" ve ")} bulunamamıştır.`,
    `For ${Month}, there were no upcoming ${english?.join(" and ")} of your team.`,
  ];
}

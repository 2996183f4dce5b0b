/*
 * Turns the view's filter into ticks and the ticks back into a filter. `DS_WorkingPlanFilter`
 * builds a separate form from the loaded week, and `NAV_WorkingPlanFilterSave` passes the choice
 * to `load`, so the view keeps its old filter until the new week has arrived.
 */
import { small } from "../../model/latin";
import { inform } from "../runtime/messages";
import { create, sortBy } from "../runtime/objects";
import { closePages } from "../runtime/stack";
import { Tick, WorkingPlanFilter, type WorkingPlanViewModel } from "./views";
import { load } from "./week";

export function DS_WorkingPlanFilter(view: WorkingPlanViewModel): WorkingPlanFilter {
  const { FirstDayOfWeek: SearchDate, People, Types, WorkingPlanViewModel_WorkingPlanResponse: week } = view;
  // Without a filter everything is ticked; with `["a"]` only the entry whose `Value` is "a" is.
  // Locations have no id, so their name is both `Value` and `Name`.
  const tick = (chosen: readonly string[] | undefined, Value: string, Name = Value) =>
    create(Tick, { Value, Name, Selected: !chosen || chosen.includes(Value) });
  return create(WorkingPlanFilter, {
    SearchDate,
    People: week?.People.map(({ id, FullName }) => tick(People, id, FullName)) ?? [],
    Types: sortBy(week?.Types.map((name) => tick(Types, name)) ?? [], ({ Name }) => Name),
  });
}

/** The people whose names contain the text. In Turkish, I and İ are two letters. */
export const OCH_WorkingPlanUserListFilter = ({ People, Search }: WorkingPlanFilter) =>
  People.filter(({ Name }) => small(Name).includes(small(Search)));

export async function NAV_WorkingPlanFilterSave(view: WorkingPlanViewModel, filter: WorkingPlanFilter): Promise<void> {
  const { People, Types, SearchDate } = filter;
  // An empty list fails as well, since `some` finds nothing in it.
  if (![People, Types].every((ticks) => ticks.some(({ Selected }) => Selected)))
    return inform([
      "En az 1 kişi ve 1 çalışma türü seçmelisiniz !",
      "You have to select at least 1 user and 1 type !",
    ]).then(() => {});
  // A cleared date falls back to the shown week. `People` and `Types` are passed even when
  // undefined, because `load` spreads them over the earlier wish: leaving the key out would keep
  // the old filter.
  await load(view, {
    FirstDayOfWeek: SearchDate ?? view.FirstDayOfWeek,
    People: chosenOf(People),
    Types: chosenOf(Types),
  });
  // Reached only when `load` succeeds; after a failure the page stays open with its ticks.
  closePages("Kalto_QDXMobile.WorkingPlan_Filter");
}

/** Undefined when everything is ticked, so that people and locations that are added later show, too. */
const chosenOf = (ticks: readonly Tick[]) =>
  ticks.every(({ Selected }) => Selected)
    ? undefined
    : ticks.filter(({ Selected }) => Selected).map(({ Value }) => Value);

import type { TaskView } from "../../core/views";

type Row = Pick<TaskView, "Selected" | "TaskView_Task">;

/** One signature covers at most so many tasks, all of the same kind. */
const most = 10;

/** `DS_TolvikOtoMultiSelect`: ticks as many as can be decided together, of the kind that comes first. */
export function tickFirst(rows: readonly Row[]): void {
  const kind = rows.find(isSigned)?.TaskView_Task.EimzaType;
  if (!kind) return;
  for (const row of rows.filter(({ TaskView_Task }) => TaskView_Task.EimzaType === kind).slice(0, most))
    row.Selected = true;
}

export const tickedOf = <R extends Row>(rows: readonly R[]) => rows.filter(({ Selected }) => Selected);

/** Whether a row can be ticked, or unticked, beside those that are. */
export function canBeTicked(row: Row, rows: readonly Row[]): boolean {
  const ticked = tickedOf(rows);
  if (row.Selected || !ticked.length) return isSigned(row);
  return ticked.length < most && ticked[0]?.TaskView_Task.EimzaType === row.TaskView_Task.EimzaType;
}

export const isSigned = ({ TaskView_Task }: Row) => TaskView_Task.EimzaType !== "";

import type { Entity, EntityClass, Row } from "../../model/entity";
import { toJson } from "../../model/json";
import { Refusal, type Session } from "../runtime/action";

/**
 * Stores what somebody `told` in a form, under the id that the phone gave the form, and says whether it is news: a
 * phone sends a form again when the answer got lost, and the user may have changed it meanwhile.
 *
 *     if (keepForm(session, MIM, id, { MIM_Employee }, { Description })) report(…);
 */
export function keepForm<T extends Entity>(
  { db }: Session,
  type: EntityClass<T>,
  id: string,
  /** Who has filled it in, and what for: this can't change. */
  own: Partial<Row<T>>,
  told: Partial<Row<T>>,
): boolean {
  const known = db.get(type, id);
  if (!known) return !!db.insert(type, { id, ...own, ...told });
  const isAsIn = (values: Partial<Row<T>>) => toJson({ ...known, ...values }) === toJson(known);
  if (!isAsIn(own)) throw new Refusal("forbidden", `another ${type.name} has this id`);
  return !isAsIn(told) && !!db.update(type, id, told);
}

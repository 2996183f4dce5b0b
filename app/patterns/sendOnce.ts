import { newId } from "../../model/id";
import type { Form } from "../runtime/forms";

/**
 * Sends a form with an id, by which the server knows it again when an answer got lost and the user tries once more. After
 * an answer the form gets a new one, for what is sent then is something new:
 *
 *     await sending(sendOnce(view, (id) => server.overtime.start({ id, … })))
 */
export async function sendOnce<T>(form: Form, send: (id: string) => Promise<T>): Promise<T> {
  const id = ids.get(form) ?? newId();
  ids.set(form, id);
  const answer = await send(id);
  ids.delete(form);
  return answer;
}

const ids = new WeakMap<Form, string>();

import type { OpenPage } from "./openPages";
import { say, type Wording } from "./texts";

/** The object of a form, such as its view model: the form's pages are those that show it. */
export interface Form {
  readonly id: string;
}

export const isForm = (value: unknown): value is Form => typeof value === "object" && !!value && "id" in value;

/** The forms with which a page was opened. */
export const formsOf = ({ params }: OpenPage): Form[] => Object.values(params).filter(isForm);

export const shows = (page: OpenPage | undefined, form: Form): boolean =>
  !!page && (formsOf(page).includes(form) || page.found.has(form) || page.typed.has(form));

export const shareForm = (page: OpenPage, other: OpenPage): boolean => formsOf(page).some((form) => shows(other, form));

/** For every input: its user has given the object another value. */
export const noteChange = (object: Form) => void changed.add(object);

export const isChanged = (value: unknown): boolean => isForm(value) && changed.has(value);

const changed = new WeakSet<Form>();

/** A form is named after the first page that showed it: its others ask, say, whether it shall be sent. */
export function nameAfter({ title }: OpenPage, form: Form): void {
  if (!titles.has(form)) titles.set(form, title);
}

/** Where pages are titled alike for many forms: what tells this one from the others. */
export const callIt = (form: Form, name: Wording) => void titles.set(form, name);

/** For data sources: what they find is shown by the page, too. */
export function addFound(page: OpenPage, form: Form): void {
  page.found.add(form);
  nameAfter(page, form);
}

/** A message for somebody who is elsewhere by now: it also says what it is about. */
export function about(forms: readonly Form[], text: Wording, title?: Wording): Wording {
  title = forms.map((form) => titles.get(form)).find(Boolean) ?? title;
  if (!title || !say(title)) return text;
  const [name, message] = [title, text].map((side) => (typeof side === "string" ? [side, side] : side));
  return [`${name?.[0]}: ${message?.[0]}`, `${name?.[1]}: ${message?.[1]}`];
}

const titles = new WeakMap<Form, Wording>();

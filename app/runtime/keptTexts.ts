import { useEffect } from "preact/hooks";
import { dayText } from "../../model/dates";
import { attributesOf, Entity } from "../../model/entity";
import { toJson } from "../../model/json";
import { allPages, isOnItsWay } from "./aside";
import { formsOf } from "./forms";
import { byId, typeOf } from "./objects";
import { leaving, type OpenPage } from "./openPages";
import { readNote, writeNote } from "./store";
import { textTyped } from "./unsent";

/**
 * Phones with little memory end the app while it is out of sight, as many do behind the camera. For that time, what was
 * typed and not sent is kept: it stands there again when its user opens the same form on the same day.
 */
export function useKeptText(page: OpenPage | undefined, object: Entity, at: string, write: (text: string) => void) {
  useEffect(() => {
    if (!page || page.options.isSecret) return;
    const form = nameOf(page);
    const place = form + toJson([at, beginningOf(object)]);
    const typed = () => (leaving.isUnsent(page) && !isOnItsWay(page) ? textTyped(page, object, at) : undefined);
    fields.set(typed, place);
    void readKept().then((texts) => {
      const text = texts[place];
      // Meanwhile the page may have got another object.
      if (!text || !fields.has(typed)) return;
      delete texts[place];
      if (!typed()) write(text);
      save();
    });
    return () => {
      fields.delete(typed);
      if (allPages.peek().some((other) => other.name === page.name && nameOf(other) === form)) return;
      // Once a form is sent or left, nothing more of it is needed, not even in fields that were never drawn.
      void forget(form);
      // It may be opened again about something else, such as another kind of leave.
      beginnings.delete(object);
    };
  }, [object]);
}

/** By the place of their field, which begins with the name of its form. */
type Texts = Record<string, string | undefined>;

/** What is typed into the open fields, and their places. A form may be open twice, and only one has what was typed. */
const fields = new Map<() => string | undefined, string>();
/** What no field has taken up since the app was started. */
let kept: Promise<[day: string, Texts] | undefined> | undefined;
let saved: Promise<unknown> = Promise.resolve();

const nameOf = (page: OpenPage) => toJson([page.name, ...formsOf(page).map(beginningOf)]);

/**
 * Forms of one page differ in what they hold when their first field is drawn, such as the task that is rejected. Whatever
 * is chosen later draws others, and changes nothing.
 */
function beginningOf(form: object): unknown {
  if (!beginnings.has(form)) beginnings.set(form, contentOf(form));
  return beginnings.get(form);
}
const beginnings = new WeakMap<object, unknown>();

/** What is stored has the same id after another start; anything else is known by what it holds, such as the kind of leave. */
function contentOf(value: unknown, depth = 2): unknown {
  if (value instanceof Date) return dayText(value);
  if (typeof value !== "object" || !value) return String(value).slice(0, 100);
  const isEntity = value instanceof Entity;
  if (isEntity && byId(typeOf(value), value.id)) return value.id;
  if (!depth || Array.isArray(value)) return undefined;
  const names = isEntity ? attributesOf(typeOf(value)).map(({ name }) => name) : Object.keys(value);
  return names.map((name) => contentOf((value as never)[name], depth - 1));
}

const today = () => dayText(new Date());

// With the credentials, it goes when the session ends.
async function readKept(): Promise<Texts> {
  const [day, texts] = (await (kept ??= readNote<[string, Texts]>("typed", "credentials"))) ?? [];
  return texts && day === today() ? texts : {};
}

async function forget(form: string): Promise<void> {
  const texts = await readKept();
  const places = Object.keys(texts).filter((place) => place.startsWith(form));
  for (const place of places) delete texts[place];
  if (places.length) save();
}

/** One after the other: what was sent meanwhile must not be written last. */
function save(): void {
  const write = async () => {
    const texts = { ...(await readKept()) };
    if (document.hidden) for (const [typed, place] of fields) texts[place] = typed() ?? texts[place];
    await writeNote("typed", toJson(texts) === "{}" ? undefined : [today(), texts], "credentials");
  };
  saved = saved.then(write).catch(console.warn);
}

globalThis.document?.addEventListener?.("visibilitychange", save);

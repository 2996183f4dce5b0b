import { useEffect } from "preact/hooks";
import { dayText } from "../../model/dates";
import { attributesOf, Entity } from "../../model/entity";
import { toJson } from "../../model/json";
import { isOnItsWay } from "./aside";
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
    const place = toJson([page.name, at, ...[object, ...formsOf(page)].map(beginningOf)]);
    const typed = () => (leaving.isUnsent(page) && !isOnItsWay(page) ? textTyped(page, object, at) : undefined);
    fields.set(place, typed);
    void readKept().then((texts) => {
      const text = texts[place];
      // Meanwhile the page may have got another object.
      if (!text || fields.get(place) !== typed) return;
      delete texts[place];
      if (!typed()) write(text);
      return keep(texts);
    });
    return () => void (fields.get(place) === typed && fields.delete(place));
  }, [object]);
}

type Texts = Record<string, string | undefined>;

/** What was typed into the open fields. */
const fields = new Map<string, () => string | undefined>();
/** What no field has taken up since the app was started. */
let kept: Promise<[day: string, Texts] | undefined> | undefined;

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

const keep = (texts: Texts) => writeNote("typed", toJson(texts) === "{}" ? undefined : [today(), texts], "credentials");

globalThis.document?.addEventListener?.("visibilitychange", async () => {
  const typed = document.hidden ? [...fields].map(([place, text]) => [place, text()]) : [];
  await keep({ ...(await readKept()), ...Object.fromEntries(typed) });
});

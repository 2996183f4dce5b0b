import type { Entity } from "../../model/entity";
import type { FileDocument } from "../../model/file";
import { isOnItsWay, put } from "./aside";
import { type Form, shareForm, shows } from "./forms";
import { ask } from "./messages";
import { isKept, rollback } from "./objects";
import { leaving, type OpenPage, stack } from "./openPages";
import type { Wording } from "./texts";

/**
 * What users have entered and not sent. The fields and pictures of every page tell it here, and whoever leaves the last
 * page of a form is asked first, unless the form is on its way. A page adds by `loses` what is chosen, not written.
 */

/** A question of a page's own. */
export interface Losing {
  text?: Wording;
  stay?: Wording;
}

/** For a field, before it writes what its user types. */
export function noteTyped({ typed }: OpenPage, object: Entity, at: string): void {
  const before = typed.get(object) ?? {};
  if (!(at in before)) typed.set(object, { ...before, [at]: valueOf(object, at) });
}

/** What a field holds, if its user has typed it. */
export function textTyped({ typed }: OpenPage, object: Entity, at: string): string | undefined {
  const now = valueOf(object, at);
  const before = typed.get(object)?.[at];
  return before === undefined || now === before ? undefined : now;
}

/** Whether the user may leave these pages while the others stay: asks, once, where something would be lost. */
leaving.mayLeave = async (pages, others) => {
  // Another page of the form may stay: then what was typed here is lost only with that one.
  for (const { typed } of pages)
    for (const [object, before] of typed) {
      const heir = others.findLast((other) => shows(other, object));
      heir?.typed.set(object, { ...before, ...heir.typed.get(object) });
    }
  const losses = pages.flatMap((page) => {
    const loss = isOnItsWay(page) ? undefined : lossOf(page, others);
    return loss ? [{ ...loss, page }] : [];
  });
  const question = losses.find(({ text }) => text) ?? losses[0];
  if (!question) return true;
  if (!(await mayLose(true, question))) {
    uncover(question.page);
    return false;
  }
  // Objects of the store outlive the page, and what was typed into them would come back with it.
  for (const { typed } of pages)
    for (const object of typed.keys()) if (!isShown(object, others)) rollback(object as Entity);
  return true;
};

leaving.isUnsent = (page) => !!lossOf(page, []);

/**
 * Asks whether the user wants to lose what was entered. The page's title says what it is about, and the buttons say what
 * they do, since it often follows a tap on "Cancel".
 */
export const mayLose = async (
  isEntered: unknown,
  { text = lost, stay = buttons.no, page = stack.peek().at(-1) }: Losing & { page?: OpenPage } = {},
): Promise<boolean> => !isEntered || ask(text, { ...buttons, title: page?.title || undefined, no: stay });

/**
 * Whoever keeps a form wants to see it: what lies over it closes, unless something would be lost there, too. Only another
 * page of the form stays, not one that has told something about it.
 */
function uncover(page: OpenPage): void {
  const pages = stack.peek();
  const place = pages.indexOf(page) + 1;
  const top = pages.at(-1);
  const isLost = pages.slice(place).some((other) => leaving.isUnsent(other) && !isOnItsWay(other));
  if (place && top && !shareForm(top, page) && !isLost) put(pages.slice(0, place));
}

/** The buttons of such a question. */
export const buttons: Record<"yes" | "no", Wording> = {
  yes: ["Ayrıl", "Leave"],
  no: ["Yazmaya devam et", "Keep writing"],
};

/** For what is chosen, not written. */
export const stayHere: Wording = ["Burada kal", "Stay here"];

const lost: Wording = [
  "Bunu henüz göndermediniz. Ayrılırsanız kaybolacak.",
  "You haven't sent this yet. It will be lost if you leave.",
];

function lossOf(page: OpenPage, others: readonly OpenPage[]): Losing | undefined {
  // Of several copies of a page only the last one loses something.
  const hasCopy = others.some((other) => other.name === page.name && shareForm(page, other));
  const own = hasCopy ? undefined : page.options.loses?.(page.params);
  if (own === false) return undefined;
  if (own) return own === true ? {} : own;
  const objects = [...page.typed.keys()].filter((object) => isTyped(page, object as Entity));
  const pictures = page.pictures.filter((picture) => picture.HasContents && !isKept(picture));
  return [...objects, ...pictures].some((object) => !isShown(object, others)) ? {} : undefined;
}

const isShown = (object: Form, pages: readonly OpenPage[]) =>
  pages.some((page) => shows(page, object) || page.pictures.includes(object as FileDocument));

/** Whether the object holds a text that was typed here and is saved nowhere. */
const isTyped = (page: OpenPage, object: Entity): boolean =>
  Object.keys(page.typed.get(object) ?? {}).some((at) => textTyped(page, object, at)) && !isKept(object);

const valueOf = (object: Entity, at: string) => String((object as unknown as Record<string, unknown>)[at] ?? "").trim();

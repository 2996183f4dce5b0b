import { Entity, type EntityClass, type Stored } from "../../model/entity";
import { isSent } from "./rows";

export type StoredClass = EntityClass & { stored: Stored };

/** The stored entities of `model/` by their qualified names: what a phone may name. */
export const entities: ReadonlyMap<string, StoredClass> = new Map(
  entitiesIn(import.meta.glob<object>(["../../model/**/*.ts", "!**/*.test.ts"], { eager: true })).map((type) => [
    type.stored.name,
    type,
  ]),
);

/** The stored entities that these files export. */
export function entitiesIn(files: Record<string, object>): StoredClass[] {
  return Object.values(files)
    .flatMap((file) => Object.values(file))
    .filter((value): value is StoredClass => value?.prototype instanceof Entity && !!value.stored);
}

/** The entities whose rows the server sends to phones. */
export const sentToPhones = [...entities.values()].filter(({ stored }) => isSent(stored));

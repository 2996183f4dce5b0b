import { Entity, type EntityClass, type Stored } from "../../model/entity";

export type StoredClass = EntityClass & { stored: Stored };

/** The stored entities of `model/` by their qualified names: what a phone may name. */
export const entities: ReadonlyMap<string, StoredClass> = new Map(
  Object.values(import.meta.glob<object>(["../../model/**/*.ts", "!**/*.test.ts"], { eager: true }))
    .flatMap((module) => Object.values(module))
    .filter((value): value is StoredClass => value?.prototype instanceof Entity && !!value.stored)
    .map((type) => [type.stored.name, type]),
);

/** The entities whose rows the server sends to phones. */
export const sentToPhones = [...entities.values()].filter(
  ({ stored: { lives, returns } }) => lives === "down" || lives === "both" || returns,
);

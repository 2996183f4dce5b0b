import type { Role } from "./roles";

/**
 * An entity is one class: the names, types and defaults of its attributes. App and server read the
 * same class, so an attribute is declared once.
 *
 *     export class Profile extends Entity {
 *       static stored = stored<Profile>("Kalto_Web.Profile", "both", { writes: ["ShowTutorial"] });
 *       FullName = "";
 *       EmploymentDate = date();
 *       Profile_Account = one(() => Account);
 *     }
 *
 * Objects are made with `create(Profile, { FullName: "…" })`, never with `new`: the class only
 * describes them.
 */
export abstract class Entity {
  /** Rises in order of creation; texts of one width, so lists sort by it as text. */
  declare readonly id: string;
}

export type EntityClass<T extends Entity = Entity> = (new () => T) & { stored?: Stored };

/** The attributes of an entity with their values; what `create` and `change` take. */
export type Values<T extends Entity> = Omit<T, "id">;

/** An object as the server stores it and as it travels: a reference is the id of its object. */
export type Row<T extends Entity> = { id: string } & {
  [K in keyof Values<T>]: Values<T>[K] extends Entity | undefined ? string | undefined : Values<T>[K];
};

/**
 * Where the objects of an entity live:
 * `device` on this phone only, `down` made by the server, `up` made on the phone and sent,
 * `both` made by the server, with attributes that the phone may change, `server` never on a phone.
 */
type Lives = "device" | "down" | "up" | "both" | "server";

export interface Stored {
  /** The qualified name, by which the object travels and is kept. */
  name: string;
  lives: Lives;
  /** With `both`: the attributes that a phone may write. With `up` it writes them all. */
  writes: readonly string[];
  /** Whether a phone may delete an object of this entity on the server. */
  deletes: boolean;
  /** With `up`: whether the phone has it for as long as the server does, also after a new sign-in. */
  returns: boolean;
  /** The roles whose phones may have and write the objects; all may if it is left out. */
  roles?: readonly Role[];
  /** Whether the app makes them by itself: then the user needn't hear of it when the server refuses one. */
  isQuiet: boolean;
  /** The attributes by which the server finds rows, besides `id` and references. Those of a list are searched together. */
  lookups: readonly (string | readonly string[])[];
  /** Whether there are few rows however large the company is, so that the server may read them all. */
  few: boolean;
  /** Attributes that the server works out from the row whenever it writes one. */
  kept: Readonly<Record<string, (row: never) => unknown>>;
  /**
   * Where new attributes have their data in older databases: each the attribute's former name, or an expression in SQL.
   * `_owner` tells whose the rows are when they lived on the server alone before.
   */
  was: Readonly<Record<string, string>>;
  /** Attributes that stay for the last release and its phones, and how each follows from what has come in its place. */
  former: Readonly<Record<string, (row: never) => unknown>>;
}

interface StoredOptions<T extends Entity> {
  writes?: readonly (keyof Values<T> & string)[];
  deletes?: boolean;
  returns?: boolean;
  roles?: readonly Role[];
  isQuiet?: boolean;
  lookups?: readonly ((keyof Values<T> & string) | readonly (keyof Values<T> & string)[])[];
  few?: boolean;
  kept?: { [K in keyof Values<T>]?: (row: Row<T>) => Row<T>[K] };
  was?: { [K in keyof Values<T> | "_owner"]?: string };
  former?: { [K in keyof Values<T>]?: (row: Row<T>) => Row<T>[K] };
}

export const stored = <T extends Entity>(name: string, lives: Lives, options: StoredOptions<T> = {}): Stored => ({
  name,
  lives,
  writes: [],
  deletes: false,
  returns: false,
  isQuiet: false,
  lookups: [],
  few: false,
  kept: {},
  was: {},
  former: {},
  ...(options as Partial<Stored>),
});

/** An attribute that holds a moment or is empty. */
export const date = () => new Kind("date") as unknown as Date | undefined;
/** An attribute that holds a number or is empty; one that is never empty simply starts as `0`. */
export const number = () => new Kind("number") as unknown as number | undefined;
/** A reference to one object, or empty. Follow it backwards with `first(Profile, p => p.Profile_Account === account)`. */
export const one = <T extends Entity>(type: () => EntityClass<T>) => new Kind("one", type) as unknown as T | undefined;

type AttributeKind = "text" | "number" | "boolean" | "date" | "one" | "any";

export interface Attribute {
  name: string;
  kind: AttributeKind;
  initial: unknown;
  /** With `one`: the entity that it refers to. */
  refersTo?: () => EntityClass;
}

/** What a class says about its attributes, in their order. */
export function attributesOf(type: EntityClass): readonly Attribute[] {
  let known = described.get(type);
  if (!known) {
    const sample = new type() as unknown as Record<string, unknown>;
    known = Object.keys(sample).map((name) => attribute(name, sample[name]));
    described.set(type, known);
  }
  return known;
}

const described = new Map<EntityClass, readonly Attribute[]>();

class Kind {
  constructor(
    readonly kind: AttributeKind,
    readonly refersTo?: () => EntityClass,
  ) {}
}

function attribute(name: string, value: unknown): Attribute {
  if (value instanceof Kind) return { name, kind: value.kind, initial: undefined, refersTo: value.refersTo };
  const kind = { string: "text", number: "number", boolean: "boolean" }[typeof value as string] ?? "any";
  return { name, kind: kind as AttributeKind, initial: value };
}

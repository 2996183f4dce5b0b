/*
 * Runs `Db` against a real SQLite database in one temporary folder. Classes that give `stored` the
 * same name stand for successive releases of one entity, so opening them in turn shows what
 * happens to rows, types and owners as a class changes. The first tests share one connection and
 * depend on their order: the shelf inserted first is read back by the third, which closes that
 * connection. The later ones open the folder anew, several through a helper that fits the table,
 * acts and closes.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { date, Entity, type EntityClass, number, one, type Row, stored } from "../../model/entity";
import { Db, everyone } from "./db";

class Shelf extends Entity {
  static stored = stored<Shelf>("Test.Shelf", "server");
  Name = "";
}

/**
 * Text, number, truth value, date, list and reference are all here, so that one row takes each of
 * them to its column and back.
 */
class Book extends Entity {
  static stored = stored<Book>("Test.Book", "server");
  Title = "";
  Pages = number();
  Lent = false;
  Due = date();
  Tags: string[] = ["new"];
  Book_Shelf = one(() => Shelf);
}

const folder = mkdtempSync(join(tmpdir(), "kalto-"));
const db = new Db(folder);

test("keeps every kind of value, and finds rows by them", () => {
  const shelf = db.insert(Shelf, { Name: "A" });
  const values = { Title: "Çay", Pages: 1.5, Lent: true, Due: new Date(5), Tags: ["tea"], Book_Shelf: shelf.id };
  const full = db.insert(Book, values);
  const empty = db.insert(Book, { Title: undefined });
  // `toEqual` passes over undefined properties, so the second row need not name Pages, Due and
  // Book_Shelf. Title was given as undefined and comes back as the empty text.
  expect(db.all(Book)).toEqual([
    { id: full.id, ...values },
    { id: empty.id, Title: "", Lent: false, Tags: ["new"] },
  ]);
  // A list for Title or Pages means any of its values, so "Su" may match nothing. Tags holds a
  // list itself, and there the list is compared as a whole.
  for (const where of [
    { Due: new Date(5) },
    { Lent: true },
    { Tags: ["tea"] },
    { Title: ["Su", "Çay"] },
    { Pages: [1.5] },
  ]) {
    expect(db.all(Book, where), JSON.stringify(where)).toEqual([full]);
  }
  // The condition is written with `IS`, which finds a missing value; with `=` a row without a
  // shelf would never match.
  expect(db.first(Book, { Book_Shelf: undefined })).toEqual(empty);
  expect(db.update(Book, full.id, { Pages: undefined, Lent: false })).toEqual({
    ...full,
    Pages: undefined,
    Lent: false,
  });
  // Pasted into the statement, the quote would end the text and the dashes would cut off the
  // WHERE. `sql` binds it instead, and only the class becomes part of the statement.
  const title = "Çay'; --";
  db.sql`UPDATE ${Book} SET Title = ${title} WHERE id = ${full.id}`;
  expect(db.get(Book, full.id)?.Title).toBe(title);
});

test("a failed transaction leaves nothing, not even the table it made", () => {
  class Card extends Entity {
    static stored = stored<Card>("Test.Card", "server");
    Text = "";
  }
  const fail = () => {
    // The first use of Card makes its table, here inside the transaction, so the rollback takes
    // the table away too.
    db.insert(Card, { Text: "a" });
    throw new Error("no");
  };
  expect(() => db.transaction(fail)).toThrow("no");
  // Works only because `transaction` has also forgotten the Table it kept for Card. Otherwise this
  // insert would go to a table that is no longer there.
  db.insert(Card, { Text: "b" });
  expect(db.all(Card)).toMatchObject([{ Text: "b" }]);
});

test("a class that has grown finds its old rows with the new defaults", () => {
  class GrownShelf extends Entity {
    static stored = stored<GrownShelf>("Test.Shelf", "server");
    Name = "";
    Floor = 1;
    /**
     * The apostrophe matters: a default with a quote in it must reach old rows unharmed.
     */
    Note = "the company's";
    Room = one(() => Shelf);
  }
  // The shared connection ends here; tests further down need a `Db` of their own.
  db.close();
  const later = new Db(folder);
  expect(later.all(GrownShelf)).toMatchObject([{ Name: "A", Floor: 1, Note: "the company's" }]);
  later.insert(GrownShelf, { Floor: 2 });
  expect(later.all(GrownShelf, { Floor: 2 })).toHaveLength(1);
  later.close();
});

/** Opens the database as a release with this class does when it starts. */
function open<R>(type: EntityClass, act: (db: Db) => R): R {
  // A new `Db` remembers no tables, so the class is compared with what the folder holds, as after
  // a restart.
  const db = new Db(folder);
  try {
    // Refusals are thrown here, before `act` runs.
    db.open([type]);
    return act(db);
  } finally {
    // Also closes after a refusal. `act` must therefore be synchronous and return what it has
    // already read.
    db.close();
  }
}

test("an attribute that may have a new name, one with a new type, and an entity that leaves the phones are refused", () => {
  class Card extends Entity {
    static stored = stored<Card>("Test.BusinessCard", "down");
    Name = "";
    Number = "";
  }
  // Name is gone and FullName has come without a `was`, so a rename can't be told from a new
  // attribute.
  class Renamed extends Entity {
    static stored = stored<Renamed>("Test.BusinessCard", "down");
    FullName = "";
    Number = "";
  }
  class Retyped extends Entity {
    /**
     * Even with a `was`, an attribute can't change its type under its own name. This cast would
     * turn "007" into 7.
     */
    static stored = stored<Retyped>("Test.BusinessCard", "down", { was: { Number: "CAST(Number AS REAL)" } });
    Name = "";
    Number = 0;
  }
  class Withdrawn extends Card {
    static override stored = stored<Withdrawn>("Test.BusinessCard", "server");
  }
  const { id } = open(Card, (db) => db.insert(Card, { Name: "Ada", Number: "007" }, everyone));
  const start = (type: EntityClass) => () => open(type, () => {});
  expect(start(Renamed)).toThrow("Test.BusinessCard.FullName is new, or a new name for Name");
  expect(start(Retyped)).toThrow("Test.BusinessCard.Number was text and is number");
  expect(start(Withdrawn)).toThrow("Test.BusinessCard, so it can't live on the server alone");
  // The tables are fitted in one transaction, so three refused starts have left the row and its
  // table as they were.
  expect(open(Card, (db) => db.all(Card))).toEqual([{ id, Name: "Ada", Number: "007" }]);

  // Earlier releases have left no notes on their classes.
  open(Card, (db) => db.sql`DELETE FROM _class`);
  expect(start(Retyped)).toThrow("Test.BusinessCard.Number was TEXT and is number");
});

test("the last release can come back and give way again, and nothing that either has written is lost", () => {
  class Member extends Entity {
    static stored = stored<Member>("Test.Member", "down", { lookups: [["Number", "Name"]] });
    Name = "";
    Number = "";
    Since = date();
  }
  // Count comes from Number ("007" gives 7) and Year from the last four characters of FullName.
  // `former` goes the other way and keeps Number filled for the last release: a Count of 8 gives
  // "8".
  class Next extends Entity {
    static stored = stored<Next>("Test.Member", "down", {
      lookups: [["Count", "FullName"]],
      was: { FullName: "Name", Count: "CAST(Number AS REAL)", Year: "substr(FullName, -4)" },
      former: { Number: ({ Count }) => String(Count) },
    });
    FullName = "";
    Count = 0;
    Number = "";
    Year = "";
    Since = date();
  }
  const none = { Since: undefined };
  const ada = open(Member, (db) => db.insert(Member, { Name: "Ada 1815", Number: "007" }, everyone).id);
  const bob = open(Next, (db) => {
    // Number stays "007" although its rule would give "7": it is written anew only when the rule's
    // result changes.
    expect(db.all(Next)).toEqual([{ id: ada, FullName: "Ada 1815", Count: 7, Number: "007", Year: "1815", ...none }]);
    // What the last release wrote stays until there is something new to say.
    expect(db.update(Next, ada, { Year: "long ago" })).toMatchObject({ Number: "007" });
    expect(db.update(Next, ada, { Count: 8 })).toMatchObject({ Number: "8" });
    // As a phone with the last release writes it.
    expect(db.update(Next, ada, { Number: "07.50" })).toMatchObject({ Count: 7.5, Number: "07.50" });
    return db.insert(Next, { FullName: "Bob", Count: 8 }, everyone).id;
  });
  const [cem, upTo] = open(Member, (db) => {
    expect(db.all(Member)).toEqual([
      { id: ada, Name: "Ada 1815", Number: "07.50", ...none },
      { id: bob, Name: "Bob", Number: "8", ...none },
    ]);
    db.update(Member, ada, { Number: "9", Since: new Date(5) });
    db.update(Member, bob, { Name: "Bob 1900" });
    // `upTo` is read after the insert, so the delta taken from it later can hold only what
    // reopening with Next brings about.
    return [db.insert(Member, { Name: "Cem 1950", Number: "3" }, everyone).id, db.upTo];
  });
  // Count follows the Number that Member wrote. Year is worked out only for cem, whom Next has not
  // met before: ada keeps "long ago", and bob's stays empty despite the new name.
  const rows = [
    { id: ada, FullName: "Ada 1815", Count: 9, Number: "9", Year: "long ago", Since: new Date(5) },
    { id: bob, FullName: "Bob 1900", Count: 8, Number: "8", Year: "", ...none },
    { id: cem, FullName: "Cem 1950", Count: 3, Number: "3", Year: "1950", ...none },
  ];
  const [kept, learnt] = open(Next, (db) => [db.all(Next), db.delta([Next], everyone, upTo).objects]);
  expect(kept).toEqual(rows);
  // Phones have had nothing but the former names, and some still know only those.
  expect(learnt.map(({ row }) => row)).toEqual(
    rows.map((row) => ({ ...row, Since: row.Since ?? null, Name: row.FullName })),
  );
});

test("when an entity of the server comes to phones, those that are up to date get its old rows, each its own", () => {
  class Seat extends Entity {
    static stored = stored<Seat>("Test.Seat", "server");
    Place = "";
    Of = one(() => Seat);
  }
  class Shared extends Seat {
    static override stored = stored<Shared>("Test.Seat", "down");
  }
  class Told extends Seat {
    static override stored = stored<Told>("Test.Seat", "down", { was: { _owner: "Of" } });
  }
  // Gives the places that a phone of this owner receives, and "not" with the id for each row it
  // must drop.
  const learnt = (since: number, owner: string) =>
    open(Told, (db) => {
      const { objects, removed } = db.delta([Told], owner, since);
      return [...objects.map(({ row }) => (row as Row<Told>).Place), ...removed.map(({ id }) => `not ${id}`)].sort();
    });
  const { a1, b2, upTo } = open(Seat, (db) => {
    const [a1, b2] = [db.insert(Seat, { Place: "A1", Of: "ada" }).id, db.insert(Seat, { Place: "B2" }).id];
    // The rows belong to `everyone` at this point, and so do their files.
    for (const id of [a1, b2]) db.writeFile(Seat, id, new Uint8Array([1]));
    return { a1, b2, upTo: db.upTo };
  });
  expect(() => open(Shared, () => {})).toThrow("Whose are the rows of Test.Seat");
  // Earlier releases have left no note on where an entity lived.
  open(Seat, (db) => db.sql`UPDATE _class SET attributes = json_remove(attributes, '$._owner')`);
  // B2 has no Of, so it goes to nobody rather than to everybody.
  expect([learnt(upTo, "ada"), learnt(upTo, "bob")]).toEqual([["A1"], []]);
  open(Told, (db) => db.insert(Told, { Place: "Hall" }, everyone));

  // The last release doesn't think of phones.
  const since = open(Seat, (db) => {
    // Read before the writes, so that all three lie after it.
    const { upTo } = db;
    db.remove(Seat, a1);
    db.update(Seat, b2, { Of: "bob" });
    db.insert(Seat, { Place: "C3", Of: "ada" });
    return upTo;
  });
  // Bob hears nothing of a1, which was never his, and gets B2 now that its Of names him.
  expect([learnt(since, "ada"), learnt(since, "bob")]).toEqual([
    ["C3", "Hall", `not ${a1}`],
    ["B2", "Hall"],
  ]);
  // `readFile` looks under the row's present owner, so the file must have moved to bob with its
  // row.
  expect(open(Told, (db) => db.readFile(Told, b2))).toHaveLength(1);

  const latest = open(Told, (db) => db.upTo);
  // Opening the same class again must not count its rows as changed.
  expect(learnt(latest, "ada")).toEqual([]);
  // Those for whom the rows were not may have come further than the rows.
  Object.assign(Told.stored, { roles: ["VIP"] });
  expect(learnt(latest, "ada")).toEqual(["C3", "Hall"]);
});

test("an attribute may take a name that was used long ago, and not one by which phones still know another", () => {
  // Each call makes a new class for the same table, with the sample's names and values as its
  // attributes.
  const release = (sample: object, options: object = {}) =>
    class extends Entity {
      static stored = stored<Entity>("Test.Room", "up", options);
      constructor() {
        super();
        Object.assign(this, sample);
      }
    };
  const first = release({ Size: "" });
  const second = release({ Seats: 0, Size: "" }, { was: { Seats: "Size" }, former: { Size: () => "" } });
  const third = release({ Seats: 0 });
  const fourth = release({ Size: 0, Seats: 0 }, { was: { Size: "Seats" } });
  open(first, (db) => db.insert(first, { Size: "7" } as object, everyone));
  open(second, () => {});
  open(third, (db) => db.update(third, db.first(third)?.id ?? "", { Seats: 9 } as object));
  // Size is 9, taken from Seats, and not the "7" that the first release stored under that name.
  expect(open(fourth, (db) => db.all(fourth))).toMatchObject([{ Size: 9, Seats: 9 }]);

  const renamed = release({ Places: 0 }, { was: { Places: "Seats" } });
  const reused = release({ Places: 0, Seats: "" });
  open(renamed, (db) => expect(db.named(renamed, { Seats: 3 })).toEqual({ Places: 3 }));
  expect(() => open(reused, () => {})).toThrow("know Test.Room.Places as Seats");
  // A release without the `was` lies between, after which Seats is free again.
  open(release({ Places: 0 }), () => {});
  expect(open(reused, (db) => db.all(reused))).toMatchObject([{ Places: 9, Seats: "" }]);
});

test("follows attributes from the row's others, also in rows that are older than the rule, and phones learn of it", () => {
  class Person extends Entity {
    static stored = stored<Person>("Test.Person", "server");
    Name = "";
  }
  class PersonLater extends Person {
    static override stored = stored<PersonLater>("Test.Person", "server", {
      lookups: ["Initials"],
      kept: { Name: ({ Name }) => Name.trim(), Initials: ({ Name }) => Name.replace(/[^A-Z]/g, "") },
    });
    Initials = "";
  }
  const db = new Db(folder);
  const { id } = db.insert(Person, { Name: "Ada Lovelace " });
  const { upTo } = db;
  const ada = { id, Name: "Ada Lovelace", Initials: "AL" };
  // This first use of PersonLater fits the table, which trims the old Name and fills in Initials
  // before the search.
  expect(db.first(PersonLater, { Initials: "AL" })).toEqual(ada);
  expect(db.delta([PersonLater], "", upTo).objects).toMatchObject([{ row: ada }]);
  // The given "?" gives way to the rule, which takes the capitals of the new name.
  expect(db.update(PersonLater, id, { Name: "Ada Byron", Initials: "?" }).Initials).toBe("AB");
  expect(db.insert(PersonLater, { Name: "Bob Byron" }).Initials).toBe("BB");
  // Both AB and BB hold a B; the order of Initials decides which comes first.
  expect(db.search(PersonLater, "Initials", ["B"], 1)).toMatchObject([{ Name: "Ada Byron" }]);
  expect(db.search(PersonLater, "Initials", ["B", "A"], 5)).toHaveLength(1);
  db.close();
});

test("a guarded database refuses to read a table that may be large", () => {
  class Entry extends Entity {
    static stored = stored<Entry>("Test.Entry", "server", { lookups: ["Number"] });
    Number = "";
    Text = "";
  }
  class Kind extends Entity {
    static stored = stored<Kind>("Test.Kind", "server", { few: true });
    Name = "";
  }
  const guarded = new Db(folder, true);
  // Each read is paired with whether it may run. Searching Number needs only its index, `first`
  // without conditions stops at one row, and Kind is declared to have `few`. The plan decides, not
  // the number of rows, so empty tables will do.
  const reads: [() => unknown, boolean][] = [
    [() => guarded.all(Entry, { Number: "1" }), true],
    [() => guarded.all(Entry, { Number: ["1", "2"], Text: "x" }), true],
    [() => guarded.search(Entry, "Number", ["1"], 10), true],
    [() => guarded.first(Entry), true],
    [() => guarded.all(Kind, { Name: "x" }), true],
    [() => guarded.all(Entry), false],
    [() => guarded.first(Entry, { Text: "x" }), false],
    [() => guarded.search(Entry, "Text", ["x"], 10), false],
    [() => guarded.sql`DELETE FROM ${Entry} WHERE Text = ${"x"}`, false],
  ];
  for (const [read, may] of reads) {
    if (may) expect(read, String(read)).not.toThrow();
    else expect(read, String(read)).toThrow("This reads all of Test.Entry");
  }
  guarded.close();
});

import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { date, Entity, type EntityClass, number, one, stored } from "../../model/entity";
import { Db } from "./db";

class Shelf extends Entity {
  static stored = stored<Shelf>("Test.Shelf", "server");
  Name = "";
}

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
  expect(db.all(Book)).toEqual([
    { id: full.id, ...values },
    { id: empty.id, Title: "", Lent: false, Tags: ["new"] },
  ]);
  for (const where of [
    { Due: new Date(5) },
    { Lent: true },
    { Tags: ["tea"] },
    { Title: ["Su", "Çay"] },
    { Pages: [1.5] },
  ]) {
    expect(db.all(Book, where), JSON.stringify(where)).toEqual([full]);
  }
  expect(db.first(Book, { Book_Shelf: undefined })).toEqual(empty);
  expect(db.update(Book, full.id, { Pages: undefined, Lent: false })).toEqual({
    ...full,
    Pages: undefined,
    Lent: false,
  });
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
    db.insert(Card, { Text: "a" });
    throw new Error("no");
  };
  expect(() => db.transaction(fail)).toThrow("no");
  db.insert(Card, { Text: "b" });
  expect(db.all(Card)).toMatchObject([{ Text: "b" }]);
});

test("a class that has grown finds its old rows with the new defaults", () => {
  class GrownShelf extends Entity {
    static stored = stored<GrownShelf>("Test.Shelf", "server");
    Name = "";
    Floor = 1;
    Note = "the company's";
    Room = one(() => Shelf);
  }
  db.close();
  const later = new Db(folder);
  expect(later.all(GrownShelf)).toMatchObject([{ Name: "A", Floor: 1, Note: "the company's" }]);
  later.insert(GrownShelf, { Floor: 2 });
  expect(later.all(GrownShelf, { Floor: 2 })).toHaveLength(1);
  later.close();
});

test("an attribute with a new name or type is refused until it is told where its data is; the last release still starts", () => {
  const name = "Test.Member";
  class Member extends Entity {
    static stored = stored<Member>(name, "server", { lookups: ["Number"] });
    Name = "";
    Number = "";
  }
  class Renamed extends Entity {
    static stored = stored<Renamed>(name, "server");
    FullName = "";
    Number = "";
  }
  class Retyped extends Entity {
    static stored = stored<Retyped>(name, "server");
    Name = "";
    Number = 0;
  }
  class Told extends Entity {
    static stored = stored<Told>(name, "server", {
      lookups: [["Number", "FullName"]],
      was: { FullName: "Name", Number: "CAST(Number AS REAL)" },
    });
    FullName = "";
    Number = 0;
  }
  class Later extends Told {
    Title = "?";
  }
  const open = <T extends Entity>(type: EntityClass<T>) => {
    const db = new Db(folder);
    try {
      db.open([type]);
      return db.all(type);
    } finally {
      db.close();
    }
  };
  const first = new Db(folder);
  const { id } = first.insert(Member, { Name: "Ada", Number: "007" });
  first.close();
  expect(() => open(Renamed)).toThrow("Test.Member.FullName is new, or a new name for Name");
  expect(() => open(Retyped)).toThrow("Test.Member.Number was text and is number");
  expect(open(Member)).toEqual([{ id, Name: "Ada", Number: "007" }]);
  expect(open(Told)).toEqual([{ id, FullName: "Ada", Number: 7 }]);
  expect(open(Later)).toEqual([{ id, FullName: "Ada", Number: 7, Title: "?" }]);
  // An attribute that it doesn't know is no reason to refuse.
  expect(open(Told)).toHaveLength(1);

  // Earlier releases have left no notes on their classes, and may have left attributes that are long gone.
  const older = new Db(folder);
  older.sql`DELETE FROM _class`;
  older.close();
  expect(() => open(Member)).toThrow("Test.Member.Number was REAL and is text");
  expect(open(Later)).toHaveLength(1);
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
  expect(db.first(PersonLater, { Initials: "AL" })).toEqual(ada);
  expect(db.delta([PersonLater], "", upTo).objects).toMatchObject([{ row: ada }]);
  expect(db.update(PersonLater, id, { Name: "Ada Byron", Initials: "?" }).Initials).toBe("AB");
  expect(db.insert(PersonLater, { Name: "Bob Byron" }).Initials).toBe("BB");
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

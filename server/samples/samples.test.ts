/*
 * Drives the sample actions through one demo server, checking who finds a sample, who may comment
 * and who is told of it. The tests share one database and depend on their order: the third uses up
 * gizem's open place, and the fourth opens it again before each comment. Pictures travel as from a
 * phone, and messages are read from `undelivered`.
 */
import { expect, test } from "vitest";
import { Account, Language } from "../../model/account";
import { newId } from "../../model/id";
import { fromJson } from "../../model/json";
import { Project, ProjectUser, Sample, SampleCommentImage, SampleNumber, sampleMembers } from "../../model/samples";
import { undelivered } from "../company/gateway";
import { Report } from "../company/reports";
import { Access } from "../runtime/accounts";
import type { Sent } from "../runtime/db";
import { startDemo, type TestPhone } from "../testing";

const server = await startDemo();
const { db } = server;
const [gizem, ayse] = [await server.signIn("gizem"), await server.signIn("ayse")];
/**
 * The seed inserts the open place before the used one; these names hold only while `db.all`
 * answers in that order.
 */
const [free, done] = db.all(ProjectUser, { UserFullName: "Gizem Polat" });
const png = Buffer.from("89504e470d0a1a0a", "hex");

/** Sends a picture for somebody's place on a sample. */
async function picture(phone: TestPhone, place: string | undefined, id = newId()): Promise<unknown[]> {
  const entity = SampleCommentImage.stored.name;
  await phone.request("PUT", `file/${entity}/${id}`, png);
  const values = { HasContents: true, Name: "a.png", SampleCommentImage_ProjectUser: place };
  const writes = [{ key: newId(), entity, id, isNew: true, values }];
  // `left` holds what became of writes that were not taken: the result is [] for an accepted
  // picture and ["refused"] when the upload check throws.
  return Object.values(fromJson(await (await phone.request("POST", "sync", { since: 0, writes })).text()).left);
}

test("members find a sample by its label or its code, and others learn nothing", async () => {
  const find = (QRCode: string) => gizem.samples.find({ QRCode });
  // Spaces and small letters don't matter. 260122 exists, but gizem has no place on it, so she
  // gets the same "" as for the unknown "?".
  expect([await find(" 260147 "), await find("mirt-260147"), await find("260122"), await find("?")]).toEqual([
    "MIRT-260147",
    "MIRT-260147",
    "",
    "",
  ]);
  // ayse lacks the role that the action requires, so she is refused outright instead of getting an
  // empty answer.
  await expect(ayse.samples.find({ QRCode: "260147" })).rejects.toMatchObject({ code: "forbidden" });
  const everything = fromJson(await (await gizem.request("POST", "sync", { since: 0, writes: [] })).text()).objects;
  const known = everything.filter(({ entity }: Sent) => entity.startsWith("Kalto_Sample."));
  // Only her own places come by themselves; samples, numbers and others' comments reach her
  // through `find`.
  expect(known.map(({ row }: Sent) => row.id)).toEqual([free?.id, done?.id]);
});

test("of samples whose labels are alike, the one that was typed comes first", async () => {
  const ProjectUser_Account = free?.ProjectUser_Account;
  // Neither row has a Number, so the lookup falls to the labels, which are alike once reduced to
  // Latin letters. Ç-12 goes in first, so that simply taking the first match would give the wrong
  // sample for "C-12".
  for (const FormattedNumber of ["Ç-12", "C-12"]) {
    const number = db.insert(SampleNumber, { FormattedNumber }, sampleMembers);
    const sample = db.insert(Sample, { Sample_SampleNumber: number.id }, sampleMembers);
    db.insert(ProjectUser, { ProjectUser_Sample: sample.id, ProjectUser_Account }, sampleMembers);
  }
  const find = (QRCode: string) => gizem.samples.find({ QRCode });
  expect([await find("C-12"), await find("c-12"), await find("ç-12")]).toEqual(["C-12", "C-12", "Ç-12"]);
});

test("a member comments once, with pictures that came before, and the others hear of it", async () => {
  const shown = newId();
  const comment = (Text: string, ProjectUser = free?.id ?? "") =>
    gizem.samples.comment({ ProjectUser, Text, Pictures: [shown] });
  // The text differs from the one already stored there, so this doesn't count as a repeat and
  // meets the missing right.
  await expect(comment("Bir daha", done?.id)).rejects.toMatchObject({ code: "forbidden" });
  // The accepted picture has a new id that `comment` never lists in Pictures, so the comment
  // deletes it.
  expect([await picture(gizem, free?.id), await picture(gizem, done?.id)]).toEqual([[], ["refused"]]);
  await picture(gizem, free?.id, shown);
  const { id: zeynep = "" } = db.first(Account, { Name: "zeynep" }) ?? {};
  // zeynep answers for the project; with her language set to English, the message below must come
  // in English.
  db.update(Account, zeynep, { User_Language: db.first(Language, { Code: "en_US" })?.id });
  await comment("Çok hafif.");
  // The first picture was taken away from the comment again.
  expect(db.all(SampleCommentImage).map(({ id }) => id)).toEqual([shown]);
  // Sent again, because the answer got lost.
  await comment("Çok hafif.");
  // Only the same text passes as a repeat; another one finds CanComment already at "Disallow".
  await expect(comment("Aslında ağır.")).rejects.toMatchObject({ code: "forbidden" });
  expect(await picture(gizem, free?.id)).toEqual(["refused"]);
  expect(db.get(ProjectUser, free?.id)).toMatchObject({
    Text: "Çok hafif.",
    Commented: true,
    CanComment: "Disallow",
    ImageExist: true,
    UpdateDate: server.now(),
  });
  // The action doesn't wait for delivery, hence the polling.
  await expect
    .poll(() => undelivered.filter(({ text }) => text.includes("Çok hafif.")))
    .toMatchObject([
      {
        to: "zeynep.arslan@kalto.example",
        text: "Gizem Polat commented on sample MIRT-260147:\n\nÇok hafif.",
        files: [{ name: "a.png", type: "image/png" }],
      },
    ]);
});

test("who has left, or is no researcher any more, gets no comments; who answers for the project need be neither", async () => {
  const accountOf = (Name: string) => db.first(Account, { Name })?.id ?? "";
  const [place] = db.all(ProjectUser, { UserFullName: "Gizem Polat" });
  const sample = { ProjectUser_Sample: place?.ProjectUser_Sample };
  // A director, a researcher, somebody who was one, and somebody who has left.
  for (const name of ["kemal", "can.erdogan", "ayse", "pelin.acar"])
    db.insert(ProjectUser, { ...sample, ProjectUser_Account: accountOf(name) }, "members");
  db.update(Access, accountOf("can.erdogan"), { Roles: ["WhiteCollar", "SampleUser"] });
  // An account without roles counts as somebody who has left.
  db.update(Access, accountOf("pelin.acar"), { Roles: [] });
  const [project] = db.all(Project);
  const readers = async (Text: string, ResponsibleMail: string) => {
    db.update(Project, project?.id ?? "", { ResponsibleMail });
    // Each comment closes the place, so every round must open it again.
    db.update(ProjectUser, place?.id ?? "", { CanComment: "Allow", Commented: false });
    await gizem.samples.comment({ ProjectUser: place?.id ?? "", Text, Pictures: [] });
    // An empty Report table is taken to mean that all messages have gone out; reading
    // `undelivered` earlier could miss some.
    await expect.poll(() => db.all(Report)).toEqual([]);
    const sent = undelivered.filter(({ text }) => text.endsWith(Text));
    return sent.map(({ to }) => to.split("@")[0]).sort();
  };
  // kemal and can get every comment as members. ayse gets "Bir" only because she answers for the
  // project, "İki" reaches an address without an account, and in "Üç" pelin's account has no
  // roles, so her address is left out.
  expect([
    await readers("Bir", "ayse.demir@kalto.example"),
    await readers("İki", "lab@elsewhere.example"),
    await readers("Üç", "pelin.acar@kalto.example"),
  ]).toEqual([
    ["ayse.demir", "can.erdogan", "kemal.aksoy"],
    ["can.erdogan", "kemal.aksoy", "lab"],
    ["can.erdogan", "kemal.aksoy"],
  ]);
});

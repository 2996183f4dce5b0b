/*
 * Runs the file actions and the viewer copies against an IndexedDB in memory, which the import
 * below puts among the globals, since Node has none. Each test starts as an Android phone with a
 * cleared store, then writes, copies or opens files by path and checks what comes back. The action
 * log lives in the same store, so the tests also compare the lines that the actions left there.
 */
import "fake-indexeddb/auto";
import { beforeEach, expect, test, vi } from "vitest";
import { NativeActionLog } from "../../model/device";
import type { Entity } from "../../model/entity";
import { FileDocument } from "../../model/file";
import { create, find, sortBy } from "../runtime/objects";
import { clearStore, openStore } from "../runtime/store";
import { getFileDocumentUrl, saveToFileDocument } from "./fileDocuments";
import { copyFile, exists, getFullPathNoPrefix, mkdir, readFile, writeFile } from "./files";
import type { PathType } from "./paths";
import { getFullPath } from "./paths";
import { closeViewerFile, openViewerFile, SUB_CopyFileDocumentForViewing, SUB_CopyPdfForViewing } from "./viewerCopies";

class Letter extends FileDocument {}

const folder = "DocumentsDirectory";
const none = "" as PathType;
const android = "Mozilla/5.0 (Linux; Android 14; Pixel 8)";
const iPhone = "Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)";
/**
 * `systemName` reads `navigator` anew at each call, so a switch in the middle of a test counts
 * from the next call on.
 */
const use = (userAgent: string) => vi.stubGlobal("navigator", { userAgent, maxTouchPoints: 5 });
/**
 * Sorted by id, so that the comparison doesn't rest on the order in which `find` answers.
 */
const log = () => sortBy(find(NativeActionLog), ({ id }) => id).map((line) => [line.LogType, line.LogMessage]);

beforeEach(async () => {
  // The viewer test ends as an iPhone; without this line the next test would go on as one.
  use(android);
  await openStore();
  // The tests compare the whole log, so a line left by an earlier test would fail them.
  await clearStore();
});

test("a path leads into the documents folder, in the form that the system wants", () => {
  const cases: [string, PathType, string, string][] = [
    ["a/b.pdf", folder, "file:///documents/a/b.pdf", "/documents/a/b.pdf"],
    ["/a/b.pdf", folder, "file:///documents/a/b.pdf", "/documents/a/b.pdf"],
    ["/x/b.pdf", "FullPath", "file:///x/b.pdf", "/x/b.pdf"],
    ["file:///x/b.pdf", "FullPath", "file:///x/b.pdf", "file:///x/b.pdf"],
  ];
  for (const [path, type, onAndroid, plain] of cases) {
    expect(getFullPath(path, type, "android")).toBe(onAndroid);
    expect(getFullPath(path, type, "ios")).toBe(plain);
    // Plain although the phone is an Android one here. The last row shows that a prefix which was
    // given stays.
    expect(getFullPathNoPrefix(path, type, false)).toBe(plain);
  }
});

test("what is written can be read, copied and overwritten, whatever its bytes", async () => {
  // Runs through all byte values from 0 to 255 about 390 times, so bytes that are no valid text
  // are among them.
  const data = Buffer.from(Array.from({ length: 100_000 }, (_, index) => index % 256)).toString("base64");
  // A single byte first, so that the next write has something to replace.
  await writeFile("Payslip.PDF", folder, "QQ==", false);
  await writeFile("Payslip.PDF", folder, data, false);
  await copyFile("Payslip.PDF", folder, "/copies/1.pdf", folder, false);
  expect(await readFile(getFullPath("copies/1.pdf", folder), "FullPath", false)).toBe(data);
  expect([await exists("copies/1.pdf", folder, false), await exists("copies/2.pdf", folder, false)]).toEqual([
    true,
    false,
  ]);
});

test("refuses what is missing, and every way out of the folder", async () => {
  // Functions, so that nothing runs before the loop. Arguments are checked before any file is
  // looked for: copying the missing `a` to no destination complains about the destination.
  const cases: [() => unknown, string][] = [
    [() => readFile("", none, false), "No file path specified"],
    [() => exists("a", none, false), "No path type specified"],
    [() => writeFile("a", folder, "", false), "No data specified"],
    [() => copyFile("a", folder, "", folder, false), "No destination path specified"],
    [() => copyFile("a", folder, "b", none, false), "No destination type specified"],
    [() => saveToFileDocument("a", folder, undefined as unknown as Letter, "", false), "No file document specified"],
    [() => saveToFileDocument("a", folder, create(Letter), "", false), "No file name specified"],
    [
      () => saveToFileDocument("a", folder, create(NativeActionLog) as Entity as Letter, "a", false),
      "Entity NativeFileDocuments.NativeActionLog does not inherit from System.FileDocument",
    ],
    [() => readFile("a", folder, false), "There is no file /documents/a"],
    [() => copyFile("a", folder, "b", folder, false), "There is no file /documents/a"],
    [() => writeFile("../a", folder, "QQ==", false), "Not in the documents folder"],
    [() => writeFile("/other/a", "FullPath", "QQ==", false), "Not in the documents folder"],
    [() => mkdir("a/../..", folder, false, false), "Not in the documents folder"],
  ];
  // The async wrapper turns a plain throw into a rejection, so an action may fail either way.
  for (const [act, message] of cases) await expect((async () => act())()).rejects.toThrow(message);
  // None of the refused calls may have left a file behind.
  expect(await exists("a", folder, false)).toBe(false);
});

test("writes to the action log only when asked to, and never what a file holds", async () => {
  await writeFile("a", folder, "QQ==", false);
  await writeFile("a", folder, "QUE=", true);
  // Only the second write is here, with two lines from one `report`. The length 4 counts the
  // Base64 characters of `QUE=`, not the two bytes that they stand for.
  expect(log()).toEqual([
    ["Parameters", '{"filepath":"a","pathType":"DocumentsDirectory","dataLength":4}'],
    ["Info", "Full path: file:///documents/a"],
  ]);
});

test("a document's file is copied for a viewer and removed when the viewer closes", async () => {
  // `QQ==` is the single byte of the letter A, hence the size 1 and the text "A" further down.
  await writeFile("Payslip.PDF", folder, "QQ==", false);
  const letter = create(Letter);
  // The document keeps this name as it is; only the copy for the viewer drops all but its last
  // part.
  await saveToFileDocument("Payslip.PDF", folder, letter, "../Letter.pdf", false);
  expect(letter).toMatchObject({ Name: "../Letter.pdf", HasContents: true, Size: 1 });
  expect(await readFile(getFileDocumentUrl(letter), "FullPath", false)).toBe("QQ==");

  // Android's viewer pages take the full path, the others the path within the documents folder.
  // Opening and closing must understand both.
  for (const [system, path] of [
    [android, /^\/documents\/fileviewer_temp\/\d+\/Letter.pdf$/],
    [iPhone, /^fileviewer_temp\/\d+\/Letter.pdf$/],
  ] as const) {
    use(system);
    const copy = await SUB_CopyPdfForViewing(letter);
    expect(copy).toMatch(path);
    expect(await (await openViewerFile(copy)).text()).toBe("A");
    closeViewerFile(copy);
    await expect(openViewerFile(copy)).rejects.toThrow("There is no file");
  }
  // Logging is off here, and a step of the copying writes by itself only when it fails.
  expect(log()).toEqual([]);
});

test("a failed copy fails, and the action log says why", async () => {
  vi.stubGlobal("fetch", async () => new Response(null, { status: 404 }));
  // Says that it has contents, though none were saved.
  const letter = create(Letter, { Name: "Letter.pdf", HasContents: true });
  await expect(SUB_CopyFileDocumentForViewing(letter)).rejects.toThrow();
  // Making the folders succeeded, so the failed copy leaves the only line. It is written before
  // the error goes on to the caller.
  expect(log()).toEqual([["Exception", expect.stringMatching(/^Copy of file \[.+\] to \[.+Letter.pdf\] failed: /)]]);
});

/*
 * Plays phones that send notices and pictures to a demo server, and checks what is stored and
 * which messages wait in `undelivered`. Both tests share that server and its database. Messages go
 * out on their own time, so the tests poll for them instead of looking once.
 */
import { expect, test } from "vitest";
import { newId } from "../../model/id";
import { undelivered } from "../company/gateway";
import { keepSendingReports } from "../company/reports";
import { startDemo } from "../testing";
import { MIM } from "./notices";

const server = await startDemo();

test("only blue and white collars write notices, and nobody adds a picture to somebody else's", async () => {
  const [ayse, mehmet, kemal] = await Promise.all([
    server.signIn("ayse"),
    server.signIn("mehmet"),
    server.signIn("kemal"),
  ]);
  const notice = { MIM: { id: newId(), Description: "Kapı sıkışıyor." } };
  await expect(kemal.notices.create(notice)).rejects.toMatchObject({ code: "forbidden" });
  // The name holds a path and a line break on purpose. In the message the slash and the break have
  // each become an underscore.
  const picture = {
    MIMResponse: await ayse.notices.create(notice),
    Base64: "/9j/",
    Filename: "../door\nTel: 0555.jpg",
  };
  await expect(mehmet.notices.attach(picture)).rejects.toMatchObject({ code: "forbidden" });
  await expect(ayse.notices.attach({ ...picture, Base64: "PGh0bWw+" })).rejects.toMatchObject({ code: "invalid" });
  expect(await ayse.notices.attach(picture)).toBe(true);
  // One message, since the text has waited for the picture.
  await expect
    .poll(() => undelivered)
    .toMatchObject([
      {
        text: expect.stringMatching(/Kapı.*Ayşe Demir/s),
        files: [{ name: ".._door_Tel: 0555.jpg", type: "image/jpeg" }],
      },
    ]);
  // Another picture after a lost answer.
  await ayse.notices.attach({ ...picture, Base64: "/9j/4A==" });
  await expect.poll(() => undelivered[0]?.files).toMatchObject([{ base64: "/9j/4A==" }]);
});

test("a notice that is sent again, since its answer got lost, is the same one", async () => {
  const [ayse, mehmet] = await Promise.all([server.signIn("ayse"), server.signIn("mehmet")]);
  const id = newId();
  const send = (Description: string, by = ayse) => by.notices.create({ MIM: { id, Description } });
  await send("Lamba yanmıyor.");
  await send("Lamba yanmıyor.");
  await send("Kapıdaki lamba yanmıyor.");
  await expect(send("Başka bir şey.", mehmet)).rejects.toMatchObject({ code: "forbidden" });
  // Searching for "amba" finds the word with a capital or a small L, so a second row left by the
  // first wording would show up.
  expect(server.db.all(MIM).filter(({ Description }) => Description.includes("amba"))).toMatchObject([
    { id, Description: "Kapıdaki lamba yanmıyor." },
  ]);
  // The notice was reported as one that waits for a picture, and none comes here, so the clock
  // moves on a minute before the sending starts.
  server.setTime(new Date(server.now().getTime() + 60_000));
  keepSendingReports({ ...server, log: console.log });
  await expect.poll(() => undelivered[0]?.text).toContain("Kapıdaki lamba");
});

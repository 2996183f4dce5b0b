import { expect, test } from "vitest";
import { startDemo } from "../testing";

const server = await startDemo();

test("only blue and white collars write notices, and nobody adds a picture to somebody else's", async () => {
  const [ayse, mehmet, kemal] = await Promise.all([
    server.signIn("ayse"),
    server.signIn("mehmet"),
    server.signIn("kemal"),
  ]);
  const notice = { MIM: { Description: "Kapı sıkışıyor." } };
  await expect(kemal.notices.create(notice)).rejects.toMatchObject({ code: "forbidden" });
  const picture = { MIMResponse: await ayse.notices.create(notice), Base64: "/9j/", Filename: "../door.jpg" };
  await expect(mehmet.notices.attach(picture)).rejects.toMatchObject({ code: "forbidden" });
  await expect(ayse.notices.attach({ ...picture, Base64: "PGh0bWw+" })).rejects.toMatchObject({ code: "invalid" });
  expect(await ayse.notices.attach(picture)).toBe(true);
});

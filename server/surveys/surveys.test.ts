import { expect, test } from "vitest";
import { newId } from "../../model/id";
import { startDemo } from "../testing";
import { SurveyReply } from "./surveys";

const server = await startDemo();
const ayse = await server.signIn("ayse");
const mehmet = await server.signIn("mehmet");

test("a survey is answered once, by those whom it asks, and only whole", async () => {
  const titles = async (phone: typeof ayse) => (await phone.surveys.check()).map(({ Title }) => Title);
  expect(await titles(ayse)).toEqual(["Yemekhane memnuniyeti", "Uzaktan çalışma"]);
  expect(await titles(mehmet)).toEqual(["Yemekhane memnuniyeti", "İş kıyafetleri"]);

  const [, { id: Survey } = { id: "" }] = await ayse.surveys.check();
  let id = newId();
  const rating = { QuestionNo: 1, Answer: "", Rating: 4 };
  const text = (Answer: string) => ({ QuestionNo: 2, Answer });
  const send = (phone: typeof ayse, ...Answers: { QuestionNo: number; Answer: string; Rating?: number }[]) =>
    phone.surveys.send({ id, Survey, Answers });
  expect(await send(ayse, rating)).toBe(false);
  expect(await send(ayse, rating, text("  "))).toBe(false);
  expect(server.db.all(SurveyReply)).toEqual([]);
  expect(await send(ayse, rating, text("Ekibe göre"), { QuestionNo: 9, Answer: "?" })).toBe(true);
  // Its answer got lost, and the user has changed the reply.
  expect(await send(ayse, rating, text("Ekibe göre değişir"))).toBe(true);
  expect(server.db.all(SurveyReply)).toMatchObject([{ Answers: [rating, text("Ekibe göre değişir")] }]);

  id = newId();
  expect(await titles(ayse)).toEqual(["Yemekhane memnuniyeti"]);
  await expect(send(ayse, rating, text("Yine"))).rejects.toMatchObject({ code: "closed" });
  await expect(send(mehmet, rating, text("Ben de"))).rejects.toMatchObject({ code: "closed" });
  await expect(mehmet.surveys.questions({ Survey })).rejects.toMatchObject({ code: "closed" });
});

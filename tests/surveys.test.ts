/*
 * A single phone session runs one survey from the waiting notice to the shortened list, each step
 * relying on the last. Between taps it checks what the page says, and at the end it reads the
 * stored reply directly from the server's database.
 */
import { expect, test } from "vitest";
import { SurveyReply } from "../server/surveys/surveys.ts";
import { openPhone, server } from "./harness.ts";

test("a survey is sent once its mandatory question is answered, and the others wait on", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("2 surveys are waiting for you");
  await phone.tap("Cafeteria satisfaction");
  await phone.type("Is there a dish you would like to see on the menu?", "Sushi");
  await phone.back();
  await phone.sees("You haven't sent this yet. It will be lost if you leave.");
  await phone.tap("Keep writing");
  await phone.tap("Send");
  await phone.sees("Please fill mandatory fields.");
  await phone.tap("Ok");
  await phone.sees("This field is required.");
  await phone.tap("5 stars");
  await phone.seesNo("This field is required.");
  await phone.tap("Send");
  await phone.sees("Survey answers are sent!");
  // Lengths of arrays have to match too: exactly one reply is stored, holding exactly two answers,
  // with nothing kept for a number between 1 and 3.
  expect(server.db.all(SurveyReply)).toMatchObject([
    {
      Answers: [
        { QuestionNo: 1, Rating: 5 },
        { QuestionNo: 3, Answer: "Sushi" },
      ],
    },
  ]);
  await phone.tap("Ok");
  await phone.sees("Working from home");
  await phone.seesNo("Cafeteria satisfaction");
  // Neither the sent survey nor the old list lies below.
  await phone.tap("Back");
  await phone.sees("A survey is waiting for you");
});

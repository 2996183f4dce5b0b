/*
 * Declares the chat page with its parameter and the start that opens it, both behind functions
 * that import the code on call.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, params } from "../runtime/pages";
import type { ChatBotViewModel } from "./chat";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Assistant.Chat_Mobile": params<{ Chat: ChatBotViewModel }>(),
});

defineStarts({ NAV_Chat_Mobile: async () => (await import("./chat")).showChat() });

type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}

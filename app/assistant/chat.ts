import { Entity } from "../../model/entity";
import { inform } from "../runtime/messages";
import { change, create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";

/** A conversation. It is never stored: closing the page ends it. */
export class ChatBotViewModel extends Entity {
  /** What stands in the text box. */
  Message = "";
  /** Whether an answer has come; until then, the page says what can be asked. */
  ChatStarted = false;
  /** Whether an answer is on its way. */
  Loading = false;
  Entries: readonly ChatbotResponseMessages[] = [];
}

/** A question and its answer. */
export class ChatbotResponseMessages extends Entity {
  Input = "";
  Output = "";
}

export const showChat = () => open("Kalto_Assistant.Chat_Mobile", { Chat: create(ChatBotViewModel) });

/** Sends the question in the text box. It stays there until its answer comes: a failed one can be sent again. */
export async function ACT_SubmitMessage_Mobile(chat: ChatBotViewModel): Promise<void> {
  const { Message, Entries } = chat;
  const entry = create(ChatbotResponseMessages, { Input: Message });
  change(chat, { Loading: true, Entries: [...Entries, entry] });
  try {
    const { Output } = await server.assistant.answer({ ChatBotViewModel: { Message } });
    entry.Output = Output;
    // Somebody may have gone on typing meanwhile.
    change(chat, { ChatStarted: true, Loading: false, Message: chat.Message === Message ? "" : chat.Message });
  } catch (error) {
    change(chat, { Loading: false, Entries });
    throw error;
  }
  // This only counts the answer: the user need not know when it fails.
  void server.assistant.followUp().catch(console.warn);
}

export async function ACT_DislikeButton(): Promise<void> {
  await server.assistant.feedback();
  await inform(["Geri bildiriminiz iletilmiştir.", "Your feedback has been sent."]);
}

import { Entity } from "../../model/entity";
import { inform } from "../runtime/messages";
import { change, create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";

/** A conversation. It lives as long as its page, and only there. */
export class ChatBotViewModel extends Entity {
  /** What stands in the text box. */
  Message = "";
  /** Whether there was an answer yet; until then, the page says what one can ask. */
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

/** Asks what stands in the text box. It stays there until its answer has come, so that one can ask again. */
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
  // The answer stands, whatever becomes of this.
  await server.assistant.followUp().catch(console.warn);
}

export async function ACT_DislikeButton(): Promise<void> {
  await server.assistant.feedback();
  await inform(["Geri bildiriminiz iletilmiştir.", "Your feedback has been sent."]);
}

import type { StyleBlocks } from "../blocks";

export const assistant = {
  // Assistant chat
  aiWelcomeText: {},
  assistantSendButton: {},
  chatbotLogo: {},
  inputMessage: {},
  kaltoPlusAiLogo: {},
  messageContentReceiver: {},
  messageContentSender: {},
  messageReceiver: {},
  messageSender: {},
  receiverIcon: {},
  senderIcon: {},
  typingArea: {},
} satisfies Record<string, StyleBlocks>;

import type { StyleBlocks } from "../blocks";
import { brand, grey, medium, rule, white } from "../faces";
import { circle, fill, gap, line, pad, round, row, size } from "../shapes";

/** The chat with the assistant: the user's messages at the right, the answers at the left. */
export const assistant = {
  aiWelcomeText: { text: `${medium(16, grey)}text-align:center` },
  /** While the question is on its way, it lies unseen over the sign of waiting: were it gone, so would be the focus. */
  assistantSendButton: {
    container: `position:absolute;inset:0 18px 0 auto;margin:auto 0;display:grid;place-items:center;${circle(44)}${fill("none")}border:0;[role=status]+&{opacity:0}`,
    image: size(24),
    icon: `font-size:24px;color:${brand}`,
  },
  chatbotLogo: { image: `${size(96)}margin:auto` },
  /** Its end stays in sight, also when the keyboard takes half of the page. */
  conversation: {
    container: "margin-bottom:auto;.page-main:has(>&){flex-direction:column-reverse;overflow-anchor:none}",
  },
  inputMessage: {
    container: "flex-direction:row;align-items:center",
    input: `min-height:44px;${pad(10, 48, 10, 16)}${line(rule)}${round(24)}font-size:16px;`,
  },
  kaltoPlusAiLogo: { image: "width:160px;margin:32px auto 16px" },
  messageContentReceiver: { container: `${bubble("#ffdede")}width:80%;margin-left:8px;border-bottom-left-radius:4px` },
  messageContentSender: {
    container: `${bubble(white)}width:fit-content;max-width:80%;border-bottom-right-radius:4px`,
  },
  messageReceiver: { container: `${row}align-items:flex-end;${gap(8)}${pad(6, 16)}justify-content:flex-start` },
  messageSender: { container: `${row}align-items:flex-end;${gap(8)}${pad(6, 16)}justify-content:flex-end` },
  receiverIcon: { container: circle(40), image: `${circle(40)}object-fit:cover` },
  senderIcon: { container: circle(40), image: `${circle(40)}object-fit:cover` },
  typingArea: { container: `${pad(12, 16)}${fill(white)}border-top:1px solid ${rule}` },
} satisfies Record<string, StyleBlocks>;

function bubble(colour: string) {
  return `${pad(10, 14)}${fill(colour)}${round(18)}`;
}

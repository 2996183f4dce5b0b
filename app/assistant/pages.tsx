/*
 * Draws the chat page from a single `ChatBotViewModel`: a welcome text until the first answer has
 * come, then the questions with their answers, and at the foot the text box with the send button.
 * Sending hands the same object to `ACT_SubmitMessage_Mobile`, which changes its entries and
 * flags, and the parts of the page choose what to show by reading them.
 */
import { assistantUsers } from "../../model/roles";
import { currentProfile } from "../patterns/current";
import { Portrait } from "../patterns/Portrait";
import picture from "../patterns/pictures/assistant.svg";
import { page } from "../runtime/pages";
import { IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { FromEnd } from "../widgets/FromEnd";
import { Image } from "../widgets/Image";
import { InSight } from "../widgets/InSight";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import { TextBox } from "../widgets/TextBox";
import {
  ACT_DislikeButton,
  ACT_SubmitMessage_Mobile,
  type ChatBotViewModel,
  type ChatbotResponseMessages,
} from "./chat";

page("Kalto_Assistant.Chat_Mobile", {
  title: "",
  layout: "Assistant",
  // The first question isn't shown while its answer is awaited: its entry is added at once, but
  // `ChatStarted` is set only when the answer has come. If that first call fails, the welcome text
  // stays.
  content: ({ Chat }) => (
    <Container class={Chat.ChatStarted && "conversation"} isLog>
      {Chat.ChatStarted ? <Conversation of={Chat} /> : <Welcome />}
    </Container>
  ),
  foot: ({ Chat }) => (
    <Container class="typingArea" for={assistantUsers}>
      <TextBox
        class="inputMessage"
        of={Chat}
        at="Message"
        kind="chat"
        placeholder={["KALTO+ Chatbot'a sor...", "Ask KALTO+ Chatbot..."]}
      />
      {Chat.Loading && <Loading class="assistantSendButton" />}
      <IconButton
        class="assistantSendButton"
        icon={icons.send}
        label={["Gönder", "Send"]}
        onTap={() => ACT_SubmitMessage_Mobile(Chat)}
      />
    </Container>
  ),
});

const Welcome = () => (
  <Container class={["spacingInnerLarge", "gapMedium"]}>
    <Image class="kaltoPlusAiLogo" src={picture} />
    <Text
      class="aiWelcomeText"
      text={[
        "Bana İnsan Kaynakları, İdari İşler ve Fatura İşleme Merkezi ile ilgili sorular\u00a0sorabilirsin.",
        "You can ask me questions about Human Resources, Administrative Affairs and Invoice Process Center.",
      ]}
    />
  </Container>
);

const Conversation = ({ of: chat }: { of: ChatBotViewModel }) => (
  <Container class="spacingInnerVerticalMedium" for={assistantUsers}>
    <FromEnd>
      <ListView of={chat.Entries}>
        {(entry) => (
          <>
            <Question of={entry} />
            <Answer of={entry} />
          </>
        )}
      </ListView>
    </FromEnd>
  </Container>
);

/**
 * An entry is created with its question alone, so this row can stand before there is an answer. An
 * empty question gives no row.
 */
const Question = ({ of: { Input } }: { of: ChatbotResponseMessages }) =>
  Input ? (
    <InSight when>
      <Row class="messageSender">
        <Container class="messageContentSender">
          <Text text={Input} />
        </Container>
        <Portrait class={["proPicHome", "senderIcon"]} of={currentProfile()?.Profile_ProfilePicture} />
      </Row>
    </InSight>
  ) : null;

/**
 * `Output` is empty until the server has answered, so from the second question on, the question
 * stands alone meanwhile. When the call fails, the former `Entries` are put back.
 */
const Answer = ({ of: { Output } }: { of: ChatbotResponseMessages }) =>
  Output ? (
    <InSight when from="start">
      <Row class="messageReceiver">
        <Image class="receiverIcon" src={picture} />
        <Container class="messageContentReceiver">
          <Text text={Output} />
        </Container>
        <IconButton
          icon={icons.dislike}
          label={["Yanıtı beğenmedim", "I don't like the answer"]}
          onTap={ACT_DislikeButton}
        />
      </Row>
    </InSight>
  ) : null;

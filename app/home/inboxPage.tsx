/*
 * Registers the inbox page and draws its parts: the bar for all messages, the list, and the bottom
 * sheet for a single message. One NotificationView is shared by list and sheet; a tap on a line's
 * dots stores the message there, and the sheet reads it back. Handlers from the inbox module talk
 * to the server and then change that view or the unread counter, and it is these changes that
 * bring the page up to date. News items and plain notices take different branches but end in the
 * same line layout.
 */
import type { ComponentChildren } from "preact";
import { messageTypes } from "../../model/home";
import { employees } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { formatMoment } from "../runtime/format";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Alert } from "../widgets/Alert";
import { Aloud } from "../widgets/Aloud";
import { BottomSheet, SheetItem } from "../widgets/BottomSheet";
import { Button, IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import {
  ACT_DeleteAllNotifications,
  ACT_DeleteNotification,
  ACT_MarkAllMessagesAsRead,
  ACT_MarkMessageAsUnread,
  ACT_Notification_OpenURL,
  ACT_SendDisasterData_Safe,
  ACT_SendDisasterData_Unsafe,
  ACT_ShowAnnouncementView,
  ACT_ShowCampaignView,
  ACT_ToggleBottomSheet,
  DS_Notifications,
  DS_NotificationView,
  hasEnded,
  type MessageMobile,
  type NotificationView,
} from "./inbox";
import { DS_NumberOfNotifications, OTE_RefreshNotifications } from "./unread";

// Coming back to the app or regaining the network only refreshes the unread counter. The list
// follows from that, because the counter is one of the arguments of its data source.
page("Kalto_Mobile.Notifications_Inbox", {
  title: ["Bildirimler", "Notifications"],
  layout: "Notifications",
  bar: "Notifications",
  class: ["Layout", "Page", "backgroundBrandInfo"],
  resume: OTE_RefreshNotifications,
  online: OTE_RefreshNotifications,
  // The outer source creates the view once, so the list and the sheet work on the same object.
  // Messages is given view.Messages and not the result of DS_Notifications: answering an alert
  // replaces that array on the view, and the line must change without waiting for a new list.
  content: () => (
    <DataView source={DS_NotificationView}>
      {(view) => (
        <>
          <DataView source={DS_Notifications} args={[view, DS_NumberOfNotifications()]} loading={<Loading />}>
            {() => <Messages of={view.Messages} view={view} />}
          </DataView>
          <Actions of={view} />
        </>
      )}
    </DataView>
  ),
});

interface Props {
  of: MessageMobile;
  view: NotificationView;
}

/**
 * Without messages the bar is left out together with the list, so neither of its buttons can run
 * on an empty inbox. Marking all as read is disabled as soon as no unread message is left.
 */
const Messages = ({ of: messages, view }: { of: readonly MessageMobile[]; view: NotificationView }) =>
  messages.length ? (
    <>
      <Row class="notificationsBar">
        <Button
          class="notificationsBarButton"
          icon={icons.check}
          caption={["Tümünü okundu yap", "Mark all as read"]}
          onTap={ACT_MarkAllMessagesAsRead}
          disabled={messages.every(({ isRead }) => isRead)}
          may={employees}
        />
        <Button
          class="notificationsBarButton"
          icon={icons.remove}
          caption={["Tümünü sil", "Delete all"]}
          onTap={() => ACT_DeleteAllNotifications(view)}
          may={employees}
        />
      </Row>
      <ListView class="notificationsList" of={messages} page={20}>
        {(message) => <Message of={message} view={view} />}
      </ListView>
    </>
  ) : (
    <Empty icon={icons.bell} text={["Bildiriminiz yok.", "You have no notifications."]} />
  );

/**
 * A message is drawn as news when it carries an announcement or a campaign, else as a notice, and
 * not at all when it has none of the three. News wins if a notice is there too.
 */
function Message({ of: message, view }: Props) {
  const { MessageType, NotificationMobile: notice } = message;
  const item = message.AnnouncementMobileInbox ?? message.CampaignMobileInbox;
  if (item) {
    // The handler, like the icon and the label, goes by MessageType, while the titles and the end
    // date come from the item found above.
    const show = MessageType === "Campaign" ? ACT_ShowCampaignView : ACT_ShowAnnouncementView;
    // The end date is compared with the start of today, so an item that ends today still opens,
    // one that ended yesterday is over, and one without an end date stays open.
    const isOver = hasEnded(item);
    const kind = messageTypes[MessageType];
    return (
      <Line
        of={message}
        view={view}
        icon={MessageType === "Campaign" ? icons.gift : icons.news}
        title={[item.TitleTr, item.TitleEng]}
        // News whose days are over can only be marked as read.
        onTap={isOver && message.isRead ? undefined : () => show(message)}
      >
        <Text class="textParagraph" text={isOver ? [`${kind[0]} · sona erdi`, `${kind[1]} · ended`] : kind} />
      </Line>
    );
  }
  // The two answer buttons depend on UserLocationVisibility, which answering sets to false in the
  // view, so they go away after one answer. The line can be tapped when there is a link or the
  // message is unread: a link of blanks counts as none, and the tap then just marks the message as
  // read. A read notice without a link gets no handler.
  return notice ? (
    <Alert class={notice.IsDisaster && "notificationDisasterContainer"} isOpen={message.UserLocationVisibility}>
      <Line
        of={message}
        view={view}
        icon={icons.bell}
        title={[notice.TitleTr, notice.TitleEng]}
        onTap={notice.Link.trim() || !message.isRead ? () => ACT_Notification_OpenURL(message) : undefined}
      >
        <Text text={[notice.TextTr, notice.TextEng]} />
      </Line>
      {message.UserLocationVisibility && (
        <Container class={["spacingInnerMedium", "gapSmall"]}>
          <Button
            class={["btnSecondary", "readFirst"]}
            caption={["Güvendeyim", "I am safe"]}
            onTap={() => ACT_SendDisasterData_Safe(message, view)}
            for={employees}
            may={employees}
          />
          <Button
            caption={["Güvende değilim", "I am unsafe"]}
            onTap={() => ACT_SendDisasterData_Unsafe(message, view)}
            for={employees}
            may={employees}
          />
        </Container>
      )}
    </Alert>
  ) : null;
}

interface LineProps extends Props {
  icon: string;
  title: Wording;
  onTap?: () => unknown;
  children: ComponentChildren;
}

/**
 * The dots sit beside the tappable content, not inside it, so that opening the sheet doesn't also
 * open the message. Being unread is shown by colour and weight, which can't be heard, hence the
 * extra text in Aloud.
 */
const Line = ({ of: message, view, icon, title, onTap, children }: LineProps) => (
  <Row class={message.isRead ? "notificationsReadContainer" : "backgroundBrandInfo"}>
    <Row class="notificationsContent" onTap={onTap} may={employees}>
      <Container class={message.isRead ? "notificationsReadIconContainer" : "notificationsUnreadIconContainer"}>
        <Icon class={["imageSmall", message.isRead ? "textParagraph" : "iconThemeColor"]} of={icon} />
      </Container>
      <Container class="flexMain">
        <Text class={["textLarge", !message.isRead && "textSemiBold"]} text={title} />
        {!message.isRead && <Aloud text={["Okunmadı", "Unread"]} />}
        {children}
        <Text class={["textSmall", "textParagraph"]} text={formatMoment(message._createdDate)} />
      </Container>
    </Row>
    <IconButton
      icon={icons.more}
      label={["İşlemler", "Actions"]}
      onTap={() => ACT_ToggleBottomSheet(message, view)}
      for={employees}
    />
  </Row>
);

/** What can be done with the message whose dots were tapped. */
function Actions({ of: view }: { of: NotificationView }) {
  // Undefined until some dots are tapped for the first time. Closing the sheet clears only its
  // trigger, so the last message stays here until another one takes its place.
  const message = view.NotificationView_MessageMobile;
  return (
    <BottomSheet class="notificationActionsBottomSheet" of={view} at="ButtomSheetTrigger">
      {message?.isRead && (
        <SheetItem
          icon={icons.mail}
          caption={["Okunmadı olarak işaretle", "Mark as unread"]}
          onTap={() => ACT_MarkMessageAsUnread(message, view)}
        />
      )}
      {message && (
        <SheetItem
          icon={icons.remove}
          caption={["Sil", "Delete"]}
          onTap={() => ACT_DeleteNotification(message, view)}
        />
      )}
    </BottomSheet>
  );
}

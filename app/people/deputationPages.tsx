/*
 * Draws the three pages of a deputation: the overview of those given and received, the form for a
 * new one, and the search for its receiver. They keep no state of their own but show a
 * DeputationViewModel or a Deputation, which the handlers in ./deputations change. The overview
 * opens the form with a new Deputation, and the form hands that same object to the search. The
 * search writes the chosen person into it and closes, which is how the name reaches the form.
 */
import { delegators, employees } from "../../model/roles";
import { PeopleSearch } from "../patterns/PeopleSearch";
import { PictureHead } from "../patterns/PictureHead";
import { formatDay } from "../runtime/format";
import { commit } from "../runtime/objects";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Button, IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { DatePicker } from "../widgets/DatePicker";
import { Empty } from "../widgets/Empty";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { PickRow } from "../widgets/PickRow";
import { Tab, TabContainer } from "../widgets/TabContainer";
import { Text } from "../widgets/Text";
import {
  ACT_DeputationCreateMobile,
  ACT_DeputationDeleteMobile,
  ACT_DeputationSendMobile,
  type Deputation,
  type DeputationViewModel,
  DS_DeputationReceivedMobile,
  DS_DeputationSentMobile,
  type ListedDeputation,
  NAV_DeputationSelectPerson,
  OCH_DeputationSelectedReceiverMobile,
  sentenceOf,
} from "./deputations";
import picture from "./pictures/deputation_header_photo.svg";

// Both tabs draw on the one list in the view, each through its own filter. ShownTab lives in the
// view, too, so that ACT_DeputationSendMobile can set the tab from outside after a new deputation
// is stored.
page("Kalto_Mobile.Deputation_ViewMobile", {
  title: ["Delegasyon", "Deputation"],
  layout: "FullPage",
  bar: "none",
  class: "backgroundSecondary",
  content: ({ DeputationViewModel: view }) => (
    <>
      <PictureHead picture={picture} />
      <Container class={["overviewContent", "gapMedium"]}>
        <Button
          class="atOnce"
          icon={icons.plus}
          caption={["Yeni delegasyon", "New deputation"]}
          for={delegators}
          onTap={ACT_DeputationCreateMobile}
        />
        <TabContainer of={view} at="ShownTab">
          <Tab title={["Verdiğim yetkiler", "Given"]}>
            <Deputations
              of={DS_DeputationSentMobile(view)}
              view={view}
              none={["Kimseye yetki vermediniz.", "No one decides for you."]}
            />
          </Tab>
          <Tab title={["Aldığım yetkiler", "Received"]}>
            <Deputations
              of={DS_DeputationReceivedMobile(view)}
              view={view}
              none={["Kimse size yetki vermedi.", "You don't decide for anyone else."]}
              received
            />
          </Tab>
        </TabContainer>
      </Container>
    </>
  ),
});

/**
 * What the two tabs set differently for the same list.
 */
interface ListProps {
  /**
   * Already filtered for one side and sorted by start date; the list draws it as it comes.
   */
  of: readonly ListedDeputation[];
  /**
   * Needed for deleting: the row has to go from the full list of the view, since `of` is just a
   * filtered copy of it.
   */
  view: DeputationViewModel;
  none: Wording;
  /**
   * Turns a row to the other side: the sentence then names the sender, and the line below takes
   * the sender's title. Left out, both are about the receiver.
   */
  received?: boolean;
}

/**
 * The delete button hands over the row and the view without a question in between. The row stays
 * until the server has answered, because ACT_DeputationDeleteMobile changes the view only then.
 */
const Deputations = ({ of: list, view, none, received }: ListProps) => (
  <ListView
    of={list}
    row="listItemBorderBottom"
    empty={<Empty icon={icons.people} text={none} />}
    beside={(deputation) => (
      <IconButton
        class="readFirst"
        icon={icons.remove}
        label={["Sil", "Delete"]}
        for={delegators}
        onTap={() => ACT_DeputationDeleteMobile(deputation, view)}
      />
    )}
  >
    {(deputation) => (
      <Container class="deputation">
        <Text class="textBold" text={sentenceOf(deputation, received)} />
        <Text class="orgSecText" text={received ? deputation.SenderTitle : deputation.ReceiverTitle} />
        <Text class="orgSecText" text={`${formatDay(deputation.StartDate)} - ${formatDay(deputation.EndDate)}`} />
        <Text
          class={["textSmall", "textParagraph", "spacingOuterTopSmall"]}
          text={`Deputation created date: ${formatDay(deputation.DeputationCreateDate)}`}
        />
      </Container>
    )}
  </ListView>
);

// The fields write straight into the Deputation, and nothing is checked while they are filled in.
// ACT_DeputationSendMobile does that on sending and places its warnings by the names StartDate,
// EndDate and ReceiverPerNo, the same as `at` here, so a renamed field has to change in both
// places.
page("Kalto_Mobile.Deputation_CreateDeputationMobile", {
  title: ["Delegasyon Yetkilendirme", "Deputation Authorization"],
  layout: "BottomBar_HomeArea",
  class: "backgroundPrimary",
  // An empty name is passed on as undefined, so that the row has no text beside its prompt. The
  // line below it joins title and number, and `filter(Boolean)` drops an empty title: "Engineer,
  // 1234", or "1234" alone without a stray comma.
  content: ({ Deputation: deputation }) => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <Text heading={5} text={["Tarih Aralığı", "Date range"]} />
      <Row class="deputationDays">
        <DatePicker of={deputation} at="StartDate" placeholder={["Başlangıç", "Start date"]} />
        <DatePicker of={deputation} at="EndDate" placeholder={["Bitiş", "End date"]} />
      </Row>
      <Text heading={5} text={["Yetki vereceğiniz kişi", "Proxy user"]} />
      <PickRow
        of={deputation}
        at="ReceiverPerNo"
        text={deputation.RecieverFullName || undefined}
        prompt={["Lütfen kişi seçimi yapınız", "Please select a user"]}
        icon={icons.pointing}
        onTap={() => NAV_DeputationSelectPerson(deputation)}
        may={employees}
      />
      {/* Namesakes may have the same job, too. */}
      {deputation.ReceiverPerNo && (
        <Text
          class="orgSecText"
          text={[deputation.ReceiverTitle, deputation.ReceiverPerNo].filter(Boolean).join(", ")}
        />
      )}
      <Summary of={deputation} />
      <Button
        class="spacingOuterTopMedium"
        caption={["Gönder", "Send"]}
        for={delegators}
        onTap={() => ACT_DeputationSendMobile(deputation)}
      />
    </Container>
  ),
});

/** What is about to be sent, once nothing is missing. */
const Summary = ({ of: deputation }: { of: Deputation }) =>
  deputation.StartDate && deputation.EndDate && deputation.ReceiverPerNo ? (
    <Text class="textCenter" text={sentenceOf(deputation)} />
  ) : null;

// Takes two objects with separate tasks: the view carries the search, the Deputation receives the
// person who is tapped.
page("Kalto_Mobile.Deputation_SearchReceiverMobile", {
  title: ["Kişi Seçimi", "Select Person"],
  layout: "BottomBar_HomeArea",
  class: "backgroundPrimary",
  // This view is a new one from NAV_DeputationSelectPerson, not that of the overview, so what is
  // typed here leaves the overview alone.
  content: ({ DeputationViewModel: view, Deputation: deputation }) => (
    <PeopleSearch
      of={view}
      typed={commit}
      positions
      may={delegators}
      onTap={(person) => OCH_DeputationSelectedReceiverMobile(person, deputation)}
    />
  ),
});

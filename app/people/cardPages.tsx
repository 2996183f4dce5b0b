/*
 * Draws the card of a person for two pages, one for people in the directory and one for the user's
 * own entry, which differ in name and title. What the card offers comes from two tables, `actions`
 * and `facts`; an entry whose text is blank for this person is left out, so a sparse directory
 * entry gives a shorter card. Taps lead to the handlers in ./card, and the last line leads to the
 * organisation.
 */
import type { Employee } from "../../model/people";
import { phoneText } from "../../model/phone";
import { employees } from "../../model/roles";
import { Line } from "../patterns/Line";
import portrait from "../patterns/pictures/portrait.svg";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { ACT_CopyCampusToClipboard, ACT_Facebook_Call, ACT_Facebook_Email, ACT_Facebook_Save } from "./card";
import { ACT_Facebook_ShowOrganisation } from "./organisation";

page("Kalto_Mobile.Facebook_Details", {
  title: ["Kişiler", "People"],
  layout: "BottomBar_PeopleDetail",
  class: ["Layout", "Page"],
  // Card is a constant declared further down. It can be named here because this function reads it
  // only when the content is drawn, after the module has run to its end.
  content: ({ Employee }) => <Card of={Employee} />,
});

page("Kalto_Mobile.Facebook_Details_CurrentUser", {
  title: ["Dijital Kartvizitim", "My Digital Card"],
  layout: "BottomBar_PeopleDetail",
  class: ["Layout", "Page"],
  content: ({ Employee }) => <Card of={Employee} />,
});

/**
 * The phone number decides twice, in different forms: the call button looks at the raw Telefon,
 * the fact below at what phoneText makes of it. The organisation line has no such condition and
 * stands on every card.
 */
const Card = ({ of: person }: { of: Employee }) => (
  <>
    <Container class="bkgdRedSmaller" />
    <Container class="personCard">
      <Image class="proPicDetails" src={portrait} />
      <Text class={["detailName", "textCenter"]} heading={2} text={person.Ename} />
      <Text class={["detailRole", "textCenter"]} text={person.PlansText} />
      <Row class="personActions">
        {actions
          .filter(({ needs }) => person[needs].trim())
          .map(({ icon, caption, run }) => (
            <Container key={icon} class="personAction" onTap={() => run(person)} may={employees}>
              <Container class="profDetailsIcons">
                <Icon class="appItemIcon" of={icon} />
              </Container>
              <Text class="facebookIconText" text={caption} />
            </Container>
          ))}
      </Row>
    </Container>
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      {facts
        .filter(([, , textOf]) => textOf(person).trim())
        .map(([turkish, english, textOf]) => (
          <Container key={english} class="profDetailsCard">
            <Text class="facebookInfoTitleText" text={[turkish, english]} />
            <Text class="facebookInfoMainText" text={textOf(person)} />
          </Container>
        ))}
      <Container class="profileEntries">
        <Line
          icon={icons.group}
          text={["Organizasyon", "Organization"]}
          onTap={() => ACT_Facebook_ShowOrganisation(person)}
          leads
        />
      </Container>
    </Container>
  </>
);

/**
 * One button of the card. The filter calls `trim` on the field that `needs` names, so that field
 * has to hold a string.
 */
interface Action {
  /**
   * Also the key of the drawn element, so two actions can't share an icon.
   */
  icon: string;
  caption: Wording;
  /** The action is offered only when the directory has this of the person. */
  needs: keyof Employee;
  /**
   * Gets the person whose field was checked. The card doesn't use the result.
   */
  run(person: Employee): unknown;
}

/**
 * Shown in this order. Somebody with a Mail but a blank Telefon gets no call button, and the
 * others move up.
 */
const actions: readonly Action[] = [
  { icon: icons.phone, caption: ["Ara", "Call"], needs: "Telefon", run: ACT_Facebook_Call },
  { icon: icons.mail, caption: ["E-posta", "E-mail"], needs: "Mail", run: ACT_Facebook_Email },
  {
    icon: icons.place,
    caption: ["Yerleşkeyi kopyala", "Copy campus"],
    needs: "Campst",
    run: ACT_CopyCampusToClipboard,
  },
  { icon: icons.person, caption: ["Rehbere kaydet", "Save contact"], needs: "Ename", run: ACT_Facebook_Save },
];

/**
 * The blank check runs on the result of `textOf`, not on a field. The English title serves as the
 * key and has to differ from row to row.
 */
const facts: readonly [turkish: string, english: string, textOf: (person: Employee) => string][] = [
  ["Telefon", "Phone", ({ Telefon }) => phoneText(Telefon)],
  ["E-posta", "E-mail", ({ Mail }) => Mail],
  ["Yerleşke", "Campus", ({ Campst }) => Campst],
];

/*
 * Lets the user pick Turkish or English from a card with one row for each language. A tap runs the
 * action stored with that language, so a further language needs only an entry in the list, with
 * its flag, name and action.
 */
import { employees } from "../../model/roles";
import { page } from "../runtime/pages";
import { Container, Row } from "../widgets/Container";
import { Image } from "../widgets/Image";
import { Text } from "../widgets/Text";
import {
  ACT_ChangeCurrentLanguageCurrentUserToEnglish,
  ACT_ChangeCurrentLanguageCurrentUserToTurkish,
} from "./language";
import english from "./pictures/english.svg";
import turkish from "./pictures/turkish.svg";

/**
 * The const assertion keeps each name a pair of wordings instead of a loose array of strings. The
 * flag doubles as the key of its row, so it must differ between entries.
 */
const languages = [
  { flag: turkish, name: ["Türkçe", "Turkish"], choose: ACT_ChangeCurrentLanguageCurrentUserToTurkish },
  { flag: english, name: ["İngilizce", "English"], choose: ACT_ChangeCurrentLanguageCurrentUserToEnglish },
] as const;

page("Kalto_Mobile.LanguageSelectionCurrentUser", {
  title: ["Dil Seçimi", "Language selection"],
  layout: "BottomBar_HomeArea",
  // Anonymous is allowed beside the employees, so the choice isn't limited to their roles.
  content: () => (
    <Container class="spacingInnerMedium">
      <Container class="leaveNewRequestCard">
        {languages.map(({ flag, name, choose }) => (
          <Row
            key={flag}
            class={["leaveNewRequestItem", "justifyContentStart", "gapMedium"]}
            onTap={choose}
            may={["Anonymous", ...employees]}
          >
            <Image class="imageMedium" src={flag} />
            <Text class="textSemiBold" text={name} />
          </Row>
        ))}
      </Container>
    </Container>
  ),
});

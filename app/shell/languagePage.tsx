/*
 * Lists the languages, marks the one in use and runs a row's action on a tap. The actions come
 * from ./language, which asks the server for the change and then reloads the app, so the page
 * itself keeps no choice.
 */
import { employees } from "../../model/roles";
import { page } from "../runtime/pages";
import { language } from "../runtime/texts";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import {
  ACT_ChangeCurrentLanguageCurrentUserToEnglish,
  ACT_ChangeCurrentLanguageCurrentUserToTurkish,
} from "./language";
import english from "./pictures/english.svg";
import turkish from "./pictures/turkish.svg";

/**
 * Each code must equal the one its action passes to changeLanguage, since the mark compares this
 * code with language.value. The flag is also the row's key, so each language needs a picture of
 * its own.
 */
const languages = [
  { code: "tr_TR", flag: turkish, name: ["Türkçe", "Turkish"], choose: ACT_ChangeCurrentLanguageCurrentUserToTurkish },
  {
    code: "en_US",
    flag: english,
    name: ["İngilizce", "English"],
    choose: ACT_ChangeCurrentLanguageCurrentUserToEnglish,
  },
] as const;

page("Kalto_Mobile.LanguageSelectionCurrentUser", {
  title: ["Dil Seçimi", "Language selection"],
  layout: "BottomBar_HomeArea",
  // The row in use stays tappable: its action answers that the language is set already, or reloads
  // the app if the server did change something.
  content: () => (
    <Container class="spacingInnerMedium">
      <Container class={["leaveNewRequestCard", "spacingInnerMedium"]}>
        {languages.map(({ code, flag, name, choose }) => (
          <Row
            key={flag}
            class={["leaveNewRequestItem", "justifyContentStart", "gapMedium"]}
            isChosen={code === language.value}
            onTap={choose}
            may={["Anonymous", ...employees]}
          >
            <Image class="imageMedium" src={flag} />
            <Text class={["textSemiBold", "flexMain"]} text={name} />
            {code === language.value && <Icon class={["iconThemeColor", "imageSmall"]} of={icons.check} />}
          </Row>
        ))}
      </Container>
    </Container>
  ),
});

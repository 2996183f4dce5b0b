import { usePage } from "../runtime/openPages";
import { leavePages } from "../runtime/stack";
import { back } from "../runtime/systemTexts";
import { IconButton } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";

/** The head of a feature's first page: a picture, and over it the way back and the page's title. */
export const PictureHead = ({ picture }: { picture: string }) => (
  <Container class="overviewHeader">
    <Image class="headerImageFull" src={picture} />
    <Container class="overviewNavigationBar">
      <IconButton
        class={["backButton", "backButtonOnPicture"]}
        icon={icons.left}
        label={back}
        onTap={() => leavePages()}
      />
    </Container>
    <Container class="overviewPageTitleContainer">
      <Text class="overviewPageTitle" heading={1} text={usePage()?.title} />
    </Container>
  </Container>
);

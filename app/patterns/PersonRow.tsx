import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import { right } from "../widgets/icons";
import { Text } from "../widgets/Text";
import portrait from "./pictures/portrait.svg";

/** Somebody in a list that leads on to them; the directory has no pictures of others. */
export const PersonRow = ({ name, title }: { name: string; title?: string }) => (
  <Row class="personLine">
    <Image class="searchImageCircle" src={portrait} />
    <Container class="flexMain">
      <Text class={["textLarge", title && "textBold"]} text={name} />
      {title && <Text class="orgSecText" text={title} />}
    </Container>
    <Icon class="searchListIcon" of={right} />
  </Row>
);

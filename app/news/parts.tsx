import type { ComponentChildren } from "preact";
import { employees } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import type { Wording } from "../runtime/texts";
import { Button, IconButton } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import type { News } from "./current";
import { hasLink } from "./link";
import { DS_UserRoleIsQDXUser } from "./unit";

/** A news item in a list: its picture and title, and under that what else there is to say. */
export const NewsLine = ({ of: item, children }: { of: News; children: ComponentChildren }) => (
  <Row class="newsLine">
    <Image class="camsrchCampaignImage" base64={item.ImageBase64} />
    <Container class="camsrchTextArea">
      <Text class="camsrchCampaignTitle" text={[item.TitleTr, item.TitleEng]} />
      {children}
    </Container>
  </Row>
);

/** The way to the search, in the header bar; in the colour of the user's unit. */
export const SearchButton = ({ onTap }: { onTap(): unknown }) => (
  <DataView source={DS_UserRoleIsQDXUser}>
    {({ isQDXUser }) => (
      <IconButton
        class={isQDXUser ? "annSearchBtnQdx" : "annSearchBtn"}
        icon={icons.search}
        label={["Ara", "Search"]}
        onTap={onTap}
        for={employees}
      />
    )}
  </DataView>
);

/** Opens the web page that an item leads to, if there is one. */
export const LinkButton = <T extends { RedirectionLink: string }>({
  of: item,
  open,
}: {
  of: T;
  open(item: T): unknown;
}) =>
  hasLink(item) ? (
    <Button
      class="camcomCancelButton"
      icon={icons.link}
      caption={["Detaylı bilgi almak için tıklayınız.", "Click to get detailed information."]}
      onTap={() => open(item)}
      for={employees}
    />
  ) : null;

/** At the foot of an item: the way to all the others. */
export const AllLink = ({ text, onTap }: { text: Wording; onTap(): unknown }) => (
  <Row class="camviewAllCampaignsContainer" onTap={onTap} may={employees}>
    <Icon class="iconThemeColor" of={icons.news} />
    <Text class="camviewAllCampaignsText" text={text} />
  </Row>
);

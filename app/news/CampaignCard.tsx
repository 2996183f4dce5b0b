/*
 * Draws a campaign as a card, and its category as a line of text that the campaign pages use too.
 * The inner container holds picture, title and category and opens the campaign's page, for
 * employees. The heart is its sibling, not its child, so that a tap on it is no tap inside the
 * area that opens the page.
 */
import { type CampaignCacheMobile, campaignCategories } from "../../model/news";
import { employees } from "../../model/roles";
import { open } from "../runtime/stack";
import type { Classes } from "../theme/style";
import { Container } from "../widgets/Container";
import { Image } from "../widgets/Image";
import { Text } from "../widgets/Text";
import { Like } from "./Like";

/** A campaign in a list or carousel. */
export const CampaignCard = ({ of: campaign, ...look }: { of: CampaignCacheMobile; class?: Classes }) => (
  <Container class={["camovervCard", look.class]}>
    <Container onTap={() => open("Kalto_Mobile.Campaign_View", { Campaign: campaign })} may={employees}>
      <Container class="camovervImageContainer">
        <Image class="camovervImg" base64={campaign.ImageBase64} />
      </Container>
      <Container class="camovervWhiteArea">
        <Text class="camovervCampaignTitle" text={[campaign.TitleTr, campaign.TitleEng]} />
        <Container class="camovervWhiteAreaBottom">
          <Category of={campaign} />
        </Container>
      </Container>
    </Container>
    <Like class="camovervLike" of={campaign} count />
  </Container>
);

/**
 * A campaign without a category hands its own empty value to the text, and the table of names is
 * not looked up.
 */
export const Category = ({ of: { Category } }: { of: CampaignCacheMobile }) => (
  <Text class="camovervCampaignCategory" text={Category && campaignCategories[Category]} />
);

/*
 * Registers the campaign pages: the list with its choice of category, the search, the single
 * campaign and the pop-over for feedback. One CampaignView goes from the list to the search, while
 * a card or a search result passes on the campaign itself. From the single campaign the user can
 * like it, follow its link or write a comment, which ACT_CreateCampaignComment creates and the
 * pop-over fills in. The pop-over ends by sending the comment or by dropping it after a question.
 */
import { atCompany } from "../../model/dates";
import { CampaignCacheMobile, campaignCategories } from "../../model/news";
import { employees } from "../../model/roles";
import { SearchPage } from "../patterns/SearchPage";
import { formatDay } from "../runtime/format";
import { ask } from "../runtime/messages";
import { page } from "../runtime/pages";
import { closePages, open } from "../runtime/stack";
import { deleteObject } from "../runtime/systemTexts";
import { say } from "../runtime/texts";
import { buttons } from "../runtime/unsent";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { DropDown } from "../widgets/DropDown";
import { Image } from "../widgets/Image";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import { CampaignCard, Category } from "./CampaignCard";
import { ACT_CreateCampaignComment, ACT_SaveCampaignComment, ACT_ShowCampaignCategories } from "./campaigns";
import { currentCampaigns } from "./current";
import { Like } from "./Like";
import { ACT_CampaignRedirect } from "./link";
import { AllLink, LinkButton, NewsLine, SearchButton } from "./parts";
import { DS_Campaign_SearchEmpty, DS_CampaignsSearch } from "./search";
import type { CampaignView } from "./views";

page("Kalto_Mobile.Campaign_Overview", {
  title: ["Kampanyalar", "Campaigns"],
  layout: "BottomBar_HomeArea",
  class: "campaignPagesBackground",
  header: ({ CampaignView }) => <SearchButton onTap={() => open("Kalto_Mobile.Campaign_Search", { CampaignView })} />,
  // The drop-down and the list share one CampaignView: the first is bound to its Category, and
  // `Campaigns` filters by that same attribute. Giving either of them another object would cut the
  // choice off from the list.
  content: ({ CampaignView }) => (
    <>
      <DropDown
        class={["camDropdown", "camovervDropdown"]}
        of={CampaignView}
        at="Category"
        choices={campaignCategories}
        empty={["Kampanya Kategorileri", "Campaign category"]}
      />
      <Campaigns of={CampaignView} />
    </>
  ),
});

page("Kalto_Mobile.Campaign_Search", {
  title: ["Tüm kampanyalar", "All campaigns"],
  layout: "BottomBar_HomeArea",
  class: ["Layout", "Page"],
  // The heart is handed over through `beside`, apart from the row's content, since a tap on the
  // row opens the campaign and a tap on the heart must only like it.
  content: ({ CampaignView }) => (
    <SearchPage
      of={CampaignView}
      find={DS_CampaignsSearch}
      among={CampaignCacheMobile}
      hint={{
        icon: icons.news,
        text: [
          "En az üç karakter girerek kampanyalarda arama yapabilirsiniz.",
          "You can search for campaigns by entering at least three characters.",
        ],
      }}
      nothing={DS_Campaign_SearchEmpty}
      none={["Aramanızla eşleşen kampanya yok.", "No campaign matches your search."]}
      onTap={(Campaign) => open("Kalto_Mobile.Campaign_View", { Campaign })}
      beside={(campaign) => <Like of={campaign} />}
    >
      {(campaign) => (
        <NewsLine of={campaign}>
          <Category of={campaign} />
        </NewsLine>
      )}
    </SearchPage>
  ),
});

page("Kalto_Mobile.Campaign_View", {
  title: ["Kampanya detayı", "Campaign Details"],
  layout: "BottomBar_ItemView",
  class: ["Layout", "Page", "announcementViewPage"],
  // Where the English title or description is empty, the text gets a space instead of an empty
  // string. The end date is put into the sentence by `say`, in place of {1}, so both languages can
  // set it where their grammar wants it. The heart has a caption and no `count` here, so it shows
  // the word and not the number of likes.
  content: ({ Campaign: shown }) => (
    <>
      <Image class="camviewImage" base64={shown.ImageBase64} />
      <Container class="camviewRoundedCard">
        <Category of={shown} />
        <Text class="camviewCampaignTitle" heading={2} text={[shown.TitleTr, shown.TitleEng || " "]} />
        <Text
          class="camviewCampaignEnddate"
          text={say(["Kampanya bitiş tarihi: {1}", "Campaign end date: {1}"], formatDay(atCompany(shown.EndDate)))}
        />
        <LinkButton of={shown} open={ACT_CampaignRedirect} />
        <Row class="camviewLikeFeedbackContainer">
          <Like class="camviewLike" of={shown} caption={["Beğen", "Like"]} />
          <Button
            class="camviewBlackbuttonContainer"
            icon={icons.chat}
            caption={["Geri bildirimde bulun", "Send Feedback"]}
            onTap={() => ACT_CreateCampaignComment(shown)}
            may={employees}
          />
        </Row>
        <Text class="camviewDescriptionText" text={[shown.TextTr, shown.TextEng || " "]} />
        <AllLink text={["Tüm kampanyalar", "All campaigns"]} onTap={ACT_ShowCampaignCategories} />
      </Container>
    </>
  ),
});

page("Kalto_Mobile.Campaign_Comment", {
  title: ["Görüş Bildir", "Give feedback"],
  layout: "PopOver",
  // The limit of 300 characters and the demand for some text are stated at the field;
  // ACT_SaveCampaignComment sends the text as it finds it. Cancelling asks first, and only a yes
  // closes the page, so a no leaves what was written. In the question's buttons `yes` must come
  // after the spread, or the general wording would replace "Delete". Three administrator roles may
  // cancel besides the employees, who alone get the button that sends.
  content: ({ Comment }) => (
    <Container class="camcomButtonContainer">
      <Text class="camcomUpperTitle" text={["Fikirleriniz bizim için değerli.", "Your opinion matters to us."]} />
      <Text
        class="camcomLowerTitle"
        text={[
          "Kampanya ile ilgili geri bildirimde bulunabilir, taleplerinizi bize iletebilirsiniz.",
          "You can provide feedback regarding the campaign and submit your requests.",
        ]}
      />
      <TextArea
        class="camcomCommentBox"
        of={Comment}
        at="Text"
        placeholder={["Yorum ekle", "Add a comment"]}
        max={300}
        required={["Bir yorum yazın.", "Write a comment."]}
        autofocus
      />
      <Button
        class="camcomCommentButton"
        caption={["Geri bildirim gönder", "Submit"]}
        onTap={() => ACT_SaveCampaignComment(Comment)}
        checks
        for={employees}
      />
      <Button
        class="camcomCancelButton"
        caption={["İptal", "Cancel"]}
        onTap={async () => (await ask(deleteObject, { ...buttons, yes: ["Sil", "Delete"] })) && closePages(Comment)}
        for={["Administrator", "SuperAdmin", "CampaignAdmin", ...employees]}
      />
    </Container>
  ),
});

/**
 * Without a category every current campaign passes the filter; with one, only its own do, still in
 * the order of their RowNumber. If 4 of 12 campaigns belong to the chosen category, 4 are listed,
 * and all 12 once the choice is cleared. The `key` makes Preact build a new list when the category
 * changes, so nothing the old one remembered, such as how far it was paged, carries over. The list
 * has no `onTap`, because each card opens its campaign itself.
 */
const Campaigns = ({ of: { Category } }: { of: CampaignView }) => (
  <ListView
    class="camovervList"
    key={Category}
    of={currentCampaigns().filter((campaign) => !Category || campaign.Category === Category)}
    page={10}
  >
    {(campaign) => <CampaignCard of={campaign} />}
  </ListView>
);

/*
 * Declares the four pages an idea passes through: the form, the list of categories, the question
 * before sending and the receipt. They keep no state of their own; the first three get the same
 * `DravixViewModel` and hand it to the functions in `ideas`, which change it and open the next
 * page. A picked category leads back to the form, and a passed check leads on to the confirmation.
 * The `page` calls run when the module is imported, so the import alone brings the pages in.
 */
import { ideaWriters } from "../../model/roles";
import { PictureForm } from "../patterns/PictureForm";
import { PictureSheet } from "../patterns/PictureSheet";
import { pickPage } from "../patterns/pickPage";
import { confirmation, received } from "../patterns/requestPopups";
import { forget } from "../runtime/objects";
import { page } from "../runtime/pages";
import { Container } from "../widgets/Container";
import { PickRow } from "../widgets/PickRow";
import { Text } from "../widgets/Text";
import { TextArea } from "../widgets/TextArea";
import {
  ACT_DravixCancelRequest,
  ACT_DravixImage,
  ACT_DravixPictureSheet,
  ACT_DravixShowConfirmation,
  ACT_DravixStartFlow,
  DS_DravixImage,
  NAV_DravixOverview,
  OCH_DravixCategory,
  showCategories,
} from "./ideas";

/**
 * Fits both text areas, since the check before sending refuses a description or an earning that is
 * empty or holds nothing but spaces.
 */
const describe = ["Lütfen açıklama giriniz. (Zorunlu)", "Please enter description."] as const;

page("Kalto_DravixMobile.Dravix_Overview", {
  title: "Dravix",
  layout: "FullPage_Header",
  // Adding a picture takes two steps that meet in `ButtonTriggerStatus`: `onAdd` sets it while the
  // idea has fewer than five pictures, and `ACT_DravixImage` clears it once the picture has been
  // added. With four pictures the sheet still opens; with five a message comes instead.
  content: ({ DravixViewModel: view }) => (
    <Container class={["ScrollContainer", "flexMain"]}>
      <PictureForm
        pictures={DS_DravixImage(view)}
        named
        onAdd={() => ACT_DravixPictureSheet(view)}
        mayAdd={ideaWriters}
        addCaption={["Birden Fazla Seçim Yapabilirsiniz", "You can choose more than one"]}
        onRemove={(picture) => forget(picture)}
        onSend={() => ACT_DravixShowConfirmation(view)}
        may={ideaWriters}
        onCancel={() => ACT_DravixCancelRequest(view)}
      >
        <PickRow
          class="requestField"
          of={view}
          at="DravixCategory"
          label={["Öneri Kategorisi", "Category"]}
          prompt={["Kategori Seçiniz", "Please select category"]}
          onTap={() => showCategories(view)}
          may={ideaWriters}
        />
        <TextArea
          class="requestField"
          of={view}
          at="Description"
          label={["Önerinin Açıklaması", "Description"]}
          placeholder={describe}
        />
        <TextArea
          class="requestField"
          of={view}
          at="Earning"
          label={["Önerinin Sağladığı Kazançlar", "Earning"]}
          placeholder={describe}
        />
        <Text class="choiceLabel" text={["Öneri Görseli (İsteğe Bağlı, Maks. 5MB!)", "Image (Optional, Max. 5MB!)"]} />
      </PictureForm>
      <PictureSheet
        of={view}
        at="ButtonTriggerStatus"
        onTake={() => ACT_DravixImage(view, "camera")}
        onChoose={() => ACT_DravixImage(view, "imageLibrary")}
      />
    </Container>
  ),
});

page(
  "Kalto_DravixMobile.Dravix_CategoryList",
  pickPage({
    title: ["Kategori", "Category"],
    heading: ["Kategori seçiniz.", "Choose category."],
    may: ideaWriters,
    // Nothing is fetched here. `showCategories` opens this page when the view holds at least one
    // category, after asking for them again if it had none.
    among: ({ DravixViewModel: view }) => view.Categories,
    onPick: (category, { DravixViewModel: view }) => OCH_DravixCategory(view, category),
  }),
);

// The run sends the pictures first, because the idea carries what came back for them. A refusal
// closes this page and leaves the form.
page(
  "Kalto_DravixMobile.Dravix_Confirmation",
  confirmation({ title: "Dravix", may: ideaWriters, run: ({ DravixViewModel: view }) => ACT_DravixStartFlow(view) }),
);

// Takes no parameters, as the idea sent is done with; a tap starts over with a new view.
page(
  "Kalto_DravixMobile.Dravix_Navigation",
  received({
    caption: ["Dravix talebi oluştur", "Create new Dravix request"],
    for: ideaWriters,
    onTap: NAV_DravixOverview,
  }),
);

import { DravixImage } from "../../model/formPictures";
import type { PictureSource } from "../device/camera";
import { addToForm, forgetLeftovers, picturesOf, sendAhead } from "../patterns/formPictures";
import { launcher } from "../patterns/launcher";
import { sendOnce } from "../patterns/sendOnce";
import { Told } from "../runtime/flow";
import { shows } from "../runtime/forms";
import { fail, inform } from "../runtime/messages";
import { create, forget } from "../runtime/objects";
import { stack } from "../runtime/openPages";
import { sending } from "../runtime/running";
import { type Answer, server } from "../runtime/server";
import { closePages, leavePages, open } from "../runtime/stack";
import { checkForm, needed } from "./checks";
import { type DravixCategory, DravixViewModel } from "./views";

export const NAV_DravixOverview = launcher("Dravix", async () => {
  await forgetLeftovers(DravixImage);
  await showForm(create(DravixViewModel, { Categories: await ACT_DravixGetCategoryList() }));
});

/** Empty when they could not be fetched; the user is told so. */
async function ACT_DravixGetCategoryList(): Promise<readonly DravixCategory[]> {
  let answer: Answer<"ideas", "categories">;
  try {
    answer = await server.ideas.categories();
  } catch (error) {
    console.warn(error);
    await inform([
      "Kategori bilgileriniz alınırken bir sorun oluştu.",
      "An error occurred retrieving your categories list, please retry or try again at a later moment.",
    ]);
    return [];
  }
  if (answer.Result) return answer.ListLocs;
  await fail(`ZELTA Error: ${answer.ResultText}`);
  return [];
}

/** Leads to the choice of a category. A form that opened without any asks for them again. */
export async function showCategories(view: DravixViewModel): Promise<void> {
  if (!view.Categories.length) view.Categories = await ACT_DravixGetCategoryList();
  if (view.Categories.length) await open("Kalto_DravixMobile.Dravix_CategoryList", { DravixViewModel: view });
}

export function OCH_DravixCategory(view: DravixViewModel, category: DravixCategory): Promise<void> {
  view.DravixCategory = category;
  return showForm(view);
}

/** Behind a new form, the way back would lead to the message that the last idea has been received. */
const showForm = (DravixViewModel: DravixViewModel) =>
  open("Kalto_DravixMobile.Dravix_Overview", { DravixViewModel }, { close: "Kalto_DravixMobile.Dravix_Navigation" });

export const DS_DravixImage = (view: DravixViewModel) => picturesOf(DravixImage, view);

export async function ACT_DravixPictureSheet(view: DravixViewModel): Promise<void> {
  if (DS_DravixImage(view).length < 5) view.ButtonTriggerStatus = true;
  else await inform(["En fazla 5 görsel yükleyebilirsiniz.", "You can upload up to 5 images."]);
}

/** From the library it is `ACT_DravixImageGallery`, from the camera `ACT_DravixImageCamera`. */
export async function ACT_DravixImage(view: DravixViewModel, source: PictureSource): Promise<void> {
  await addToForm(DravixImage, view, source, "original");
  view.ButtonTriggerStatus = false;
}

export async function ACT_DravixCancelRequest(view: DravixViewModel): Promise<void> {
  const images = DS_DravixImage(view);
  const pages = stack.peek();
  // The form may lie there several times, and others below it, which stay.
  await leavePages(pages.length - pages.findIndex((page) => shows(page, view)));
  await forget(images);
  if (stack.peek().at(-1)?.name !== "Kalto_Mobile.Apps") await open("Kalto_Mobile.Apps");
}

export async function ACT_DravixShowConfirmation(view: DravixViewModel): Promise<void> {
  const mayBeSent = await checkForm(view, [
    [view.DravixCategory, ["Lütfen kategori seçiniz.", "Please select category."], "DravixCategory", "dialog"],
    [view.Description.trim(), needed, "Description"],
    [view.Earning.trim(), needed, "Earning"],
  ]);
  if (mayBeSent) await open("Kalto_DravixMobile.Dravix_Confirmation", { DravixViewModel: view });
}

/** After a refusal the form keeps all that was entered, so that the idea can be changed and sent again. */
export async function ACT_DravixStartFlow(view: DravixViewModel): Promise<void> {
  const { DravixCategory, Description, Earning } = view;
  const images = DS_DravixImage(view);
  const Pictures = await sending(sendAhead(images, server.ideas.picture));
  const idea = { CategoryID: DravixCategory?.CategoryID ?? "", Description, Earning, Pictures };
  const { Result, ResultText } = await sendOnce(view, async (id) =>
    server.ideas.start({ DravixRequest: await server.ideas.build({ id, ...idea }) }),
  );
  if (!Result) {
    closePages("Kalto_DravixMobile.Dravix_Confirmation", view);
    throw new Told(`ZELTA Error: ${ResultText}`);
  }
  // The form is closed, so that nobody goes back and sends it twice.
  await open("Kalto_DravixMobile.Dravix_Navigation", {}, { close: view });
  await forget(images);
}

import { notConnected } from "../../../model/notConnected";
import { DetailsLink, detailsPage } from "../../patterns/details";
import { infoPage } from "../../patterns/infoPage";
import { type PageName, type ParamsOf, page } from "../../runtime/pages";
import { setting } from "../../runtime/session";
import { open } from "../../runtime/stack";
import { offline } from "../../runtime/systemTexts";
import type { Wording } from "../../runtime/texts";

const messages = {
  "Kalto_Mobile.CompleteAction_Error_Page": [
    "İsteğiniz gönderilemedi. Lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
    "Couldn't send your request, please retry or try again at a later moment.",
  ],
  "Kalto_Mobile.File_Error_Page": ["Dosya görüntülenemedi.", "Can't view file."],
  "Kalto_Mobile.Refresh_Error_Page": [
    "Görevleriniz yenilenirken bir hata oluştu",
    "An error occured when refreshing your tasks",
  ],
  "Kalto_Mobile.PDF_Error_Page": ["PDF dosyası görüntülenemiyor.", "Can't view PDF file."],
  "Kalto_Web.Retry_Info_Page": ["Arama yapılamadı. Lütfen tekrar deneyiniz.", "The search failed. Please try again."],
  "Kalto_Mobile.Delegation_Error_Page": [
    "Kullanıcıdan geçiş yapılmaya çalışılırken bilinmeyen bir sorun oluştu.",
    "There was an unknown problem when trying to switch from user.",
  ],
  "Kalto_Mobile.Delegation_Error_Page_2": [
    "Bu delegasyon için haklara sahip değilsiniz.",
    "You don't have the rights for this delegation.",
  ],
} satisfies Partial<Record<PageName, Wording>>;

for (const [name, message] of Object.entries(messages))
  page(name as keyof typeof messages, infoPage(message, { kind: "failed" }));

const systemProblem = [
  "Sistem kaynaklı bir sorun yaşanmaktadır. Arızanın giderilmesi için çalışmamız sürüyor. Bir süre sonra yeniden deneyebilirsiniz.",
  "There is a system related problem. We are continuing to work to fix the problem. You can try again after a while.",
] as const;

page(
  "Kalto_Mobile.Task_Error_Page",
  withDetails<"Kalto_Mobile.Task_Error_Page">(
    ({ TaskViewModel: { Cause } }) => ({ offline, unconnected: notConnected, "": systemProblem })[Cause],
    ({ TaskViewModel }) =>
      open("Kalto_Mobile.Task_Error_Page_Detail", { TaskViewModel }, { close: "Kalto_Mobile.Task_Error_Page" }),
  ),
);
page(
  "Kalto_Mobile.Task_Error_Page_Detail",
  detailsPage(({ TaskViewModel }) => TaskViewModel.ErrorMessage),
);

page(
  "Kalto_Mobile.TaskReturnMessage_Error_Page",
  withDetails<"Kalto_Mobile.TaskReturnMessage_Error_Page">(
    ["İşleminiz gerçekleştirilemedi.", "Your transaction couldn't be completed."],
    ({ TaskViewModel }) =>
      open(
        "Kalto_Mobile.TaskReturnMessage_Error_Page_Detail",
        { TaskViewModel },
        { close: "Kalto_Mobile.TaskReturnMessage_Error_Page" },
      ),
  ),
);
page(
  "Kalto_Mobile.TaskReturnMessage_Error_Page_Detail",
  detailsPage(({ TaskViewModel }) => TaskViewModel.Message),
);

/** An information page that leads to the system's own text, where the deployment allows it. */
function withDetails<Name extends PageName>(
  message: Wording | ((params: ParamsOf<Name>) => Wording),
  show: (params: ParamsOf<Name>) => unknown,
) {
  return infoPage<ParamsOf<Name>>(message, {
    kind: "failed",
    more: (params) => setting("Kalto_Web.ShowDetailErrorMessage") && <DetailsLink onTap={() => show(params)} />,
  });
}

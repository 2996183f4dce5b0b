import { Entity, stored } from "../../model/entity";
import { Picture } from "../../model/file";
import { getFileDocumentUrl } from "../device/fileDocuments";
import { readFile } from "../device/files";
import { Told } from "../runtime/flow";
import { fail, withProgress } from "../runtime/messages";
import { change, create, forget } from "../runtime/objects";
import { type Answer, ServerError, server } from "../runtime/server";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { warnAt } from "../runtime/validation";

type MIMResponse = Answer<"notices", "create">;

/** A notice to the customer communication centre while it is written. */
export class MIM extends Entity {
  Description = "";
  /** There once the server has the text. */
  Response: MIMResponse | undefined = undefined;
}

/** The picture of a notice. It is sent with an action, so the phone never synchronises it. */
export class MIMImage extends Picture {
  static stored = stored<MIMImage>("Kalto_Web.MIMImage", "device");
}

export const NAV_MIM = () => open("Kalto_Mobile.MIM_Mobile_NewEdit", { MIM: create(MIM), MIMImage: create(MIMImage) });

/** Sends the text and then its picture; a further try sends only what has not arrived. */
export async function ACT_SendMIM_Mobile(notice: MIM, image: MIMImage): Promise<void> {
  const { id, Description } = notice;
  if (!Description) return warnAt(notice, ["Description"], ["Açıklama zorunludur.", "Description is required."]);
  const outcome = await withProgress("", "sends", async () => {
    notice.Response ??= await server.notices.create({ MIM: { id, Description } });
    return image.HasContents ? attach(notice.Response, image) : "sent";
  });
  if (outcome === "sent") return open("Kalto_Mobile.MIM_Info_Page", {}, { close: notice });
  if (outcome === "refused") {
    await forget(image);
    change(image, { HasContents: false, Name: "", Size: 0 });
  }
  throw new Told(problems[outcome], (text) => fail(text, ["Bir hata oluştu.", "An error occurred."]));
}

/** Both say first that the text has arrived, so that nobody writes it again. */
const problems: Record<"refused" | "unreached", Wording> = {
  refused: [
    "Açıklamanız iletildi, görsel ise iletilemedi. Başka bir görsel seçip yeniden gönderebilirsiniz.",
    "Your description was sent, but the image wasn't. You can choose another image and post it.",
  ],
  unreached: [
    "Açıklamanız iletildi, görsel ise iletilemedi. Görseli biraz sonra yeniden gönderebilirsiniz.",
    "Your description was sent, but the image wasn't. You can post the image again in a moment.",
  ],
};

/** The same picture can be tried again, unless the server does not take it. */
async function attach(MIMResponse: MIMResponse, image: MIMImage): Promise<"sent" | "refused" | "unreached"> {
  const Base64 = await readFile(getFileDocumentUrl(image), "FullPath", false);
  try {
    return (await server.notices.attach({ MIMResponse, Base64, Filename: image.Name })) ? "sent" : "refused";
  } catch (error) {
    console.warn(error);
    const isRefused = error instanceof ServerError && ["invalid", "tooLarge"].includes(error.code);
    return isRefused ? "refused" : "unreached";
  }
}

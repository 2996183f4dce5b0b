import { Told } from "../runtime/flow";
import { fail, inform, withProgress } from "../runtime/messages";
import { change, create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { LinkSampleNumberViewModel } from "./views";

export const DS_SampleQRCode = () => create(LinkSampleNumberViewModel);

/** Asks whether to hand over what was scanned, if there is anything to hand over. */
export async function ACT_LinkQRCodeWithSample_2(view: LinkSampleNumberViewModel, scanned: string): Promise<void> {
  const QRCode = scanned.trim();
  const found = await server.benefits.find({ QRCode });
  // An answer, not a failure: the scanner would ask about the same code again.
  if (!found) return void (await fail(wrongCode));
  const { IsHere, ...coupon } = found;
  // Its owner is told where to go, and not that it is forged.
  if (!IsHere) return void (await inform(atTilvan));
  change(view, { ...coupon, QRCode, QRPopup: true });
}

export async function ACT_QRConfirm(view: LinkSampleNumberViewModel): Promise<void> {
  view.QRPopup = false;
  const { QRCode, id: Attempt } = view;
  const handOver = () => server.benefits.deliverByCode({ QRCode, Attempt });
  const isDone = await withProgress("", "sends", handOver).catch((error) => {
    // The coupon may be handed over though the answer was lost: on a second try, the server recognises the attempt.
    view.QRPopup = true;
    throw error;
  });
  if (isDone) await open("Kalto_Benefit_Mobile.Benefit_Delivery_Success_Info", {}, { close: view });
  else throw new Told(wrongCode);
}

export function ACT_QRDecline(view: LinkSampleNumberViewModel): void {
  view.QRPopup = false;
}

const atTilvan = ["Bu kupon Tilvan'da teslim edilir.", "This coupon is handed over at Tilvan."] as const;
const wrongCode = ["QR Kodu hatalı", "QR Code doesn't exist"] as const;

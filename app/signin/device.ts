import { MobileDevice } from "../../model/signin";
import { GetDeviceInfo } from "../device/deviceInfo";
import { holdUser } from "../device/session";
import { ask, withProgress } from "../runtime/messages";
import { create, first } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";
import { notSent, ResetCodeRequest, withResetCode } from "./resetCode";

export class DeviceResetCodeViewModel extends ResetCodeRequest {}

/** Holds back a phone that is not the account's own: true when a page was opened on which it must be confirmed. */
export async function SUB_CheckNewDevice(): Promise<boolean> {
  const device = await thisDevice();
  const { DeviceId } = device;
  if (first(MobileDevice, { DeviceId })) return false;
  const [earlier, group] = await Promise.all([server.signin.earlierDevice(device), server.signin.collarGroup()]);
  if (!earlier) return false;
  await holdUser();
  const way = group === "Beyaz" ? "mailinize" : "telefonunuza sms";
  const question = `Bir önceki ${earlier} cihazındaki oturumunuzu kapatarak, yeni oturumu doğrulamak için ${way} gelen altı haneli kodu girmeniz gerekmektedir.`;
  if (await ask(question, { title: "Yeni cihaz ile giriş", yes: "Devam et", no: "Vazgeç" })) {
    const Result = await server.signin.requestDeviceCode({ DeviceId }).catch(notSent);
    const view = create(DeviceResetCodeViewModel, { Result, RequestedDateTime: new Date() });
    await open("Kalto_Mobile.DeviceResetCode", { DeviceResetCodeViewModel: view });
  } else await open("Kalto_Mobile.AutoLogout");
  return true;
}

/** Binds the account to this phone when the code is right. */
export const ACT_ValidateDeviceResetCode = (view: DeviceResetCodeViewModel) =>
  withResetCode(view, async () => {
    const device = await thisDevice();
    await withProgress("", "holds", async () => {
      await server.signin.registerDevice({ ...device, ResetCode: view.ResetCode });
      // Until now the server kept back what the landing page shows.
      await synchronise([]);
    });
    await open("Kalto_Mobile.Home_Native", {}, { close: "Kalto_Mobile.DeviceResetCode" });
  });

async function thisDevice() {
  const { UniqueId, Manufacturer, Model } = await GetDeviceInfo();
  return { DeviceId: UniqueId, DeviceManufacturer: Manufacturer, DeviceModel: Model };
}

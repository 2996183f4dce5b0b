import * as v from "valibot";
import { Account, addressOf } from "../../model/account";
import { MobileDevice } from "../../model/signin";
import { Codes } from "../company/codes";
import { employeeOf } from "../company/company";
import { sendMessage } from "../company/gateway";
import { closeOtherSessions, mayUseAnyPhone, tokenFor } from "../runtime/accounts";
import { action, longText, Refusal, type Session, text } from "../runtime/action";
import { attempt, beginSignIn, endSignIn, keepLogout, keepPhone, takeLogout } from "./identity";
import { ownershipOf } from "./owner";
import { sendSignInCode, signInWithCode } from "./sms";

const DeviceId = v.pipe(text, v.nonEmpty());
const device = v.object({ DeviceId, DeviceManufacturer: text, DeviceModel: text });
type Device = v.InferOutput<typeof device>;

export const signin = {
  /** Where the identity provider's sign-in begins for this phone; it comes back to the `ReturnUrl`. */
  address: action(
    {
      DeviceType: v.picklist(["Web", "Mobile"]),
      ReturnUrl: v.pipe(text, v.url()),
      DeviceId,
      /** Whether the provider must ask for the password even if it still knows the user. */
      AsksAgain: v.boolean(),
    },
    ({ ReturnUrl, DeviceId, AsksAgain }, session) => beginSignIn(session, DeviceId, ReturnUrl, AsksAgain),
    ["Anonymous"],
  ),

  /** The token of a session for what the provider sent back; empty when the sign-in can't be completed. */
  exchange: action(
    { code: longText, state: longText, DeviceId },
    async ({ code, state, DeviceId }, session) => {
      const email = await endSignIn(session, DeviceId, code, state);
      if (!email) return "";
      const accounts = session.db.all(Account, { Email: addressOf(email) }).map(({ id }) => id);
      const { owner, isShared, problem = "nobody has it" } = ownershipOf(session, accounts);
      if (!owner) throw new Refusal(isShared ? "shared" : "unknown", `this e-mail address signs nobody in: ${problem}`);
      keepLogout(session, owner, takeLogout(session, attempt(state)));
      keepPhone(session, DeviceId);
      return tokenFor(session, owner);
    },
    ["Anonymous"],
  ),

  /** Where the provider ends the user's session, or that of an attempt which came to nothing. */
  logoutAddress: action(
    { state: v.optional(longText) },
    ({ state }, session) => takeLogout(session, state === undefined ? session.account.id : attempt(state)),
    ["Anonymous"],
  ),

  /** Sends a sign-in code to the phone of a blue-collar employee; the others have the identity provider. */
  sendCode: action(
    { PhoneNumber: text, DeviceId },
    ({ PhoneNumber, DeviceId }, session) => sendSignInCode(session, PhoneNumber, DeviceId),
    ["Anonymous"],
  ),

  /** The token of a session for the code; empty when it is not accepted. */
  signInWithCode: action(
    { PhoneNumber: text, Password: text, DeviceId },
    ({ PhoneNumber, Password, DeviceId }, session) => signInWithCode(session, PhoneNumber, DeviceId, Password),
    ["Anonymous"],
  ),

  collarGroup: action({}, (_, session) => (employeeOf(session).BlueCollar ? "Mavi" : "Beyaz")),

  isBlueCollar: action({}, (_, session) => employeeOf(session).BlueCollar),

  /** The phone that must give way to this one; empty when this one may be used. An account's first phone is registered here. */
  earlierDevice: action(device.entries, (device, session) => {
    const known = devicesOf(session);
    const [earlier] = known;
    if (!earlier) register(device, session);
    const mayUse = mayUseAnyPhone(session.profile) || known.some(({ DeviceId }) => DeviceId === device.DeviceId);
    return mayUse ? "" : (earlier?.DeviceName ?? "");
  }),

  /** Sends the code with which this phone replaces the earlier one. The answer is the `Result` for `checkResetCode`. */
  requestDeviceCode: action({ DeviceId }, async ({ DeviceId }, session) => {
    const text = "KALTO+ cihaz doğrulama kodunuz / Your device reset code";
    return sendResetCode(`device ${DeviceId}`, employeeOf(session).BlueCollar ? "phone" : "mail", text, session);
  }),

  /** Sends the code with which the user may set a PIN on this phone. */
  requestPinCode: action({ DeviceId }, ({ DeviceId }, session) =>
    sendResetCode(`pin ${DeviceId}`, "mail", "KALTO+ PIN doğrulama kodunuz / Your PIN reset code", session),
  ),

  checkResetCode: action({ Result: text, ResetCode: text }, ({ Result, ResetCode }, session) =>
    resetCodes.check(session.now(), session.account.id, Result, ResetCode),
  ),

  /** Binds the account to this phone. The others lose their registration and their sessions. */
  registerDevice: action({ ...device.entries, ResetCode: text }, ({ ResetCode, ...device }, session) => {
    // The answer got lost, or what the app does next has failed: the user types the code again.
    if (devicesOf(session).some(({ DeviceId }) => DeviceId === device.DeviceId)) return;
    if (!resetCodes.spend(session.now(), session.account.id, `device ${device.DeviceId}`, ResetCode))
      throw new Refusal("forbidden", "reset code");
    session.db.transaction(() => {
      for (const { id } of devicesOf(session)) session.db.remove(MobileDevice, id);
      closeOtherSessions(session);
      register(device, session);
    });
  }),
};

const devicesOf = ({ db, account }: Session) => db.all(MobileDevice, { MobileDevice_Account: account.id });

function register({ DeviceId, DeviceManufacturer, DeviceModel }: Device, session: Session) {
  const { db, account } = session;
  const values = { DeviceId, DeviceName: `${DeviceManufacturer} ${DeviceModel}`, MobileDevice_Account: account.id };
  session.bring(MobileDevice, [db.insert(MobileDevice, values, account.id)]);
}

const resetCodes = new Codes(6);

async function sendResetCode(result: string, by: "phone" | "mail", text: string, session: Session): Promise<string> {
  const to = by === "phone" ? employeeOf(session).Phone : session.account.Email;
  if (!to) throw new Refusal(by === "phone" ? "noPhone" : "noMail", "nowhere to send a reset code to");
  const code = resetCodes.make(session.now(), session.account.id, result);
  if (!code) throw new Refusal("wait", "too many reset codes");
  if (await sendMessage(session, to, `${text}: ${code}`)) return result;
  resetCodes.cancel(session.account.id, result, code);
  throw new Refusal("failed", "the reset code was not sent");
}

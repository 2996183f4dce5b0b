import { createHash } from "node:crypto";
import * as v from "valibot";
import { startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { toJson } from "../../model/json";
import { impactDegrees, impactTypes, rewardLevels } from "../../model/rewards";
import { rewardManagers } from "../../model/roles";
import { Employee, employeeOf, jobOf } from "../company/company";
import { sendNoticeTo } from "../company/messages";
import { sendSurely } from "../company/reports";
import { same } from "../company/words";
import { action, day, type Pair, Refusal, type Session, text } from "../runtime/action";
import { findDone, noteDone } from "../runtime/done";
import { approverOf, askFor } from "./approval";
import { type Category, categories, pricesOf } from "./offers";

const isWritten = v.check((text: string) => !!text.trim());

/** What rewards and thank-you notes have in common. */
const note = {
  /** The id that the phone gave to the form that was filled in. */
  Form: text,
  /** The colleague's employee number. */
  Pernr: text,
  Category: text,
  ProjectTitle: v.pipe(text, isWritten),
  // The form sets no limit.
  Content: v.pipe(v.string(), v.maxLength(100_000), isWritten),
};
const keyOf = <Key extends string>(captions: Record<Key, Pair>) => v.picklist(Object.keys(captions) as Key[]);

export const rewards = {
  /**
   * What the levels are worth, and who approves this manager's rewards. Without approver or prices, a manager can give
   * none.
   */
  viewModel: action(
    {},
    async (_, session) => {
      const prices = pricesOf.isConnected(session) ? await pricesOf(session) : undefined;
      const approver = approverOf(session.db, employeeOf(session));
      return {
        ButtonVisibility: !!approver && !!prices,
        HRFullName: approver?.FullName ?? "",
        BronzeRewardPrice: String(prices?.Bronze ?? ""),
        SilverRewardPrice: String(prices?.Silver ?? ""),
        GoldRewardPrice: String(prices?.Gold ?? ""),
      };
    },
    rewardManagers,
  ),

  categories: action(
    { Kind: v.picklist(["Reward", "Felicitation"]) },
    ({ Kind }): Category[] => categories[Kind],
    rewardManagers,
  ),

  /** Sends a reward to its approver; false when there is none. */
  sendReward: action(
    {
      ...note,
      ImpactType: keyOf(impactTypes),
      ImpactDegree: keyOf(impactDegrees),
      RewardLevel: keyOf(rewardLevels),
      DeliveryDate: day,
    },
    async (reward, session) => {
      const prices = await pricesOf(session);
      return once(session, reward, () => {
        const { db, now } = session;
        const receiver = colleague(session, reward.Pernr);
        const manager = employeeOf(session);
        const approver = approverOf(db, manager);
        // Where the manager is, it may still be yesterday.
        if (reward.DeliveryDate < startOf("day", now(), -1)) throw new Refusal("invalid", "a day that is over");
        if (!approver) return false;
        const [job, englishJob] = jobOf(receiver);
        askFor(db, receiver, {
          Requester: manager.id,
          Approver: approver.id,
          SentOn: now(),
          StartDate: reward.DeliveryDate,
          Amount: prices[reward.RewardLevel],
          Details: [
            [
              ["Ödül sahibi", "Goes to"],
              [`${receiver.FullName}, ${job}`, `${receiver.FullName}, ${englishJob}`],
            ],
            [["Ödül kategorisi", "Category"], same(offered("Reward", reward.Category))],
            [["Etki alanı", "Area of impact"], impactTypes[reward.ImpactType]],
            [["Etki derecesi", "Degree of impact"], impactDegrees[reward.ImpactDegree]],
            [["Ödül seviyesi", "Level"], rewardLevels[reward.RewardLevel]],
            [["Proje başlığı", "Project title"], same(reward.ProjectTitle)],
            [["Ödül mesajı", "Message"], same(reward.Content)],
          ],
        });
        return true;
      });
    },
    rewardManagers,
  ),

  /** Sends thanks to the app's inbox or, without an account there, by e-mail or SMS; false when neither is possible. */
  sendFelicitation: action(
    note,
    (thanks, session) =>
      once(session, thanks, () => {
        const { Employee_Account, Email, Phone } = colleague(session, thanks.Pernr);
        const { FullName } = employeeOf(session);
        const [TitleTr, TitleEng] = [`${FullName} size teşekkür etti`, `${FullName} thanks you`];
        const Text = `${offered("Felicitation", thanks.Category)}: ${thanks.ProjectTitle}\n\n${thanks.Content}`;
        const address = Email || Phone;
        if (Employee_Account)
          sendNoticeTo(session, Employee_Account, { TitleTr, TitleEng, TextTr: Text, TextEng: Text });
        else if (address) sendSurely(session, address, `${TitleTr}\n\n${Text}`);
        return !!(Employee_Account || address);
      }),
    rewardManagers,
  ),
};

/** Acts once for each form: what a phone sends again unchanged, because the answer got lost, is done already. */
function once(session: Session, sent: { Form: string }, act: () => boolean): boolean {
  const key = createHash("sha256").update(toJson(sent)).digest("hex");
  return session.db.transaction(() => {
    if (findDone(session, key)) return true;
    const isDone = act();
    if (isDone) noteDone(session, key);
    return isDone;
  });
}

function colleague(session: Session, EmployeeNumber: string): Row<Employee> {
  const person = session.db.first(Employee, { EmployeeNumber });
  if (!person || person.Employee_Account === session.account.id) throw new Refusal("invalid", "no colleague");
  return person;
}

function offered(kind: keyof typeof categories, name: string): string {
  if (!categories[kind].some(({ Name }) => Name === name)) throw new Refusal("invalid", "no such category");
  return name;
}

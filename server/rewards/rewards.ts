import * as v from "valibot";
import { amountText } from "../../model/amountText";
import { inAYear, startOf } from "../../model/dates";
import { Entity, one, type Row, stored } from "../../model/entity";
import { impactDegrees, impactTypes, rewardLevels } from "../../model/rewards";
import { rewardManagers } from "../../model/roles";
import { Employee, employeeOf, jobOf, personWith } from "../company/company";
import { keepForm, sendOnce } from "../company/forms";
import { orNothing } from "../company/fromCompany";
import { same } from "../company/words";
import { action, day, longText, type Pair, Refusal, type Session, text } from "../runtime/action";
import { approverOf, askFor, InstantReward } from "./approval";
import { canGet, sendNote } from "./notes";
import { categories, pricesOf } from "./offers";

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
  Content: v.pipe(longText, isWritten),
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
      const prices = pricesOf.isConnected(session)
        ? await orNothing(session, "prices of rewards", pricesOf(session))
        : undefined;
      const textOf = (price = 0) => amountText(price, session.language, "");
      const approver = approverOf(session.db, employeeOf(session));
      return {
        ButtonVisibility: !!approver && !!prices,
        HRFullName: approver?.FullName ?? "",
        BronzeRewardPrice: textOf(prices?.Bronze),
        SilverRewardPrice: textOf(prices?.Silver),
        GoldRewardPrice: textOf(prices?.Gold),
      };
    },
    rewardManagers,
  ),

  categories: action(
    { Kind: v.picklist(["Reward", "Felicitation"]) },
    ({ Kind }, { say }) => categories[Kind].map(({ Name, Base64 }) => ({ Name: say(Name), Base64 })),
    rewardManagers,
  ),

  /**
   * Sends a reward to its approver; false when there is none, or when nothing can be sent to the receiver. A message says
   * that the form had come before, and what has become of it.
   */
  sendReward: action(
    {
      ...note,
      ImpactType: keyOf(impactTypes),
      ImpactDegree: keyOf(impactDegrees),
      RewardLevel: keyOf(rewardLevels),
      DeliveryDate: day,
    },
    async ({ Form, ...reward }, session): Promise<boolean | { Message: string }> => {
      const prices = await pricesOf(session);
      return session.db.transaction(() => {
        const { db, now } = session;
        const receiver = colleague(session, reward.Pernr);
        const manager = employeeOf(session);
        const approver = approverOf(db, manager);
        // Where the manager is, it may still be yesterday, or tomorrow already.
        if (reward.DeliveryDate < startOf("day", now(), -1)) throw new Refusal("invalid", "a day that is over");
        if (reward.DeliveryDate > inAYear(startOf("day", now(), 1))) throw new Refusal("invalid", "a mistyped year");
        const [job, englishJob] = jobOf(receiver);
        const refusal = sendOnce(session, Form, reward, InstantReward, () => {
          if (!approver || !canGet(receiver)) return noWay;
          if (approver.id === receiver.id) return ownApproval;
          return askFor(db, wordsOf("Reward", reward), {
            For: receiver.id,
            Requester: manager.id,
            Approver: approver.id,
            SentOn: now(),
            StartDate: reward.DeliveryDate,
            Amount: prices[reward.RewardLevel],
            Details: [
              [
                ["Ödül sahibi", "Reward owner"],
                [`${receiver.FullName}, ${job}`, `${receiver.FullName}, ${englishJob}`],
              ],
              [["Ödül kategorisi", "Category"], categoryNamed("Reward", reward.Category)],
              [["Etki alanı", "Area of impact"], impactTypes[reward.ImpactType]],
              [["Etki derecesi", "Degree of impact"], impactDegrees[reward.ImpactDegree]],
              [["Ödül seviyesi", "Level"], rewardLevels[reward.RewardLevel]],
              [["Proje başlığı", "Project title"], same(reward.ProjectTitle)],
              [["Ödül mesajı", "Message"], same(reward.Content)],
            ],
          });
        });
        if (refusal === noWay) return false;
        return refusal ? { Message: session.say(refusal) } : true;
      });
    },
    rewardManagers,
  ),

  /** Sends thanks; false when there is no way to the colleague. */
  sendFelicitation: action(
    note,
    (thanks, session) => {
      const receiver = colleague(session, thanks.Pernr);
      if (!canGet(receiver)) return false;
      const { id: Manager, FullName } = employeeOf(session);
      const Words = wordsOf("Felicitation", thanks);
      const title: Pair = [`${FullName} size teşekkür etti`, `${FullName} thanked you`];
      if (keepForm(session, Felicitation, thanks.Form, { Manager }, { Receiver: receiver.id, Words }))
        sendNote(session, receiver, title, Words, thanks.Form);
      return true;
    },
    rewardManagers,
  ),
};

const ownApproval: Pair = [
  "Seçtiğiniz kişi ödüllerinizi onaylayan İnsan Kaynakları iş ortağınızdır. Kimse kendi ödülünü onaylayamaz, bu yüzden ödül gönderilmedi.",
  "The person you have chosen is the HR business partner who approves your rewards. No one can approve their own reward, so it was not sent.",
];

/** The phone has its own words for it. */
const noWay = same("");

/** Thanks that were sent. */
export class Felicitation extends Entity {
  static stored = stored<Felicitation>("Kalto_GrivoInstantReward.Felicitation", "server");
  Manager = one(() => Employee);
  Receiver = one(() => Employee);
  Words = "";
}

function colleague(session: Session, number: string): Row<Employee> {
  const person = personWith(session.db, number);
  if (!person || person.Employee_Account === session.account.id) throw new Refusal("invalid", "no colleague");
  return person;
}

/** A category by its name in the language of whoever has chosen it. */
function categoryNamed(kind: keyof typeof categories, name: string): Pair {
  const category = categories[kind].find(({ Name }) => Name.includes(name));
  if (!category) throw new Refusal("invalid", "no such category");
  return category.Name;
}

/** What the colleague reads. */
function wordsOf(
  kind: keyof typeof categories,
  { Category, ProjectTitle, Content }: Record<"Category" | "ProjectTitle" | "Content", string>,
): string {
  categoryNamed(kind, Category);
  return `${Category}: ${ProjectTitle}\n\n${Content}`;
}

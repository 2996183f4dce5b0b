/*
 * Runs the reward and felicitation forms from opening to sending. The pages share one view object,
 * and a Kind is added to attribute and page names to pick the form that is meant. Choices are
 * written to the view first; checkNote then tests them and opens a confirmation, which calls
 * sendNote. The table of needed attributes decides what is checked, what counts as begun and what
 * is emptied after sending.
 */
import { inAYear, startOf } from "../../model/dates";
import type { Employee } from "../../model/people";
import type { ImpactDegree, ImpactType, RewardLevel } from "../../model/rewards";
import { Statistics_Module } from "../../model/startup";
import { currentProfile } from "../patterns/current";
import { sendOnce } from "../patterns/sendOnce";
import { DS_Facebook_Result, FacebookViewModel, fewestLetters } from "../patterns/threeLetters";
import { Told } from "../runtime/flow";
import { formatDay } from "../runtime/format";
import { warn, withProgress } from "../runtime/messages";
import { change, commit, create } from "../runtime/objects";
import { type Answer, server } from "../runtime/server";
import { leavePages, open } from "../runtime/stack";
import { invalid, valid } from "../runtime/validation";
import { type Category, GrivoInstantRewardViewModel, type Kind } from "./views";

/** Opens new forms in place of older ones. The count of this launch goes to the server with the next feature's. */
export async function NAV_GrivoInstantRewardOverview(): Promise<void> {
  await commit(create(Statistics_Module, { Module: "Grivo Anlık Ödüllendirme", LoginDate: new Date() }));
  const answer = await withProgress("", "loads", () => server.rewards.viewModel());
  // The class declares both searches as undefined behind a cast, so they have to be created here
  // before a page or sendNote reads them. They are spread last and win over a field of the same
  // name in the answer.
  const searches = { SearchReward: create(FacebookViewModel), SearchFelicitation: create(FacebookViewModel) };
  const view = create(GrivoInstantRewardViewModel, { ...answer, ...searches });
  await open(
    "Kalto_GrivoInstantReward.GrivoInstantReward_OverviewMobile",
    { GrivoInstantRewardViewModel: view },
    { close: "Kalto_GrivoInstantReward" },
  );
}

/** `DS_GrivoInstantRewardUserList…`: the user's colleagues with such a name. */
export async function findColleagues(search: FacebookViewModel): Promise<readonly Employee[] | undefined> {
  // Undefined means that no search was made, which differs from an empty list, where nobody
  // matched. Spaces around the text do not count towards the fewest letters.
  if (search.Search.trim().length < fewestLetters) return undefined;
  const found = await DS_Facebook_Result(search);
  // Takes the user out of the result, so that nobody picks themselves. Without a current profile
  // the comparison is with undefined, and everybody found stays in the list.
  return found?.filter(({ Pernr }) => Pernr !== currentProfile()?.EmployeeNumber);
}

/** `DS_GrivoInstantRewardTypeList…` */
export const listCategories = (Kind: Kind) => server.rewards.categories({ Kind });

/** `OCH_GrivoInstantRewardSelectedUser…` */
export const choosePerson = (person: Employee, kind: Kind, view: GrivoInstantRewardViewModel) =>
  choose(view, `GrivoInstantRewardUser${kind}`, person);

/** `OCH_GrivoInstantRewardType…` */
export const chooseCategory = (category: Category, kind: Kind, view: GrivoInstantRewardViewModel) =>
  choose(view, `GrivoInstantRewardMobile${kind}`, category);

/**
 * The computed key keeps the compiler from checking that the value suits the attribute. The
 * callers have to pair them: an Employee with a User attribute, a Category with a Mobile one.
 */
function choose(view: GrivoInstantRewardViewModel, at: Attribute, value: Employee | Category): Promise<void> {
  change(view, { [at]: value });
  valid(view, at);
  return leavePages();
}

/** What the nine tiles choose, by the attribute that holds it. */
export interface Judgement {
  ImpactType: ImpactType;
  ImpactDegree: ImpactDegree;
  RewardLevel: RewardLevel;
}

/** The flows `OCH_GrivoInstantRewardImpact…`: type and degree of the impact suggest a level; users can tap another. */
export function judge<At extends keyof Judgement>(view: GrivoInstantRewardViewModel, at: At, key: Judgement[At]): void {
  change(view, { [at]: key });
  valid(view, at);
  // Read after the change above, so the pair already includes the choice just made.
  const { ImpactType, ImpactDegree } = view;
  // A tap on a level stops here, or the table would overwrite the user's own choice at once. That
  // choice lasts only until type or degree is tapped again: Region with High suggests Silver, the
  // user takes Gold, and a later tap on Low sets Bronze.
  if (at === "RewardLevel" || !ImpactType || !ImpactDegree) return;
  view.RewardLevel = levels[ImpactType][ImpactDegree];
  valid(view, "RewardLevel");
}

/**
 * The nested Record makes the compiler demand a level for each pair of type and degree, so the
 * lookup in judge cannot come out empty. Global with Medium, for example, gives Silver.
 */
const levels: Record<ImpactType, Record<ImpactDegree, RewardLevel>> = {
  Department: { Low: "Bronze", Medium: "Bronze", High: "Silver" },
  Region: { Low: "Bronze", Medium: "Silver", High: "Silver" },
  Global: { Low: "Silver", Medium: "Silver", High: "Gold" },
};

type Attribute = Exclude<keyof GrivoInstantRewardViewModel, "id">;

/**
 * An attribute added here is required by checkNote, makes isBegun true once filled, and is reset
 * by empty. The search texts, the prices and the name of the approver are left out, so they have
 * no part in any of this.
 */
const needed: Record<Kind, readonly Attribute[]> = {
  Reward: [
    ...neededForBoth("Reward"),
    ...(["ImpactType", "ImpactDegree", "RewardLevel", "DeliveryDateReward"] as const),
  ],
  Felicitation: neededForBoth("Felicitation"),
};

function neededForBoth(kind: Kind): Attribute[] {
  // For Reward the first name becomes GrivoInstantRewardUserReward. The return type checks the
  // built names against the view, so renaming a field there for one kind only fails to compile
  // here.
  return [`GrivoInstantRewardUser${kind}`, `GrivoInstantRewardMobile${kind}`, `ProjectTitle${kind}`, `Content${kind}`];
}

/** `VAL_GrivoInstantRewardSend…`: asks for confirmation once nothing is missing; a wrong date is reported first. */
export async function checkNote(view: GrivoInstantRewardViewModel, kind: Kind): Promise<void> {
  // Marks of an earlier attempt go first, or a field filled in since then would still look wrong.
  valid(view);
  const { DeliveryDateReward: day } = view;
  // Worked out before the date checks, so that empty fields are marked even when a date message
  // ends the function early.
  const missing = needed[kind].filter((at) => !isGiven(view, at));
  // An empty message marks the field without saying more.
  for (const at of missing) invalid(view, at, "");
  // The negation catches a missing day as well as a past one. The limit is the start of today, so
  // today itself is accepted, even when the chosen value is midnight and it is already afternoon.
  if (kind === "Reward" && !(day && day >= startOf("day", new Date())))
    return invalid(view, "DeliveryDateReward", [
      "Tarih boş veya geçmiş bir tarih olamaz.",
      "Date in the past cannot be selected or cannot be empty.",
    ]);
  // A day exactly on the limit still passes. The test for a day satisfies the compiler, which
  // cannot tell that the check above has already returned without one.
  if (kind === "Reward" && day && day > inAYear(new Date()))
    return invalid(view, "DeliveryDateReward", [
      "Tarih en fazla bir yıl sonrası olabilir.",
      "The date can be at most one year from now.",
    ]);
  if (missing.length) return open("Kalto_GrivoInstantReward.GrivoInstantReward_Error_Page");
  await open(`Kalto_GrivoInstantReward.GrivoInstantReward_Confirmation${kind}`, { GrivoInstantRewardViewModel: view });
}

/** `ACT_GrivoInstantRewardSend…`: sends the form and closes it, so that nobody goes back and sends it twice. */
export async function sendNote(view: GrivoInstantRewardViewModel, kind: Kind): Promise<void> {
  // Kind selects the server call, the result page and the wording for a failure together, so these
  // cannot get mixed up between the two forms.
  const { send, result, failure } = sending[kind];
  // One view holds both forms, and each has its own search.
  const form = view[`Search${kind}`];
  const answer = await withProgress("", "sends", () => sendOnce(form, (Form) => send(view, Form)));
  // Three outcomes are told apart: nothing gives the general failure text, an object carries the
  // server's own message and is shown as a warning, and true means sent. Both throws come before
  // the form is emptied, so the user's input is kept for another try.
  if (!answer) throw new Told(failure);
  if (answer !== true) throw new Told(answer.Message, warn);
  // Has to come before isBegun is asked, or the form just sent would itself count as begun. If a
  // reward is sent while the felicitation has a title, isBegun is true and only the confirmation
  // is closed; if both are blank, the view is given to close.
  empty(view, kind);
  // The other form of the same view may be half written.
  const close = isBegun(view) ? (`Kalto_GrivoInstantReward.GrivoInstantReward_Confirmation${kind}` as const) : view;
  await open(`Kalto_GrivoInstantReward.GrivoInstantReward_${result}`, {}, { close, over: view });
}

/** Whether one of the two forms holds something. */
export const isBegun = (view: GrivoInstantRewardViewModel) =>
  Object.values(needed).some((attributes) => attributes.some((at) => isGiven(view, at)));

/**
 * Undefined and text made of spaces count as not given. A chosen colleague or category is an
 * object, which turns into text that is not empty, and so counts as given.
 */
const isGiven = (view: GrivoInstantRewardViewModel, at: Attribute) => !!String(view[at] ?? "").trim();

/** Empties a form, and turns to the other one. */
function empty(view: GrivoInstantRewardViewModel, kind: Kind): void {
  // A new view supplies the starting values, so the defaults are kept in the class alone and need
  // no copy here.
  const blank = create(GrivoInstantRewardViewModel);
  const ShownTab = kind === "Reward" ? 1 : 0;
  change(view, { ...Object.fromEntries(needed[kind].map((at) => [at, blank[at]])), ShownTab });
}

/**
 * The constant assertion keeps each result as a literal, which lets the compiler check the page
 * name that sendNote builds from it.
 */
const sending = {
  Reward: {
    send: (view: GrivoInstantRewardViewModel, Form: string): Promise<Answer<"rewards", "sendReward">> => {
      const { ImpactType, ImpactDegree, RewardLevel, DeliveryDateReward } = view;
      // The three fields are optional in the view, and this narrows them for the server call. A
      // user is normally stopped earlier, since checkNote opens the error page while one of them
      // is missing.
      if (!ImpactType || !ImpactDegree || !RewardLevel) throw new Error("The reward is not complete");
      const judgement = { ImpactType, ImpactDegree, RewardLevel };
      const reward = { Form, ...noteOf(view, "Reward"), ...judgement, DeliveryDate: formatDay(DeliveryDateReward) };
      return server.rewards.sendReward(reward);
    },
    result: "ResultReward",
    failure: [
      "Anlık ödül gönderilirken bir hata meydana geldi, lütfen tekrar deneyiniz.",
      "An error has occurred while sending the instant reward, please try again.",
    ],
  },
  Felicitation: {
    send: (view: GrivoInstantRewardViewModel, Form: string) =>
      server.rewards.sendFelicitation({ Form, ...noteOf(view, "Felicitation") }),
    result: "ResultFelicatation",
    failure: [
      "Tebrik gönderilirken bir hata meydana geldi, lütfen tekrar deneyiniz.",
      "An error has occurred while sending the felicitation, please try again.",
    ],
  },
} as const;

/**
 * Only the personnel key and the category's name are sent, not the chosen objects. Title and
 * content go as typed, because isGiven trims just for its test.
 */
const noteOf = (view: GrivoInstantRewardViewModel, kind: Kind) => ({
  Pernr: view[`GrivoInstantRewardUser${kind}`]?.Pernr ?? "",
  Category: view[`GrivoInstantRewardMobile${kind}`]?.Name ?? "",
  ProjectTitle: view[`ProjectTitle${kind}`],
  Content: view[`Content${kind}`],
});

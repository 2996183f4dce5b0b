import type { TaskOutcome, TaskSystem } from "../../../model/tasks";
import type { Pair } from "../../runtime/action";

/** One of the task systems: what people ask for there, and how one decides. */
export interface System {
  kinds: Readonly<Record<string, KindOfRequest>>;
  /** Whether the demo shows a page of its own there for each request. */
  hasDemoPages?: boolean;
}

export interface KindOfRequest {
  title: Pair;
  /** What is asked for, in words: "3 days". */
  amount: (count: number) => Pair;
  amountLabel: Pair;
  /** Names the request's `StartDate`: "Due on", "First day of leave". */
  startLabel: Pair;
  /**
   * For the demo's requests: why people ask for it, how much, and why one was rejected. Every manager finds one open
   * request for each amount.
   */
  demo?: { reason: Pair; amounts: readonly number[]; rejection: Pair };
  /** The outside company that the request is about. */
  firm?: (request: Request) => string;
  /** Formatted texts with their headings. */
  texts?: readonly { title: Pair; html: Pair }[];
  table?: (request: Request) => Table;
  documents?: readonly Pair[];
  /** Documents that are only listed: they exist on paper and can't be opened. */
  papers?: readonly Pair[];
  /** How the decision is signed; requests signed alike can be decided together. */
  signature?: "Pades" | "Cades";
  /** The ways to decide, by their ids. */
  actions: Readonly<Record<string, Action>>;
  /** Why the system refuses an approval, if it does. */
  refusal?: (request: Request) => Pair | undefined;
}

interface Request {
  Amount: number;
  StartDate?: Date;
}

export interface Table {
  title: Pair;
  columns: readonly Pair[];
  rows?: readonly (readonly Pair[])[];
}

export type End = NonNullable<TaskOutcome["End"]>;
type Outcome = Exclude<End, "withdraw">;

export interface Action {
  text: Pair;
  colour: string;
  /** Left out where a choice in its form decides. */
  outcome?: Outcome;
  /** The inputs of its form by their keys. */
  asks?: Readonly<Record<string, Asked>>;
}

export interface Asked {
  /** As the system names it: "String", "DropDown", "CheckBox", or "SearchUserIn…" for a person. */
  type: string;
  label: Pair;
  /** Whether it must be filled in: always, or for one of the outcomes. */
  needed?: boolean | Outcome;
  choices?: readonly { text: Pair; outcome?: Outcome }[];
}

export type Systems = Readonly<Record<TaskSystem, System>>;

/** The two buttons that most requests have; a rejection says why. */
export const approveOrReject = (
  asks?: Action["asks"],
  [approve, reject]: readonly [string, string] = ["approve", "reject"],
): KindOfRequest["actions"] => ({
  [approve]: { text: ["Onayla", "Approve"], colour: "#3CB33D", outcome: "approve", asks },
  [reject]: { text: ["Reddet", "Reject"], colour: "#EB1B2E", outcome: "reject", asks: { comment: rejectionReason } },
});

/** One button whose form asks for the decision, in the system's own words; a rejection needs a comment. */
export const decide = (
  { approve, reject, comment }: Record<Outcome | "comment", Pair>,
  asks: Action["asks"],
): KindOfRequest["actions"] => ({
  decide: {
    text: ["Karar ver", "Decide"],
    colour: "#3F5FA4",
    asks: {
      decision: {
        type: "DropDown",
        label: ["Karar", "Decision"],
        needed: true,
        choices: [
          { text: approve, outcome: "approve" },
          { text: reject, outcome: "reject" },
        ],
      },
      comment: { type: "String", label: comment, needed: "reject" },
      ...asks,
    },
  },
});

export const rejectionReason: Asked = { type: "String", label: ["Ret nedeni", "Reason"], needed: true };
export const note: Asked = { type: "String", label: ["Açıklama", "Comment"] };

import { date, Entity } from "../../model/entity";
import type { Employee } from "../../model/people";
import type { ImpactDegree, ImpactType, RewardLevel } from "../../model/rewards";
import type { FacebookViewModel } from "../patterns/threeLetters";
import type { Answer } from "../runtime/server";

export type Category = Answer<"rewards", "categories">[number];

/** One visit: the reward and the thank-you note that are being written. */
export class GrivoInstantRewardViewModel extends Entity {
  ShownTab = 0;
  /** Whether somebody approves the rewards of this manager, and who. */
  ButtonVisibility = false;
  HRFullName = "";
  BronzeRewardPrice = "";
  SilverRewardPrice = "";
  GoldRewardPrice = "";

  SearchReward = undefined as unknown as FacebookViewModel;
  GrivoInstantRewardUserReward?: Employee = undefined;
  GrivoInstantRewardMobileReward?: Category = undefined;
  ProjectTitleReward = "";
  ContentReward = "";
  DeliveryDateReward = date();
  ImpactType?: ImpactType = undefined;
  ImpactDegree?: ImpactDegree = undefined;
  RewardLevel?: RewardLevel = undefined;

  SearchFelicitation = undefined as unknown as FacebookViewModel;
  GrivoInstantRewardUserFelicitation?: Employee = undefined;
  GrivoInstantRewardMobileFelicitation?: Category = undefined;
  ProjectTitleFelicitation = "";
  ContentFelicitation = "";
}

/** What a colleague can get; names of attributes, pages and flows end in it. */
export type Kind = "Reward" | "Felicitation";

import { Profile } from "../../model/account";
import { Entity, one } from "../../model/entity";
import { currentProfile } from "../patterns/current";
import { start } from "../patterns/starts";
import { commit, create } from "../runtime/objects";
import { server } from "../runtime/server";

/** The question about next week's shifts over the landing page. */
export class ShiftPopupViewModel extends Entity {
  /** Whether it is to be shown. */
  PopupOff = false;
  ShiftPopupViewModel_Profile = one(() => Profile);
}

export const DS_ShiftPopupViewModel = async (): Promise<ShiftPopupViewModel> =>
  create(ShiftPopupViewModel, {
    PopupOff: await server.home.isShiftPopupActive(),
    ShiftPopupViewModel_Profile: currentProfile(),
  });

export async function ACT_ShiftPopupNoButton(view: ShiftPopupViewModel): Promise<void> {
  view.PopupOff = false;
  await commit(view);
  await server.home.shiftPopupAnswered();
}

export async function ACT_ShiftPopupYesButton(view: ShiftPopupViewModel): Promise<void> {
  await ACT_ShiftPopupNoButton(view);
  await start("NAV_FendroShiftPlan");
}

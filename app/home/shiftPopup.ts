import { Profile } from "../../model/account";
import { Entity, one } from "../../model/entity";
import { currentProfile } from "../patterns/current";
import { start } from "../patterns/starts";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";

/** The question about next week's shifts over the landing page. */
class ShiftPopupViewModel extends Entity {
  /** Despite its name: whether the question is shown. */
  PopupOff = false;
  ShiftPopupViewModel_Profile = one(() => Profile);
}

export const DS_ShiftPopupViewModel = async (): Promise<ShiftPopupViewModel> =>
  create(ShiftPopupViewModel, {
    PopupOff: await server.weeklyShifts.isPopupActive(),
    ShiftPopupViewModel_Profile: currentProfile(),
  });

/** The user declines for now; the server has the question shown again later. */
export async function ACT_ShiftPopupNoButton(view: ShiftPopupViewModel): Promise<void> {
  view.PopupOff = false;
  await server.weeklyShifts.popupDeclined();
}

export async function ACT_ShiftPopupYesButton(view: ShiftPopupViewModel): Promise<void> {
  view.PopupOff = false;
  await server.weeklyShifts.popupAccepted();
  await start("NAV_FendroShiftPlan");
}

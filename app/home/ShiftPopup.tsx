import { useEffect } from "preact/hooks";
import { Profile } from "../../model/account";
import { Entity, one } from "../../model/entity";
import { currentProfile } from "../patterns/current";
import { canStart, start } from "../patterns/starts";
import { DataView } from "../runtime/DataView";
import { create, refresh } from "../runtime/objects";
import { onBack } from "../runtime/reach";
import { server } from "../runtime/server";
import { Button } from "../widgets/Button";
import { ModalBox } from "../widgets/ModalBox";
import { Text } from "../widgets/Text";

/** Asks workers of the group company about the shifts of the coming week. */
export function ShiftPopup() {
  useEffect(() => onBack(() => refresh(ShiftPopupViewModel)), []);
  if (!canStart("NAV_FendroShiftPlan")) return null;
  return (
    <DataView source={DS_ShiftPopupViewModel} of={ShiftPopupViewModel}>
      {(view) =>
        view.PopupOff && (
          <ModalBox class="shiftPlanPopup">
            <Text class="shiftHeader" text={["Haftalık vardiya planınız hazır", "Your weekly shift plan is ready"]} />
            <Text
              class="shiftText"
              text={["Planı şimdi görüp onaylamak ister misiniz?", "Would you like to see and confirm it now?"]}
            />
            <Button class="shiftYesButton" caption={["Evet", "Yes"]} onTap={() => ACT_ShiftPopupYesButton(view)} />
            <Button class="shiftNoButton" caption={["Hayır", "No"]} onTap={() => ACT_ShiftPopupNoButton(view)} />
          </ModalBox>
        )
      }
    </DataView>
  );
}

class ShiftPopupViewModel extends Entity {
  /** Despite its name: whether the question is shown. */
  PopupOff = false;
  ShiftPopupViewModel_Profile = one(() => Profile);
}

/** Nobody waits for the question, so it keeps quiet when the server can't be asked. It comes when the server is back. */
const DS_ShiftPopupViewModel = async (): Promise<ShiftPopupViewModel> =>
  create(ShiftPopupViewModel, {
    PopupOff: !!(await server.weeklyShifts.isPopupActive().catch(console.warn)),
    ShiftPopupViewModel_Profile: currentProfile(),
  });

/** The user declines for now; the server has the question shown again later. */
async function ACT_ShiftPopupNoButton(view: ShiftPopupViewModel): Promise<void> {
  view.PopupOff = false;
  await server.weeklyShifts.popupDeclined();
  // An earlier answer may have brought it back.
  refresh(ShiftPopupViewModel);
}

async function ACT_ShiftPopupYesButton(view: ShiftPopupViewModel): Promise<void> {
  view.PopupOff = false;
  await server.weeklyShifts.popupAccepted();
  await start("NAV_FendroShiftPlan");
}

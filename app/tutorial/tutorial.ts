import { Profile } from "../../model/account";
import { Entity, one } from "../../model/entity";
import { currentLanguage, currentProfile } from "../patterns/current";
import { commit, create, first } from "../runtime/objects";
import { closePages, open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";

class TutorialViewModel extends Entity {
  /** Whether finishing or skipping closes the page on top. */
  ClosePageOnDone = false;
  TutorialViewModel_Profile = one(() => Profile);
}

/** Asked by the landing page each time it opens: shows the tutorial while the profile says that it is due. */
export async function DS_TutorialViewModel(): Promise<TutorialViewModel> {
  const profile = first(Profile, { ShowTutorial: true });
  if (profile) await showTutorial();
  return create(TutorialViewModel, { TutorialViewModel_Profile: profile });
}

const showTutorial = () => (currentLanguage() === "en_US" ? ACT_ShowTutorial_Eng() : ACT_ShowTutorial());
const ACT_ShowTutorial = () => open("Kalto_Mobile.Tutorial_View");
const ACT_ShowTutorial_Eng = () => open("Kalto_Mobile.Tutorial_View_Eng");

export const DS_Profile_TutorialViewModel = () =>
  create(TutorialViewModel, { ClosePageOnDone: true, TutorialViewModel_Profile: currentProfile() });

/** Done and skip end the tutorial for good; on a second tap there is nothing left to end. */
export async function ACT_Tutorial_Done(view: TutorialViewModel): Promise<void> {
  if (ending.has(view)) return;
  ending.add(view);
  try {
    const profile = view.TutorialViewModel_Profile;
    if (profile) {
      profile.ShowTutorial = false;
      await commit(profile);
      await synchronise([profile]);
    }
    if (view.ClosePageOnDone) closePages(["Kalto_Mobile.Tutorial_View", "Kalto_Mobile.Tutorial_View_Eng"]);
  } catch (error) {
    // The page is still open: another tap tries again.
    ending.delete(view);
    throw error;
  }
}
export const ACT_Tutorial_Skip = ACT_Tutorial_Done;

/** Plays the tutorial again, from the profile page. It is not due by that: whoever leaves it half-way has seen it. */
export const ACT_RestartTutorial = showTutorial;

const ending = new WeakSet<TutorialViewModel>();

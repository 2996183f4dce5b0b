import { signal } from "@preact/signals";
import { Profile } from "../../model/account";
import { WorkHoliday } from "../../model/holiday";
import { AnnouncementCacheMobile, CampaignCacheMobile } from "../../model/news";
import { SurveyCheck } from "../../model/surveys";
import { currentAccount } from "../patterns/current";
import { timed } from "../patterns/timed";
import { first, refresh } from "../runtime/objects";
import { keepSending, sendLeftBehind } from "../runtime/sync";
import { TaskHelper } from "../tasks/core/badge";
import { followPushes } from "./push";
import { TopBarView } from "./topBar";
import { OTE_RefreshNotifications } from "./unread";

export async function OL_LandingPage(): Promise<void> {
  followPushes();
  keepSending();
  // Not awaited: the user may take their time to allow notifications.
  void registerForPushes();
  await TIM_HomeNative();
}

/** Few starts show the tutorial, so its code comes with those. */
export const showDueTutorial = async () =>
  first(Profile, { ShowTutorial: true }) && (await import("../tutorial/tutorial")).DS_TutorialViewModel();

/** Brings the page up to date when it opens, and for somebody who comes back to an app that was left open. */
export async function TIM_HomeNative(): Promise<void> {
  // What could not be sent goes now: the user was told that it is sent later.
  void sendLeftBehind().catch(console.warn);
  if (Date.now() - broughtAt < 5 * 60 * 1000) return;
  const isFirst = newsAreDue.value;
  broughtAt = Date.now();
  // What these say depends on the hour or the day, or is too old by now.
  const old = [TopBarView, AnnouncementCacheMobile, CampaignCacheMobile, WorkHoliday, SurveyCheck, TaskHelper];
  if (!isFirst) for (const type of old) refresh(type);
  try {
    const { DS_Announcements, DS_Campaigns } = await import("../news/newsCache");
    const news = [timed("Announcement", DS_Announcements), timed("Campaign", DS_Campaigns)];
    await Promise.all([...news, !isFirst && OTE_RefreshNotifications()]);
  } catch (error) {
    // What the phone has is still worth reading. The rest comes when the server is back.
    console.warn(error);
    broughtAt = 0;
  }
  newsAreDue.value = false;
}

/** Until this phone has asked for the news once: a new one has none to show yet. */
export const newsAreDue = signal(true);

/** When the page was last brought up to date. */
let broughtAt = 0;

async function registerForPushes() {
  try {
    const { OnPageLoad_RegisterPushNotifications } = await import("./registerPush");
    await OnPageLoad_RegisterPushNotifications();
  } catch (error) {
    const user = currentAccount()?.Name ?? "";
    console.error(error, `Error synchronizing device registration on landing page for user: ${user}`);
  }
}

/**
 * Every setting with its default. The environment overrides one under its name with "_" for "."
 * (`Kalto_Web_DeviceRegistrationCheck=true`).
 */
export const defaults = {
  /** Whether a second phone needs a code before it may use the account. */
  "Kalto_Web.DeviceRegistrationCheck": false,
  /** Whether the sign-in page offers name and password, for testers. */
  "Kalto_Web.ShowLocalLogin": false,
  /** After so many seconds the task badge asks the task sources again. */
  "Kalto_Web.RefreshIntervalTaskBadgeCount": 300,
  "Kalto_Web.ShowQuendorInTaskManagement": true,
  /** Whether tasks that are signed can be ticked and decided together. */
  "Kalto_VarnelServices.TolvikMultiSelect": true,
  /** An employee number: forms of this person's Marven tasks hide and tick all check boxes. Nobody should need it. */
  "Kalto_Web.MarvenCheckboxPresetPernr": "",
  /** Whether task pages offer the systems' own error texts. */
  "Kalto_Web.ShowDetailErrorMessage": true,
  /** Pages for testers, in the settings of every user. */
  "Kalto_Mobile.EnableTypographyPage": false,
  "Kalto_Mobile.EnableConnectionStatsPage": false,
  /** Up to and with this day of a month, the payslips of the month before are not published yet. */
  "Kalto_Mobile.PayslipPublishingDay": 5,
  /** Whether the cafeteria's camera can be watched, and between which hours of a day. */
  "Kalto_Meal.DiningHallCameraEnabled": false,
  "Kalto_Meal.DiningHallCameraViewBeginHour": 11,
  "Kalto_Meal.DiningHallCameraViewEndHour": 14,
  /** How many days ahead workers see their shifts. */
  "Kalto_Web.ShiftPlanDaysToRetrieve": 14,
  /** The earlier iOS build that can't be updated in place. */
  ObsoleteIosBundle: "com.example.kalto.legacy",
  AndroidStoreAddress: "https://play.google.com/store/apps/details?id=com.example.kalto",
  IosStoreAddress: "https://apps.apple.com/app/id0000000000",
  /** With this key phones register for push messages (VAPID, base64url). Without one the server makes its own pair. */
  PushPublicKey: "",
  /** The portal of the group's academy, and the login page of the learning platform. Without one, the app offers none. */
  AcademyPortal: "",
  LearningPlatform: "",
  /** The site on which staff book the transfers of Brenvo, such as https://transfer.example. Without one, the app offers none. */
  TransferSite: "",
  /**
   * The address of a provider's maps with its key, such as https://maps.example/{z}/{x}/{y}.png?key=…, and the line
   * that the provider wants to be named by. Without one, the app draws coasts and towns.
   */
  MapTiles: "",
  MapTilesCredit: "",
  /** Where each of the outside apps is found in the phones' stores. Without an address for its store, a phone offers none. */
  "Workplace.Android": "",
  "Workplace.iOS": "",
  "PowerBI.Android": "",
  "PowerBI.iOS": "",
  "Wokr.Android": "",
  "Wokr.iOS": "",
  "Instases.Android": "",
  "Instases.iOS": "",
};

export type Settings = typeof defaults;

/** Settings that never reach a phone, with their defaults; the environment overrides them like the others. */
export const serverDefaults = {
  /** After so many days a phone must sign in again. */
  SessionDays: 30,
  /** The number of the app's package, as the profile page shows it. */
  PackageNo: "1.0.0.0",
  /** A newer release to tell of: "Minor" tells once, "Major" holds every app older than the announced version. */
  AnnouncedLevel: "",
  AnnouncedVersion: "",
  /** What is new in it; HTML. */
  ReleaseNotesTr: "",
  ReleaseNotesEn: "",
};

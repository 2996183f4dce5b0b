/** Settings that never reach a phone, with their defaults; the environment overrides them like the others. */
export const serverDefaults = {
  /** After so many days a phone must sign in again. */
  SessionDays: 30,
};

/** The brand colour that this phone remembers; the theme takes a new one at the next start. */
export {
  readThemeColor as ReadThemeColorPreference,
  saveThemeColor as SaveThemeColorPreference,
} from "../theme/variables";

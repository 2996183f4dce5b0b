const preference = "kalto.preferences/ThemeColor";

/** The brand colour that the phone remembers; it paints the theme from the next load on. */
export const readThemeColor = () => localStorage.getItem(preference) ?? "#EB1B2E";
export const saveThemeColor = (colour: string) => localStorage.setItem(preference, colour);

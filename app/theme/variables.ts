const preference = "preferences/ThemeColor";
export const companyColour = "#EB1B2E";

/** The brand colour that the phone remembers. The theme takes it when it loads, so a new one shows after a reload. */
export const readThemeColor = () => storage()?.getItem(preference) ?? companyColour;
export const saveThemeColor = (colour: string) => localStorage.setItem(preference, colour);

/** What the phone remembers for the app; nothing where the browser blocks cookies, for then it refuses all storage. */
export function storage(): Storage | undefined {
  try {
    return localStorage;
  } catch {}
}

/** A text size drawn for a window 812 high, for this one: on a whole physical pixel first, then whole. */
export function scaledSize(size: number, height: number, ratio: number): number {
  const pixels = Math.round((size * height * ratio) / 812);
  return Math.round(pixels / ratio);
}

/** Sizes that grow with the window; the window that the app was started in counts. */
const { innerHeight = 812, devicePixelRatio = 1 } = globalThis;
export const windowSize = (size: number) => scaledSize(size, innerHeight, devicePixelRatio);

if (typeof document !== "undefined") {
  const root = document.documentElement;
  const colour = readThemeColor();
  root.style.setProperty("--brand", colour);
  // The phone's status bar.
  document.querySelector("meta[name=theme-color]")?.setAttribute("content", colour);
}

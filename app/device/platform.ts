/** The phone's operating system by its own name; a computer's, too. */
export function systemName({ userAgent, maxTouchPoints }: Phone = navigator): string {
  // An iPad calls itself a Mac, but no Mac has a touch screen.
  if (/iPad/.test(userAgent) || (/Macintosh/.test(userAgent) && maxTouchPoints > 1)) return "iPadOS";
  return systems.find(([pattern]) => pattern.test(userAgent))?.[1] ?? "";
}

/** "ios" for Apple's phones and tablets; every other system works as "android" does. */
export const getPlatform = (): "android" | "ios" => (["iOS", "iPadOS"].includes(systemName()) ? "ios" : "android");

type Phone = Pick<Navigator, "userAgent" | "maxTouchPoints">;

const systems: [RegExp, string][] = [
  [/iPhone|iPod/, "iOS"],
  [/Android/, "Android"],
  [/Windows/, "Windows"],
  [/Macintosh/, "macOS"],
  [/CrOS/, "ChromeOS"],
  [/Linux/, "Linux"],
];

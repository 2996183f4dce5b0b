/** The current time in milliseconds since 1970. */
export const GetCurrentDateTime = (): number => Date.now();

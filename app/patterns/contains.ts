/** Whether a text holds another one: literally, with the case ignored for A to Z only. An empty text holds nothing. */
export const contains = (text: string, part: string): boolean => !!text && latin(text).includes(latin(part));

const latin = (text: string) => text.replace(/[A-Z]+/g, (letters) => letters.toLowerCase());

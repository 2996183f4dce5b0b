import { latin } from "../../model/latin";

/** Whether a text contains another, in capitals or not, with Turkish letters or without. An empty text has no parts. */
export const contains = (text: string, part: string): boolean => !!text && latin(text).includes(latin(part));

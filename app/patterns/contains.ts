import { latin } from "../../model/latin";

/** Whether a text holds another one, as one piece, whatever its letters' size, dots and tails. An empty text holds nothing. */
export const contains = (text: string, part: string): boolean => !!text && latin(text).includes(latin(part));

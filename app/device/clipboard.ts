/** Puts a text on the phone's clipboard. */
export const CopyToClipboard = (text: string): Promise<void> => navigator.clipboard.writeText(text);

/**
 * A text as an entry of the log. Texts of strangers are among them: these must neither begin entries of their own, nor
 * hold what `grep` takes for a binary file, nor fill the disk. Only the lines of an error's stack stay lines.
 */
export const entryOf = (text: string): string =>
  text
    .slice(0, 4000)
    .replace(
      /(\n(?: {4}at |because of ))|[\p{C}\p{Zl}\p{Zp}]+/gu,
      (_, stackLine: string | undefined) => stackLine ?? " ",
    );

/**
 * How well these stems fit a question. A stem counts as a whole word or with a real ending, so "prim" does not stand
 * for "primitif". One of several words, as "work letter", counts for each, where they follow one another.
 */
export const hits = (words: readonly string[], stems: readonly string[]): number =>
  stems
    .map((stem) => stem.split(" "))
    .filter((parts) => words.some((_, at) => follow(words, at, parts)))
    .reduce((sum, { length }) => sum + length, 0);

const follow = (words: readonly string[], at: number, parts: readonly string[]) =>
  parts.every((part, index) => isForm(words[at + index] ?? "", part) || isMistyped(words[at + index] ?? "", part));

const isForm = (word: string, stem: string) => word.startsWith(stem) && endings.test(word.slice(stem.length));

/** With one letter too many, missing, wrong or in the place of the next. Short words would then be others. */
function isMistyped(word: string, stem: string) {
  if (stem.length < 6) return false;
  let same = 0;
  while (same < stem.length && word[same] === stem[same]) same++;
  if (!same || same === stem.length) return false;
  const isSwapped = word[same] === stem[same + 1] && word[same + 1] === stem[same];
  const skipped = [[1, 0], [0, 1], [1, 1], ...(isSwapped ? [[2, 2]] : [])] as const;
  return skipped.some(([typed = 0, meant = 0]) => isForm(word.slice(same + typed), stem.slice(same + meant)));
}

/** Those of nouns, as `latin` writes them: in Turkish the plural, whose it is, the case and a question follow one another. */
const endings = new RegExp(
  `^(?:${[
    "(?:l[ae]r)?(?:[iu]?[mn]|s?[iu]|[iu]?[mn][iu]z)?(?:[yn]?[iuae]|n?[dt][ae]n?|n?[iu]n|y?l[ae])?(?:ki)?(?:m[iu])?",
    "e?s|e?d|ing",
  ].join("|")})$`,
);

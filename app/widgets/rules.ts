import { useEffect, useRef } from "preact/hooks";
import { type OpenPage, usePage } from "../runtime/openPages";
import { showProblem } from "../runtime/showProblem";

/** Each field of a page has a rule, which says whether it holds and complains at the field where it doesn't. */
export function useRule(holds: () => boolean): void {
  const page = usePage();
  const latest = useRef(holds);
  latest.current = holds;
  useEffect(() => {
    const own = () => latest.current();
    const rules = rulesOf(page).add(own);
    return () => rules.delete(own);
  }, [page]);
}

/** Checks all fields of a page, and leads the user to the first that must be changed. */
export function checkFields(page: OpenPage | undefined): boolean {
  const broken = [...rulesOf(page)].filter((holds) => !holds());
  if (!broken.length) return true;
  showProblem();
  return false;
}

/** Stands in for the page where there is none, as in the gallery. */
const nowhere = {};
const pages = new WeakMap<object, Set<() => boolean>>();

function rulesOf(page: object = nowhere) {
  let rules = pages.get(page);
  if (!rules) pages.set(page, (rules = new Set()));
  return rules;
}

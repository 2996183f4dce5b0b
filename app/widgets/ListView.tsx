import type { ComponentChildren } from "preact";
import { useEffect, useRef, useState } from "preact/hooks";
import type { Role } from "../../model/roles";
import * as system from "../runtime/systemTexts";
import type { Wording } from "../runtime/texts";
import { type Classes, styleOf } from "../theme/style";
import { Button } from "./Button";
import { Container } from "./Container";
import { keyOf, type Look, seen } from "./look";
import { Refresh } from "./Refresh";
import { scrollerOf } from "./scroller";
import { Text } from "./Text";
import { useAnew } from "./useAnew";

interface Props<T> extends Look {
  /** The rows; nothing is drawn while there is no list yet. */
  of: readonly T[] | undefined;
  /** Draws one row. */
  children: (row: T, index: number) => ComponentChildren;
  /** Makes the whole row tappable. */
  onTap?: (row: T) => unknown;
  may?: readonly Role[];
  /** A control of each row's own. It stands beside what `onTap` makes tappable: no button holds another. */
  beside?: (row: T) => ComponentChildren;
  /** The class of each row. */
  row?: Classes;
  /** In place of an empty list; left out, the system's own words. */
  empty?: Wording | ComponentChildren;
  /** So many rows at first, and as many again whenever the user comes to the end. */
  page?: number;
  /** Fetches more rows; given only while there are more. */
  more?: (() => unknown) | false;
  /** Stands under the last row. */
  end?: Wording | false;
  /** Runs when the user pulls the list down. */
  refresh?: () => unknown;
  /** What the rows were asked with: when that changes, the list begins at its head. */
  asked?: string;
  kind?: "ListView" | "Gallery";
}

/** A list of rows. */
export function ListView<T>({
  of: rows,
  children,
  onTap,
  may,
  beside,
  row,
  empty = system.emptyList,
  page,
  more,
  end,
  refresh,
  asked,
  kind,
  ...look
}: Props<T>) {
  const [pages, setPages] = useState(1);
  const list = useRef<HTMLUListElement>(null);
  useAnew(asked, () => list.current && scrollerOf(list.current).scrollTo({ top: 0 }));
  if (!seen(look) || !rows) return null;
  const limit = page ? page * pages : rows.length;
  const tap = (item: T) => ({ onTap: onTap && (() => onTap(item)), may, changes: true });
  return (
    <>
      {refresh && <Refresh run={refresh} />}
      {rows.length ? (
        <ul ref={list} class={styleOf(kind ?? "ListView", look.class).container}>
          {rows.slice(0, limit).map((item, index) => (
            <li key={keyOf(item, index)} ref={passFocusOn}>
              {beside ? (
                <Container class={["ListViewItem", row, "flexRow", "alignChildrenCenter"]}>
                  <Container class="flexMain" {...tap(item)}>
                    {children(item, index)}
                  </Container>
                  {beside(item)}
                </Container>
              ) : (
                <Container class={["ListViewItem", row]} {...tap(item)}>
                  {children(item, index)}
                </Container>
              )}
            </li>
          ))}
        </ul>
      ) : (
        <Nothing>{empty}</Nothing>
      )}
      {limit < rows.length && <End key={pages} reached={() => setPages(pages + 1)} />}
      {limit >= rows.length && end && <Nothing>{end}</Nothing>}
      {limit >= rows.length && more && (
        <Button
          class={["btnSecondary", "alignSelfCenter", "spacingOuterBottomMedium"]}
          caption={system.loadMore}
          onTap={more}
        />
      )}
    </>
  );
}

/** Rows side by side, as tiles. */
export const Gallery = <T,>(props: Props<T>) => <ListView kind="Gallery" {...props} />;

const Nothing = ({ children }: { children: Wording | ComponentChildren }) =>
  isText(children) ? <Text class={["textCenter", "spacingOuterLarge"]} text={children} /> : children;

const isText = (value: unknown): value is Wording =>
  typeof value === "string" ||
  (Array.isArray(value) && value.length === 2 && value.every((side) => typeof side === "string"));

/** Whoever removes a row by keyboard goes on from the next one, not from the head of the page. */
const passFocusOn = (row: Element | null) => () => {
  if (!row?.contains(document.activeElement)) return;
  const beside = row.nextElementSibling ?? row.previousElementSibling;
  const next = beside?.querySelector<HTMLElement>("button,[tabindex='0']") ?? row.closest("main");
  queueMicrotask(() => next?.focus({ preventScroll: true }));
};

/** Tells when the user comes to it. */
function End({ reached }: { reached(): void }) {
  const element = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const watch = new IntersectionObserver(([entry]) => entry?.isIntersecting && reached());
    if (element.current) watch.observe(element.current);
    return () => watch.disconnect();
  }, []);
  // Heights are seldom whole pixels: at the very end, it could lie a fraction of one below what one can scroll to.
  return <div ref={element} style={{ position: "relative", bottom: "2px" }} />;
}

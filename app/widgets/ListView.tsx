import type { ComponentChildren } from "preact";
import { useState } from "preact/hooks";
import type { Role } from "../../model/roles";
import * as system from "../runtime/systemTexts";
import type { Text as Pair } from "../runtime/texts";
import { type Classes, styleOf } from "../theme/style";
import { Button } from "./Button";
import { Container } from "./Container";
import { type Look, seen } from "./look";
import { Text } from "./Text";

interface Props<T> extends Look {
  /** The rows; nothing is drawn while there is no list yet. */
  of: readonly T[] | undefined;
  /** Draws one row. */
  children: (row: T, index: number) => ComponentChildren;
  /** Makes the whole row tappable. */
  onTap?: (row: T) => unknown;
  may?: readonly Role[];
  /** The class of each row. */
  row?: Classes;
  /** In place of an empty list. */
  empty?: Pair | ComponentChildren;
  /** So many rows at first, and as many again with each "load more". */
  page?: number;
  /** Fetches more rows; given only while there are more. */
  more?: (() => unknown) | false;
}

/** A list of rows. */
export function ListView<T>({ of: rows, children, onTap, may, row, empty, page, more, ...look }: Props<T>) {
  const [pages, setPages] = useState(1);
  if (!seen(look) || !rows) return null;
  if (!rows.length) return isText(empty) ? <Text class={["textCenter", "spacingOuterLarge"]} text={empty} /> : empty;
  const limit = page ? page * pages : rows.length;
  const next = limit < rows.length ? () => setPages(pages + 1) : more;
  return (
    <>
      <ul class={styleOf("ListView", look.class).container}>
        {rows.slice(0, limit).map((item, index) => (
          <li key={keyOf(item, index)}>
            <Container class={["ListViewItem", row]} onTap={onTap && (() => onTap(item))} may={may}>
              {children(item, index)}
            </Container>
          </li>
        ))}
      </ul>
      {next && <Button class={["btnSecondary", "alignSelfCenter"]} caption={system.loadMore} onTap={next} />}
    </>
  );
}

/** A row keeps its elements when the list around it changes. */
export const keyOf = (item: unknown, index: number) => (item as { id?: string } | undefined)?.id ?? index;

const isText = (value: unknown): value is Pair =>
  typeof value === "string" ||
  (Array.isArray(value) && value.length === 2 && value.every((side) => typeof side === "string"));

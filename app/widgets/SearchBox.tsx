/*
 * Wraps a `TextBox` for searching and adds a button that empties it, shown while the attribute
 * holds text. Typing is left to the `TextBox`; the button changes the object itself and then
 * reports the change through the caller's handler.
 */
import type { Entity } from "../../model/entity";
import { change } from "../runtime/objects";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { useChanges } from "./Field";
import { Drawing } from "./Icon";
import { close, search } from "./icons";
import { seen } from "./look";
import { TextBox, type TextBoxProps } from "./TextBox";

/** A text box to search with: a magnifier before it, and a button that empties it. */
export function SearchBox<T extends Entity>(props: TextBoxProps<T>) {
  const { of, at, class: classes, placeholder = find, onType, onEnter } = props;
  // Emptying counts as typing; where the caller listens to Enter alone, it counts as Enter, so
  // that the results can follow the emptied text.
  const emptied = useChanges(onType ?? onEnter);
  if (!seen(props)) return null;
  const style = styleOf("SearchBox", classes);
  return (
    <search class={style.container}>
      <Drawing path={search} class={style.icon} />
      <TextBox kind="search" enterKey="search" {...props} class={["SearchInput", classes]} placeholder={placeholder} />
      {Boolean((of as Record<string, unknown>)[at]) && (
        <button
          type="button"
          class={style.button}
          aria-label={say(clear)}
          onClick={() => {
            // Comes first, so that the handler finds the text already empty.
            change(of, { [at]: "" } as never);
            void emptied();
          }}
        >
          <Drawing path={close} />
        </button>
      )}
    </search>
  );
}

const find: Wording = ["Ara", "Search"];
const clear: Wording = ["Temizle", "Clear"];

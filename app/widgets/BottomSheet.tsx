import type { ComponentChildren } from "preact";
import type { Entity } from "../../model/entity";
import { Modal } from "../runtime/Modal";
import { usePage } from "../runtime/openPages";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { Button, type ButtonProps } from "./Button";
import type { AttributeFor } from "./Field";
import { type Look, seen } from "./look";

interface Props<T extends Entity> extends Look {
  /** The object, and the attribute of it that is true while the sheet is open. */
  of: T;
  at: AttributeFor<T, boolean>;
  children: ComponentChildren;
}

/** A sheet that rises over its page while an attribute is true. Leaving it sets the attribute back. */
export function BottomSheet<T extends Entity>({ of, at, children, ...look }: Props<T>) {
  const switches = of as Record<string, unknown>;
  const leave = () => {
    switches[at] = false;
  };
  return switches[at] && seen(look) ? (
    <Sheet
      class={look.class}
      onClose={leave}
      // Others tap beside the sheet, or take the escape key.
      exit={
        <button type="button" class="aloud" tabIndex={-1} onClick={leave}>
          {say(close)}
        </button>
      }
    >
      {children}
    </Sheet>
  ) : null;
}

/** One line of a sheet, to tap. */
export const SheetItem = (props: ButtonProps) => <Button kind="SheetItem" {...props} />;

interface SheetProps extends Pick<Look, "class"> {
  /** Read out when it opens. */
  name?: Wording;
  onClose(): void;
  /** Follows what it holds, whose last line must know itself as the last. */
  exit?: ComponentChildren;
  children: ComponentChildren;
}

/** The sheet itself, for controls that open one. */
export function Sheet({ class: classes, name = options, onClose, exit, children }: SheetProps) {
  const page = usePage();
  // The sheet lies over everything, so it would cover a page that opens over this one.
  if (page?.covered.value) return null;
  const style = styleOf("BottomSheet", classes);
  return (
    <Modal
      class={style.backdrop}
      name={say(name)}
      onCancel={onClose}
      onClick={({ target, currentTarget }) => target === currentTarget && onClose()}
    >
      <div class={style.container}>{children}</div>
      {exit}
    </Modal>
  );
}

const options: Wording = ["Seçenekler", "Options"];
export const close: Wording = ["Kapat", "Close"];

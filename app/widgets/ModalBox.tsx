import type { ComponentChildren } from "preact";
import { Modal } from "../runtime/Modal";
import { usePage } from "../runtime/openPages";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

interface Props extends Look {
  /** Runs when the user wants to leave the box by the back gesture; without it, only its content closes it. */
  onClose?: () => unknown;
  children: ComponentChildren;
}

/** A box over its page, which is dimmed behind it: `{view.ShowPopup && <ModalBox>…</ModalBox>}`. */
export function ModalBox({ onClose, children, ...look }: Props) {
  const page = usePage();
  // The box lies over everything, so it would cover a page that opens over this one.
  if (!seen(look) || page?.covered.value) return null;
  return (
    <Modal onCancel={() => onClose?.()}>
      <div class={styleOf("Modal", look.class).container}>{children}</div>
    </Modal>
  );
}

import type { ComponentChildren } from "preact";
import { useEffect, useLayoutEffect, useRef } from "preact/hooks";
import { shield } from "./shield";

/** A `<dialog>` over everything else, open as long as it is drawn. */
export function Modal({ class: classes, onCancel, onClick, label, name, children }: ModalProps) {
  const element = useRef<HTMLDialogElement>(null);
  useEffect(() => {
    const dialog = element.current;
    const before = document.activeElement as HTMLElement | null;
    const controls = [...document.querySelectorAll<HTMLElement>(".page:not([inert]) :is(button,[tabindex='0'])")];
    const upToIt = controls.slice(0, controls.indexOf(before as HTMLElement) + 1);
    dialog?.showModal();
    // What scrolls in it would take the focus else, and have all that it holds read out at one go.
    if (name) dialog?.focus();
    return () => {
      // The browser gives the focus back when a dialog closes, but not when it is removed. Where the control that had it is
      // gone by now, such as that of a deleted row, the next step goes on from the one above, not from the page's head.
      (upToIt.findLast(({ isConnected }) => isConnected) ?? before)?.focus({ preventScroll: true });
      if (dialog) fadeOut(dialog);
    };
  }, []);
  // At once: what ends with the effect above waits for the next paint, and on a slow phone a second tap does not.
  useLayoutEffect(() => () => shield("dialog"), []);
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the escape key does what a tap beside the content does.
    <dialog
      ref={element}
      class={classes}
      aria-labelledby={label}
      aria-label={name}
      onClick={onClick}
      onCancel={(event) => {
        event.preventDefault();
        onCancel();
      }}
      // The browser closes a dialog by itself at the second back gesture; a question must stay until it is answered.
      onClose={({ currentTarget }) => currentTarget.isConnected && currentTarget.showModal()}
    >
      {children}
    </dialog>
  );
}

interface ModalProps {
  class?: string;
  /** The user wants to leave it: by the escape key or the phone's back gesture. */
  onCancel(): void;
  onClick?(event: MouseEvent): void;
  /** The elements that name it, by their ids. */
  label?: string;
  /** Names it where no element does. */
  name?: string;
  children: ComponentChildren;
}

/** Keeps a removed dialog in sight for a moment, while it leaves the way it came. */
function fadeOut(dialog: HTMLDialogElement): void {
  dialog.open = false;
  dialog.classList.add("leaving");
  dialog.addEventListener("animationend", () => dialog.remove());
  document.querySelector(".app")?.append(dialog);
}

import { useEffect, useState } from "preact/hooks";
import { emptyList } from "../runtime/systemTexts";
import { say, type Wording } from "../runtime/texts";

/** A text for screen readers alone: what the eye sees by a colour or a place. */
export const Aloud = ({ text }: { text: Wording }) => <span class="aloud">{say(text)}</span>;

interface FoundProps {
  /** What was found; nothing is said without it. */
  of: readonly unknown[] | undefined;
  /** Whether there are more than these. */
  more?: boolean;
  /** What the page shows where nothing was found. */
  none?: Wording;
}

/** Tells screen readers what a search has found, since its user is still in the box. */
export function Found({ of: rows, more, none = emptyList }: FoundProps) {
  const [text, setText] = useState("");
  useEffect(() => {
    // Emptied first: the same words again would not be read out.
    setText("");
    if (!rows) return;
    // While the user types on, each pause brings other rows.
    const soon = setTimeout(
      () => setText(rows.length ? say(found, `${rows.length}${more ? "+" : ""}`) : say(none)),
      1000,
    );
    return () => clearTimeout(soon);
  }, [rows]);
  return (
    <p class="aloud" role="status">
      {text}
    </p>
  );
}

const found: Wording = ["{1} sonuç bulundu.", "Results found: {1}"];

import { useEffect, useState } from "preact/hooks";
import { onBack } from "../runtime/reach";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

interface Props extends Look {
  /** An address of the app's own, or the picture itself. */
  src?: string | Blob;
  /** The picture as Base64 text. */
  base64?: string;
  /** Says what the picture shows, where it tells something that the text beside it doesn't. */
  alt?: Wording;
  /** Stands in while there is no picture, and when it cannot be shown. */
  placeholder?: string;
}

/** A picture. */
export function Image({ src, base64, alt, placeholder, ...look }: Props) {
  const given = useAddress(src);
  const address = base64 ? addressOf(base64) : given;
  const [broken, setBroken] = useState<string>();
  useEffect(() => (broken ? onBack(() => setBroken(undefined)) : undefined), [broken]);
  const shown = address && address !== broken ? address : placeholder;
  if (!seen(look) || !shown) return null;
  const style = styleOf("Image", look.class);
  return (
    <img
      class={`${style.container} ${style.image}`}
      src={shown}
      alt={say(alt)}
      decoding="async"
      onError={() => setBroken(address)}
    />
  );
}

/** An address for a picture that the app holds, given back when it is no longer shown. */
function useAddress(src: string | Blob | undefined) {
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    if (!(src instanceof Blob)) return;
    const made = URL.createObjectURL(src);
    setAddress(made);
    return () => URL.revokeObjectURL(made);
  }, [src]);
  return src instanceof Blob ? address : src;
}

/** The address of a picture in Base64 text. */
export function addressOf(base64: string): string {
  // "P" is the "<" of a drawing; of all other pictures the browser finds the kind by itself.
  return `data:image/${base64.startsWith("P") ? "svg+xml" : "*"};base64,${base64}`;
}

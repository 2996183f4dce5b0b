import { useState } from "preact/hooks";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { Loading } from "./Loading";
import { type Look, seen } from "./look";

interface Props extends Look {
  /** A whole web address. */
  src: string;
  /** For screen readers: what the page is. */
  label?: Wording;
}

/** A web page within the app. It cannot reach the app around it, nor lead it elsewhere. */
export function WebFrame({ src, label, ...look }: Props) {
  const [loaded, setLoaded] = useState<string>();
  if (!seen(look) || !/^https?:/i.test(src)) return null;
  return (
    <>
      <iframe
        class={styleOf("WebView", look.class).container}
        src={src}
        title={say(label ?? webPage)}
        sandbox={`allow-scripts allow-forms allow-modals allow-popups allow-downloads ${isOutside(src) ? "allow-same-origin" : ""}`}
        allow="fullscreen"
        onLoad={() => setLoaded(src)}
      />
      {loaded !== src && <Loading class="webLoading" />}
    </>
  );
}

const webPage: Wording = ["Web sayfası", "Web page"];

/** Only outside pages keep their origin in the frame: with the app's own, a page could reach into the app. */
const isOutside = (address: string) => new URL(address).origin !== location.origin;

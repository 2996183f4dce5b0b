import { useState } from "preact/hooks";
import { say, type Text } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { Loading } from "./Loading";
import { type Look, seen } from "./look";

interface Props extends Look {
  /** A web address outside the app. */
  src: string;
  /** For screen readers: what the page is. */
  label?: Text;
}

/** A web page within the app. It cannot reach the app around it, nor lead it elsewhere. */
export function WebFrame({ src, label, ...look }: Props) {
  const [loaded, setLoaded] = useState<string>();
  if (!seen(look) || !isOutside(src)) return null;
  return (
    <>
      {loaded !== src && <Loading />}
      <iframe
        class={styleOf("WebView", look.class).container}
        src={src}
        title={say(label ?? webPage)}
        sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-downloads"
        allow="fullscreen"
        hidden={loaded !== src}
        onLoad={() => setLoaded(src)}
      />
    </>
  );
}

const webPage: Text = ["Web sayfası", "Web page"];

/** A page of the app's own address would not be held back by the sandbox. */
const isOutside = (address: string) => /^https?:/i.test(address) && new URL(address).origin !== location.origin;

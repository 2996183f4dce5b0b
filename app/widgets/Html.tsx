import type { ComponentChildren } from "preact";
import { useLayoutEffect, useRef } from "preact/hooks";
import { DataView } from "../runtime/DataView";
import { styleOf } from "../theme/style";
import { Loading } from "./Loading";
import { type Look, seen } from "./look";

interface Props extends Look {
  of: string | undefined;
  /** What follows the text, and is not shown without it. */
  children?: ComponentChildren;
}

/** Formatted text of the server, without anything in it that could run. */
export function Html({ of: html = "", children, ...look }: Props) {
  if (!seen(look)) return null;
  return (
    <DataView source={clean} args={[html]} loading={<Loading />}>
      {(content) => (
        <>
          <Content of={content} class={look.class} />
          {children}
        </>
      )}
    </DataView>
  );
}

/** Few pages need its code. */
const clean = async (html: string) => (await import("./html/cleanHtml")).cleanHtml(html);

function Content({ of: content, ...look }: Look & { of: DocumentFragment }) {
  const element = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => element.current?.replaceChildren(content), [content]);
  return <div ref={element} class={styleOf("HtmlViewer", look.class).container} />;
}

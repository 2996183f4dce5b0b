import { useEffect, useRef } from "preact/hooks";
import { leadsOutside } from "../device/links";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

/** Formatted text of the server, without anything in it that could run. */
export function Html({ of: html, ...look }: Look & { of: string | undefined }) {
  const element = useRef<HTMLDivElement>(null);
  useEffect(() => {
    let latest = true;
    void clean(html ?? "").then((content) => latest && element.current?.replaceChildren(content));
    return () => {
      latest = false;
    };
  }, [html]);
  if (!seen(look)) return null;
  return <div ref={element} class={styleOf("HtmlViewer", look.class).container} />;
}

async function clean(html: string): Promise<DocumentFragment> {
  const purify = await (purifier ??= loadPurifier());
  const content = purify.sanitize(html, allowed) ?? new DocumentFragment();
  // The page's security policy lets in no style attributes, only what the app sets by itself.
  for (const element of content.querySelectorAll<HTMLElement>("[data-style]")) {
    element.style.cssText = element.dataset.style ?? "";
    delete element.dataset.style;
  }
  for (const link of content.querySelectorAll("[href]")) {
    if (leadsOutside(link.getAttribute("href") ?? "")) link.setAttribute("target", "_blank");
    else link.removeAttribute("href");
  }
  return content;
}

const allowed = {
  USE_PROFILES: { html: true },
  FORBID_TAGS: ["style", "form", "input", "button", "select", "textarea"],
  RETURN_DOM_FRAGMENT: true as const,
};

let purifier: ReturnType<typeof loadPurifier> | undefined;

async function loadPurifier() {
  const { default: purify } = await import("dompurify");
  purify.addHook("uponSanitizeAttribute", (element, attribute) => {
    if (attribute.attrName !== "style") return;
    element.setAttribute("data-style", attribute.attrValue);
    attribute.keepAttr = false;
  });
  return purify;
}

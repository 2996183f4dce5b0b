import purify from "dompurify";
import { leadsOutside } from "../../device/links";

/** The content of a formatted text, without anything in it that could run. */
export function cleanHtml(html: string): DocumentFragment {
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

purify.addHook("uponSanitizeAttribute", (element, attribute) => {
  if (attribute.attrName !== "style") return;
  element.setAttribute("data-style", attribute.attrValue);
  attribute.keepAttr = false;
});

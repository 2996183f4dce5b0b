import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

/** A drawn icon in the colour of the text around it: `<Icon of={icons.search} />`. */
export function Icon({ of, ...look }: Look & { of: string }) {
  const style = styleOf("Icon", look.class);
  return seen(look) ? <Drawing path={of} class={`${style.container} ${style.icon}`} /> : null;
}

/** For controls that hold an icon. */
export const Drawing = ({ path, class: name }: { path: string; class?: string }) => (
  <svg
    class={name}
    viewBox="0 0 24 24"
    fill="none"
    stroke="currentColor"
    stroke-width="2"
    stroke-linecap="round"
    stroke-linejoin="round"
    aria-hidden="true"
  >
    <path d={path} />
  </svg>
);

import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

/** Says that something is on its way, but only after a moment: what comes at once must not flicker. */
export function Loading(look: Look) {
  if (!seen(look)) return null;
  return (
    <div class={styleOf("ActivityIndicator", look.class).container} role="status" aria-label={say(loading)}>
      <span class="spinner" />
    </div>
  );
}

const loading: Wording = ["Yükleniyor", "Loading"];

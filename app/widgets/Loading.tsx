import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

/** For what is on its way. It shows after a moment, so what comes at once does not flicker. */
export function Loading(look: Look) {
  if (!seen(look)) return null;
  return (
    <div class={styleOf("ActivityIndicator", look.class).container} role="status" aria-label={say(loading)}>
      <span class="spinner" />
    </div>
  );
}

const loading: Wording = ["Yükleniyor", "Loading"];

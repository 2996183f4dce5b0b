import { styleOf } from "../theme/style";
import { addressOf } from "./Image";
import { type Look, seen } from "./look";

interface Props extends Look {
  src: string;
  /** Stands in until the video can play, and when it can't: a picture as Base64 text. */
  poster?: string;
  /** Starts at once, without sound. */
  autoplay?: boolean;
  /** Plays on and on without controls, like a picture that moves. */
  loop?: boolean;
}

/** A video with the phone's own controls. */
export function Video({ src, poster, autoplay, loop, ...look }: Props) {
  if (!seen(look)) return null;
  const style = styleOf("VideoPlayer", look.class);
  return (
    <video
      class={`${style.container} ${style.image}`}
      src={src}
      poster={poster && addressOf(poster)}
      controls={!loop}
      loop={loop}
      playsInline
      autoplay={autoplay || loop}
      muted={autoplay || loop}
    />
  );
}

import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

interface Props extends Look {
  src: string;
  /** Starts at once, without sound. */
  autoplay?: boolean;
}

/** A video with the phone's own controls. */
export const Video = ({ src, autoplay, ...look }: Props) =>
  seen(look) ? (
    <video
      class={styleOf("VideoPlayer", look.class).container}
      src={src}
      controls
      playsInline
      autoplay={autoplay}
      muted={autoplay}
    />
  ) : null;

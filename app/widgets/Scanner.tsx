import { useEffect, useMemo, useRef, useState } from "preact/hooks";
import { latinDigits } from "../../model/digits";
import { Entity } from "../../model/entity";
import { watchCodes } from "../device/codeCamera";
import { runFlow, userFlows } from "../runtime/flow";
import { flowOn } from "../runtime/flowOn";
import { create } from "../runtime/objects";
import { usePage } from "../runtime/openPages";
import { onBack, untilThere } from "../runtime/reach";
import { hasRole } from "../runtime/session";
import { say, type Wording } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { Button } from "./Button";
import { Container, Row } from "./Container";
import { Icon } from "./Icon";
import * as icons from "./icons";
import { type Look, seen, type Tap } from "./look";
import { Text } from "./Text";
import { TextBox } from "./TextBox";

interface Props extends Look, Pick<Tap, "may"> {
  /** Runs with each code. */
  onCode: (code: string) => unknown;
  /** Whether the page still asks about the last code. */
  held?: boolean;
}

/**
 * Reads QR codes with the camera, and takes typed ones from whoever has none. It takes one at a time: no other
 * while a flow of the user's runs or the page holds it, and the same one again only after it was out of sight, or when
 * its flow has failed.
 */
export function Scanner({ onCode, held, may, ...look }: Props) {
  const typed = useMemo(() => create(TypedCode), []);
  const isTaking = useRef(false);
  const page = usePage();
  const use = async (code: string) => {
    // A user who types may be faster than the answer about the last code.
    if (held || isTaking.current || !code.trim() || (may && !hasRole(...may))) return;
    isTaking.current = true;
    try {
      await onCode(code);
    } finally {
      isTaking.current = false;
    }
  };
  const offer = (code: string) => {
    if (held || userFlows.peek()) return false;
    void lookUp(code);
    return true;
  };
  const lookUp = async (code: string) => {
    const flow = flowOn(page);
    await runFlow(() => use(code), flow);
    if (flow.hasFailed) await askAgain(code);
  };
  const enter = () => use(latinDigits(typed.Code));
  if (!seen(look)) return null;
  return (
    <Container class="gapMedium">
      <CameraView class={look.class} onCode={offer} />
      <Row class="gapSmall">
        <TextBox class="flexMain" of={typed} at="Code" kind="label" placeholder={typeCode} onEnter={enter} />
        <Button caption={["Kodu kullan", "Use the code"]} onTap={enter} />
      </Row>
    </Container>
  );
}

class TypedCode extends Entity {
  Code = "";
}

const typeCode: Wording = ["Kodu yazın", "Type the code"];
const cameraView: Wording = ["Kamera görüntüsü", "Camera view"];
const noCamera: Wording = [
  "Kamera kullanılamıyor. Kodu aşağıya yazabilirsiniz.",
  "The camera isn't available. You can type the code below.",
];

/** The camera rests while nobody looks at the page. */
function CameraView({ class: classes, onCode }: Pick<Look, "class"> & { onCode(code: string): boolean }) {
  const video = useRef<HTMLVideoElement>(null);
  const [hasFailed, setFailed] = useState(false);
  const [tries, setTries] = useState(0);
  const isWatched = useVisible() && !usePage()?.covered.value;
  const offer = useRef(onCode);
  offer.current = onCode;
  useEffect(() => {
    if (!isWatched || !video.current) return;
    const end = new AbortController();
    setFailed(false);
    watchCodes(video.current, end.signal, (codes) => look(codes, offer.current)).catch((error) => {
      if (end.signal.aborted) return;
      // The camera may run all the same.
      end.abort();
      console.info("No camera:", String(error));
      setFailed(true);
    });
    return () => end.abort();
  }, [isWatched, tries]);
  // Phones whose browser knows no codes fetch the code for it, which may not have come.
  useEffect(() => (hasFailed ? onBack(() => setTries(tries + 1)) : undefined), [hasFailed, tries]);
  const style = styleOf("Scanner", classes);
  return (
    <div class={style.container}>
      <video ref={video} class={style.image} hidden={hasFailed} muted playsInline aria-label={say(cameraView)} />
      {hasFailed ? (
        <Container class="scannerMessage">
          <Icon class="imageMedium" of={icons.camera} />
          <Text class={["textWhite", "textCenter"]} text={noCamera} />
        </Container>
      ) : (
        <div class={style.content} />
      )}
    </div>
  );
}

/** Takes the code in sight. The last one is taken again only after it was out of sight for a second. */
function look(codes: readonly string[], take: (code: string) => boolean): void {
  const now = Date.now();
  if (now - lookedOn > 10_000) last = "";
  lookedOn = now;
  if (codes.includes(last)) misses = 0;
  else if (codes[0] && take(codes[0])) {
    last = codes[0];
    misses = 0;
  } else if (++misses > 8) last = "";
}

/**
 * Shared by all scanners: when the next page has one, too, the same code often still lies before the camera. Ten
 * seconds without a scanner forget it, since users who come back later want to scan it again.
 */
let last = "";
let misses = 0;
let lookedOn = 0;

/** Users are told to try again, and still hold the phone over the code. Not at once: they may want to leave instead. */
async function askAgain(code: string): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, 2000));
  await untilThere();
  if (last === code) last = "";
}

function useVisible(): boolean {
  const [isVisible, setVisible] = useState(!document.hidden);
  useEffect(() => {
    const follow = () => setVisible(!document.hidden);
    document.addEventListener("visibilitychange", follow);
    return () => document.removeEventListener("visibilitychange", follow);
  }, []);
  return isVisible;
}

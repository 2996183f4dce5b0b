import type { PDFPageProxy, RenderTask } from "pdfjs-dist";
import workerUrl from "pdfjs-dist/legacy/build/pdf.worker.min.mjs?url";
import { useEffect, useMemo, useRef, useState } from "preact/hooks";
import { DataView } from "../runtime/DataView";
import { noteLost } from "../runtime/reach";
import { GivenUp } from "../runtime/running";
import { say } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { Loading } from "./Loading";
import { type Look, seen } from "./look";
import { Zoom } from "./Zoom";

/** The pages of a PDF file, one under the other. Two fingers or a double tap make them larger. */
export function PdfView({ of: file, ...look }: Look & { of: Blob }) {
  const left = useMemo(() => new AbortController(), []);
  useEffect(() => () => left.abort(), []);
  if (!seen(look)) return null;
  return (
    <DataView source={openUnlessLeft} args={[file, left.signal]} loading={<Loading />}>
      {(pdf) => <Pages of={pdf} class={look.class} />}
    </DataView>
  );
}

const openUnlessLeft = (file: Blob, left: AbortSignal) =>
  openFile(file, left).catch((error) => {
    throw left.aborted ? new GivenUp() : error;
  });

/** Each open file has a worker of its own, which would outlive the page. */
async function openFile(file: Blob, left: AbortSignal) {
  const [{ getDocument, GlobalWorkerOptions }] = await Promise.all([
    // Bound to 5.4 in `package.json`: `getTextContent` of 5.5 fails on iPhones, 5.6 has no `StandardFontDataFactory`.
    import("pdfjs-dist/legacy/build/pdf.mjs"),
    // The browser has it from now on: pdf.js itself would try only once, and remember a failure.
    fetchFile(workerUrl),
  ]);
  GlobalWorkerOptions.workerSrc = workerUrl;
  const options = { isEvalSupported: false, useSystemFonts: false, StandardFontDataFactory: Fonts };
  const data = await file.arrayBuffer();
  left.throwIfAborted();
  const opening = getDocument({ data, ...options });
  const close = () => void opening.destroy();
  left.addEventListener("abort", close);
  const pdf = await opening.promise;
  const pages = await Promise.all(Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1)));
  return { pages, close };
}

/** Documents may leave out the common fonts. Not every phone has them, and letters of another one would overlap. */
class Fonts {
  fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    return fetchFile(fonts[`/node_modules/pdfjs-dist/standard_fonts/${filename}`] ?? "");
  }
}

async function fetchFile(address: string): Promise<Uint8Array> {
  try {
    const file = await fetch(address);
    if (!file.ok) throw new Error(`${address}: ${file.status}`);
    return new Uint8Array(await file.arrayBuffer());
  } catch (error) {
    noteLost(error as Error);
    throw error;
  }
}

const fonts = import.meta.glob<string>("/node_modules/pdfjs-dist/standard_fonts/*.{ttf,pfb}", {
  eager: true,
  query: "?url",
  import: "default",
});

type Pdf = Awaited<ReturnType<typeof openFile>>;

function Pages({ of: { pages, close }, ...look }: Look & { of: Pdf }) {
  useEffect(() => close, [close]);
  const style = styleOf("PdfViewer", look.class);
  return (
    <Zoom class={look.class}>
      {(zoom) => pages.map((page) => <Sheet key={page.pageNumber} of={page} zoom={zoom} style={style} />)}
    </Zoom>
  );
}

/** One page. It is drawn when it comes near the screen, and anew when its size has changed. */
function Sheet({ of: page, zoom, style }: { of: PDFPageProxy; zoom: number; style: ReturnType<typeof styleOf> }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [isNear, setNear] = useState(false);
  const [text, setText] = useState("");
  const [isDrawn, setDrawn] = useState(false);
  const { width, height } = page.getViewport({ scale: 1 });
  useEffect(() => {
    const watch = new IntersectionObserver(([entry]) => setNear(Boolean(entry?.isIntersecting)), {
      rootMargin: "100%",
    });
    if (canvas.current) watch.observe(canvas.current);
    void page
      .getTextContent()
      .then(({ items }) =>
        setText(items.map((item) => ("str" in item ? item.str + (item.hasEOL ? "\n" : " ") : "")).join("")),
      );
    return () => watch.disconnect();
  }, [page]);
  useEffect(() => {
    const element = canvas.current;
    if (!element) return;
    if (!isNear) {
      // Gives its memory back.
      element.width = 0;
      setDrawn(false);
      return;
    }
    let drawing: RenderTask | undefined;
    // Not at every step of a pinch.
    const soon = setTimeout(async () => {
      // Phones draw no canvas beyond some 16 million pixels.
      const scale = Math.min((element.clientWidth / width) * devicePixelRatio, Math.sqrt(16e6 / (width * height)));
      const viewport = page.getViewport({ scale });
      const fresh = Object.assign(document.createElement("canvas"), { width: viewport.width, height: viewport.height });
      drawing = page.render({ canvas: fresh, viewport });
      const isDone = await drawing.promise.then(
        () => true,
        () => false,
      );
      if (!isDone) return;
      Object.assign(element, { width: fresh.width, height: fresh.height });
      element.getContext("2d")?.drawImage(fresh, 0, 0);
      setDrawn(true);
    }, 100);
    return () => {
      clearTimeout(soon);
      drawing?.cancel();
    };
  }, [isNear, zoom]);
  return (
    <div class={style.item}>
      <canvas
        ref={canvas}
        class={style.image}
        style={{ aspectRatio: width / height }}
        role="img"
        aria-label={say(["Sayfa {1}", "Page {1}"], page.pageNumber)}
      />
      {/* Line by line, so that an amount can be found and heard again. A scanned page has none. */}
      <div class="aloud">{text.split("\n").map((line, index) => line.trim() && <p key={index}>{line}</p>)}</div>
      {isNear && !isDrawn && <Loading />}
    </div>
  );
}

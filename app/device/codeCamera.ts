import type { BarcodeDetector } from "qr/decode.js";

/**
 * Shows what the camera sees in a video element, and tells the QR codes that are in sight, if any, several times
 * a second, until `end`. It fails where there is no camera, or the app may not use it.
 */
export async function watchCodes(
  video: HTMLVideoElement,
  end: AbortSignal,
  onLook: (codes: readonly string[]) => void,
): Promise<void> {
  const camera = await navigator.mediaDevices.getUserMedia({
    video: { facingMode: "environment", width: { ideal: 1280 }, height: { ideal: 720 } },
  });
  const stop = () => camera.getTracks().forEach((track) => track.stop());
  // The user may have left while the browser asked.
  if (end.aborted) return stop();
  end.addEventListener("abort", stop);
  video.srcObject = camera;
  const [detector] = await Promise.all([makeDetector(), video.play()]);
  while (!end.aborted) {
    // A frame may be cut off when the camera turns.
    const codes = await detector.detect(video).catch(() => []);
    if (!end.aborted) onLook(codes.map(({ rawValue }) => rawValue));
    await new Promise((resolve) => setTimeout(resolve, 120));
  }
}

/** The browser's own detection costs no battery to speak of; only phones without one fetch ours. */
async function makeDetector(): Promise<BarcodeDetector> {
  const formats: ["qr_code"] = ["qr_code"];
  const { BarcodeDetector: Own } = globalThis as { BarcodeDetector?: typeof BarcodeDetector };
  const known: readonly string[] = (await Own?.getSupportedFormats().catch(() => undefined)) ?? [];
  if (Own && known.includes("qr_code")) return new Own({ formats });
  const { BarcodeDetector } = await import("qr/decode.js");
  return new BarcodeDetector({ formats });
}

import type { FileDocument } from "../../model/file";
import { writeContents } from "../runtime/contents";
import { warn } from "../runtime/messages";
import { pickFile } from "./documentPicker";

export type PictureSource = "camera" | "imageLibrary";
export type PictureQuality = keyof typeof sides;

/**
 * Lets the user take or choose a picture and makes it the contents of a document, scaled down to what
 * the quality allows. False when there is none. Whoever calls it commits the document: a picture in a
 * form must not travel before the form does.
 */
export async function TakePicture(
  document: FileDocument,
  source: PictureSource,
  quality: PictureQuality,
  maxWidth = sides[quality],
  maxHeight = sides[quality],
): Promise<boolean> {
  const file = await pickFile("image/*", source === "camera");
  if (!file) return false;
  const picture = await createImageBitmap(file).catch(console.warn);
  if (!picture) {
    await warn(["Bu dosya resim olarak açılamadı.", "This file could not be opened as a picture."]);
    return false;
  }
  await writeContents(document, file.name, await scaled(picture, maxWidth, maxHeight));
  return true;
}

/** The longest side of a picture, in pixels. */
const sides = {
  original: 2048,
  ultra_low_256x256_: 256,
  ultra_low_512x512_: 512,
  low: 1024,
  medium: 2048,
  high: 4096,
  /** The caller gives its own limits. */
  custom: Number.POSITIVE_INFINITY,
};

async function scaled(picture: ImageBitmap, maxWidth: number, maxHeight: number): Promise<Uint8Array<ArrayBuffer>> {
  const scale = Math.min(1, maxWidth / picture.width, maxHeight / picture.height);
  const width = Math.round(picture.width * scale);
  const height = Math.round(picture.height * scale);
  const canvas = Object.assign(document.createElement("canvas"), { width, height });
  const drawing = canvas.getContext("2d");
  if (!drawing) throw new Error("This browser draws no pictures");
  // JPEG knows no transparency and would make it black.
  drawing.fillStyle = "#fff";
  drawing.fillRect(0, 0, width, height);
  drawing.imageSmoothingQuality = "high";
  drawing.drawImage(picture, 0, 0, width, height);
  // One of 50 megapixels holds 200 MB until the browser tidies up: phones end the app for less.
  picture.close();
  const file = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, "image/jpeg", 0.9));
  if (!file) throw new Error("This browser saves no pictures");
  return new Uint8Array(await file.arrayBuffer());
}

import { Hono } from "hono";
import { inParts } from "../runtime/files";
import video from "./cafeteria.mp4?inline";

/** What the cafeteria's camera would show. */
export const film = (): Hono =>
  new Hono().get("/cafeteria", inParts, (c) =>
    c.body(Buffer.from(video.split(",")[1] ?? "", "base64"), 200, { "content-type": "video/mp4" }),
  );

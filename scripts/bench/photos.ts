/** A demo company whose newsroom has published photos, as cameras take them. */
import sharp from "sharp";
import { newId } from "../../model/id";
import { Announcement } from "../../model/news";
import { makePhonePictures } from "../../server/news/phonePictures";
import { start } from "../../server/start";

const server = await start({ port: 0, dataDir: process.env.DATA_DIR ?? "", log: () => {} });
const noise = { type: "gaussian", mean: 128, sigma: 60 } as const;
// Blurred noise has about as much to store as a photo of this size: 150 kB.
const photo = sharp({ create: { width: 1600, height: 1067, channels: 3, background: "grey", noise } }).blur(2.5);
const ImageBase64 = (await photo.jpeg({ quality: 80 }).toBuffer()).toString("base64");
const sample = server.db.first(Announcement);
for (let count = 0; count < 50; count++)
  server.db.insert(Announcement, { ...sample, id: newId(), _GUID: newId(), ImageBase64 });
await makePhonePictures({ ...server, now: () => new Date() });
await server.close();

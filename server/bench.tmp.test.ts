import { mkdtempSync } from "node:fs";
import { Agent, request } from "node:http";
import { tmpdir } from "node:os";
import { test } from "vitest";
import { startServer } from "./runtime/http";

const agent = new Agent({ keepAlive: true });
const post = (url: string, headers: Record<string, string>, body: string) =>
  new Promise<{ text: string; headers: any }>((resolve) => {
    const r = request(url, { method: "POST", headers, agent }, (res) => {
      let text = "";
      res.on("data", (d) => (text += d));
      res.on("end", () => resolve({ text, headers: res.headers }));
    });
    r.end(body);
  });

test("bench", async () => {
  const server = await startServer({ port: 0, dataDir: mkdtempSync(`${tmpdir()}/k-`) });
  const h: any = { "x-kalto": "1", "accept-encoding": "gzip" };
  const a = await post(`${server.address}/api/session`, h, '{"name":"ayse","password":"kalto"}');
  const cookie = a.headers["set-cookie"][0].split(";")[0];
  for (const [path, body] of [["call", '[{"id":0,"action":"session.start","input":{"since":0}}]'], ["sync", '{"since":0,"writes":[]}']]) {
    for (let i = 0; i < 1000; i++) await post(`${server.address}/api/${path}`, { ...h, cookie }, body!);
    const t = performance.now();
    for (let i = 0; i < 3000; i++) await post(`${server.address}/api/${path}`, { ...h, cookie }, body!);
    console.log(path, (performance.now() - t) / 3000, "ms");
  }
  await server.close();
}, 60000);

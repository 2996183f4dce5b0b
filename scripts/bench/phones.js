/** Phones that all ask at the same moment, in a thread of their own: the server's has enough to do. */
import { parentPort, workerData } from "node:worker_threads";

/** @type {{ address: string, phones: { token: string, number: string }[], requests: string[] }} */
const { address, phones, requests } = workerData;

/** @param {string} method @param {string} path @param {string} body */
async function ask(method, path, body, cookie = "") {
  const headers = { "x-kalto": "1", "idempotency-key": crypto.randomUUID(), cookie };
  const answer = await fetch(`${address}/api/${path}`, { method, headers, body });
  const text = await answer.text();
  if (!answer.ok || text.includes('"error"')) throw new Error(`${answer.status} ${text}`);
  return answer;
}

const ready = await Promise.all(
  phones.map(async ({ token, number }) => {
    const answer = await ask("PUT", "session", JSON.stringify({ token }));
    const cookie = answer.headers.get("set-cookie")?.split(";")[0];
    return { cookie, own: requests.map((body) => body.replaceAll("NUMBER", number)) };
  }),
);
const begun = performance.now();
await Promise.all(
  ready.map(async ({ cookie, own }) => {
    for (const body of own) await ask("POST", "call", body, cookie);
  }),
);
parentPort?.postMessage((1000 * phones.length) / (performance.now() - begun));

/**
 * Asks one of the company's services, which knows this server by the key. It follows no redirect: a 301 would lead it to
 * ask for a page, which answers 200, and what it has brought would be lost.
 */
export const post = (address: string, key: string, body: object, patience = 10_000): Promise<Response> =>
  fetch(address, {
    method: "POST",
    headers: { "content-type": "application/json", authorization: `Bearer ${key}` },
    body: JSON.stringify(body),
    redirect: "manual",
    signal: AbortSignal.timeout(patience),
  });

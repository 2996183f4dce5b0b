/** Asks one of the company's services, which knows this server by the key. */
export const post = (address: string, key: string, body: object, patience = 10_000): Promise<Response> =>
  fetch(address, {
    method: "POST",
    headers: { "content-type": "application/json", authorization: `Bearer ${key}` },
    body: JSON.stringify(body),
    signal: AbortSignal.timeout(patience),
  });

/**
 * The network from which a request came. Each proxy in front adds the address that called it to the end of
 * `forwarded`. Only these are to be trusted: anybody can make up the ones before them.
 */
export function networkOf(connection: string, forwarded: string, proxies: number): string {
  const addresses = [...forwarded.split(",").filter((part) => part.trim()), connection];
  const address = (addresses.at(-1 - proxies) ?? addresses[0] ?? "").trim();
  const [ipv4] = /\d{1,3}(\.\d{1,3}){3}/.exec(address) ?? [];
  if (ipv4) return ipv4;
  // Every home and every phone has 2^64 addresses of IPv6, and some customers have 65,000 times as many. What the
  // addresses of one customer have in common are the first 48 bits.
  const [head = [], tail = []] = address
    .replace(/^\[|\].*$/g, "")
    .split("::")
    .map((part) => part.split(":").filter(Boolean));
  const gap = Array(Math.max(0, 8 - head.length - tail.length)).fill("0");
  return [...head, ...gap, ...tail].slice(0, 3).join(":");
}

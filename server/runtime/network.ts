/**
 * The network from which a request came. Each proxy in front adds the address that called it to those
 * `forwarded`: so many from the end are their word, anybody can make up the earlier ones.
 */
export function networkOf(connection: string, forwarded: string, proxies: number): string {
  const addresses = [...forwarded.split(",").filter((part) => part.trim()), connection];
  const address = (addresses.at(-1 - proxies) ?? addresses[0] ?? "").trim();
  const [old] = /\d+(\.\d+){3}/.exec(address) ?? [];
  if (old) return old;
  // Every home and every phone has 2^64 of the new addresses, and whoever asks for more gets 65,000 times as many:
  // what they have in common are the first 48 bits.
  const [head = [], tail = []] = address
    .replace(/^\[|\].*$/g, "")
    .split("::")
    .map((part) => part.split(":").filter(Boolean));
  const gap = Array(Math.max(0, 8 - head.length - tail.length)).fill("0");
  return [...head, ...gap, ...tail].slice(0, 3).join(":");
}

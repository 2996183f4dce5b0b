/**
 * Packs bytes into a block of the LZ4 format, but for three things: the length of the original stands before it,
 * the distance to what is repeated has its high byte first, and a repeat may reach up to the very end.
 *
 * It saves room by pointing back at what has stood there before, as rows of one entity repeat their names and
 * phrases. The browser's own compression takes five times as long to open as what it saves.
 *
 * The result begins with the length of the original, in four bytes. Then follow pieces: new bytes, and how many
 * to repeat from how far back. The first byte of a piece holds both counts, four bits each; one that is
 * full goes on in the bytes after it.
 */
export function pack(bytes: Uint8Array): Uint8Array<ArrayBuffer> {
  const end = bytes.length;
  const packed = new Uint8Array(end + (end >> 7) + 16);
  new DataView(packed.buffer).setUint32(0, end);
  let to = 4;
  let from = 0;
  const writeRest = (count: number) => {
    let rest = count - full;
    for (; rest >= 255; rest -= 255) packed[to++] = 255;
    packed[to++] = rest;
  };
  const write = (until: number, repeats: number, back: number) => {
    const fresh = until - from;
    const more = repeats && repeats - shortest;
    packed[to++] = (Math.min(fresh, full) << 4) | Math.min(more, full);
    if (fresh >= full) writeRest(fresh);
    while (from < until) packed[to++] = bytes[from++] as number;
    if (!repeats) return;
    packed[to++] = back >> 8;
    packed[to++] = back;
    if (more >= full) writeRest(more);
    from += repeats;
  };

  /** Where four bytes that look like these were seen last. */
  const seen = new Int32Array(1 << seenBits).fill(-farthest - 1);
  const word = (at: number) =>
    ((bytes[at] as number) << 24) |
    ((bytes[at + 1] as number) << 16) |
    ((bytes[at + 2] as number) << 8) |
    (bytes[at + 3] as number);
  for (let at = 0; at + shortest <= end; ) {
    const four = word(at);
    const slot = Math.imul(four, 0x9e3779b1) >>> (32 - seenBits);
    const before = seen[slot] as number;
    seen[slot] = at;
    if (at - before > farthest || word(before) !== four) {
      at++;
      continue;
    }
    let repeats = shortest;
    while (at + repeats < end && bytes[at + repeats] === bytes[before + repeats]) repeats++;
    write(at, repeats, at - before);
    at = from;
  }
  write(end, 0, 0);
  return packed.slice(0, to);
}

/** The original bytes. They lie in shared memory, so read them before the next call. */
export function unpack(packed: Uint8Array): Uint8Array {
  const size = new DataView(packed.buffer, packed.byteOffset).getUint32(0);
  if (opened.length < size) opened = new Uint8Array(size);
  const bytes = opened;
  let at = 4;
  let to = 0;
  const count = (begun: number) => {
    let all = begun;
    let next = begun === full ? 255 : 0;
    while (next === 255) all += next = packed[at++] as number;
    return all;
  };
  while (true) {
    const counts = packed[at++] as number;
    for (let fresh = count(counts >> 4); fresh; fresh--) bytes[to++] = packed[at++] as number;
    if (to >= size) return bytes.subarray(0, size);
    let from = to - (((packed[at++] as number) << 8) | (packed[at++] as number));
    for (let repeats = count(counts & full) + shortest; repeats; repeats--) bytes[to++] = bytes[from++] as number;
  }
}

/** To repeat fewer bytes would take as much room as it saves. */
const shortest = 4;
const farthest = 0xffff;
const full = 15;
const seenBits = 12;

/** Fresh memory for each block would take longer than unpacking it. */
let opened = new Uint8Array(0);

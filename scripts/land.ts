import { readFileSync } from "node:fs";
import type { Plugin } from "vite";

type Point = [x: number, y: number];

/** What the app's own maps show, and how exactly, in degrees: the atlas of the whole world would be 3 MB. */
const region = { west: 25.5, south: 35.5, east: 45, north: 42.5 };
const exactness = 0.006;

/** The coasts of Turkey and around, for `import land from "virtual:land"`: closed lines of latitude and longitude. */
export const land = (): Plugin => ({
  name: "land",
  resolveId: (id) => (id === "virtual:land" ? `\0${id}` : undefined),
  load: (id) => (id === "\0virtual:land" ? `export default ${JSON.stringify(coasts())}` : undefined),
});

interface Atlas {
  /** Lines that shapes share. Each point is given by its distance from the one before, in steps. */
  arcs: Point[][];
  transform: { scale: Point; translate: Point };
  /** Shapes by the numbers of their lines; one that runs backwards has the number `~n`. */
  objects: { land: { geometries: { arcs: number[][][] }[] } };
}

function coasts() {
  const file = new URL("../node_modules/world-atlas/land-10m.json", import.meta.url);
  const { arcs, transform, objects }: Atlas = JSON.parse(readFileSync(file, "utf8"));
  const { scale, translate } = transform;
  const lineOf = (number: number) => {
    let [x, y] = [0, 0];
    const line = arcs[number < 0 ? ~number : number]?.map(([dx, dy]): Point => {
      x += dx;
      y += dy;
      return [x * scale[0] + translate[0], y * scale[1] + translate[1]];
    });
    return (number < 0 ? line?.reverse() : line) ?? [];
  };
  return objects.land.geometries
    .flatMap((shape) => shape.arcs.flat())
    .map((numbers) => simplify(cut(numbers.flatMap(lineOf))))
    .filter((line) => line.length > 3)
    .map((line) => line.map(([x, y]) => [Number(y.toFixed(3)), Number(x.toFixed(3))]));
}

/** Cuts a closed line off at each side of the region in turn. */
function cut(line: Point[]): Point[] {
  const sides = [
    [0, region.west, 1],
    [1, region.south, 1],
    [0, region.east, -1],
    [1, region.north, -1],
  ] as const;
  return sides.reduce((rest, [axis, edge, sign]) => {
    const left: Point[] = [];
    let before = rest.at(-1);
    for (const point of rest) {
      const isIn = (point[axis] - edge) * sign >= 0;
      if (before && isIn !== (before[axis] - edge) * sign >= 0) {
        const share = (edge - before[axis]) / (point[axis] - before[axis]);
        left.push([before[0] + share * (point[0] - before[0]), before[1] + share * (point[1] - before[1])]);
      }
      if (isIn) left.push(point);
      before = point;
    }
    return left;
  }, line);
}

/** Leaves out the points that lie nearly on the way between others. */
function simplify(line: Point[]): Point[] {
  const [from, to] = [line[0], line.at(-1)];
  if (!from || !to) return line;
  const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
  const length = Math.hypot(dx, dy);
  const distances = line.map(([x, y]) =>
    length ? Math.abs(dx * (from[1] - y) - (from[0] - x) * dy) / length : Math.hypot(x - from[0], y - from[1]),
  );
  const most = Math.max(...distances);
  if (most < exactness) return [from, to];
  const farthest = distances.indexOf(most);
  return [...simplify(line.slice(0, farthest + 1)).slice(0, -1), ...simplify(line.slice(farthest))];
}

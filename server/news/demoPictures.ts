/**
 * The pictures of the demo news: drawings of a kilobyte or so, three wide by two high. What matters
 * stands in the middle, since lists and cards cut the edges off.
 */
const scene = (top: string, bottom: string, ...shapes: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400"><linearGradient id="g" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient><path fill="url(#g)" d="M0 0h600v400H0z"/>${shapes.join("")}</svg>`;

/**
 * Like the helpers after it, this returns a piece of SVG as a string, so pieces can be joined with
 * `+`. What comes later in the string is painted over what came before. The canvas is 600 by 400,
 * with y growing downwards.
 */
const disc = (x: number, y: number, r: number, fill: string) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`;
/**
 * `x` and `y` are the top left corner, unlike in `disc`, where they are the centre. Giving only
 * `rx` rounds the corners evenly, because SVG takes the other radius from it.
 */
const box = (x: number, y: number, width: number, height: number, fill: string, r = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${r}" fill="${fill}"/>`;
/**
 * The colour comes first here and in `line`, but last in `disc` and `box`. Both are strings, so a
 * swapped colour and path compile and draw nothing useful.
 */
const area = (fill: string, d: string) => `<path fill="${fill}" d="${d}"/>`;
const line = (colour: string, width: number, d: string) =>
  `<path fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" d="${d}"/>`;
/**
 * The shape is first turned around its own origin and then moved, so it should be drawn around
 * 0,0. `turn` is in degrees, clockwise on the screen. The rays of `solar` use this: twelve copies
 * of one line, 30 degrees apart, make the full circle.
 */
const at = (x: number, y: number, shape: string, turn = 0) =>
  `<g transform="translate(${x} ${y})rotate(${turn})">${shape}</g>`;
/**
 * Calls `draw` with 0 to `count - 1` and joins the results into one string. In `cafeteria`, six
 * boxes at `i * 100` with a width of 50 give stripes that start at 0, 100 and so on up to 500.
 */
const along = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join("");

/**
 * The hub has to come second or the tyre would cover it. With the usual radius of 30 it measures
 * 13.5.
 */
const wheel = (x: number, y: number, r = 30) => disc(x, y, r, "#263043") + disc(x, y, r * 0.45, "#dfe5ee");
/**
 * `x` and `y` mark the left end of the flat base, not the middle. The three arcs lead from there
 * to a point 102 to the right at the same height, and closing the path draws the base. The last
 * two digits of the colour make it partly transparent, so the sky shows through.
 */
const cloud = (x: number, y: number) =>
  at(x, y, area("#ffffffb0", "M0 0a22 22 0 0 1 6-43 36 36 0 0 1 66-8 28 28 0 0 1 30 51z"));
/**
 * `y` is the height at the left edge. The ridge is at `y - 20` in the middle and at `y - 50` on
 * the right: for 290 that is 290, 270 and 240. The `t` mirrors the first curve, so a rise is
 * followed by a dip without a kink. The shape runs on below the canvas, which cuts it off.
 */
const hills = (colour: string, y: number) => area(colour, `M0 ${y}q150-90 300-20t300-30v400H0z`);
/**
 * `x` and `y` are the centre of the head. The shoulders begin at 35 and the head reaches down to
 * 42, so the head must be drawn after the shirt to cover the gap at the neck, and the hair after
 * the head.
 */
const person = (x: number, y: number, shirt: string, skin: string, hair: string) =>
  at(
    x,
    y,
    area(shirt, "M-70 130c0-70 30-95 70-95s70 25 70 95z") +
      disc(0, 0, 42, skin) +
      area(hair, "M-44 2c-4-66 92-66 88 0-12-24-60-20-88 0z"),
  );

/**
 * One colour for each of the six tiles on the screen in `phone`. The tiles stand in two columns:
 * tile 3 is in column 1 and row 1, at 4 and -4 from the middle of the phone. Drawing more tiles
 * there needs more colours here.
 */
const tints = ["#ffd9a0", "#c9f2e7", "#d9e4ff", "#ffc2a6", "#cdeaff", "#e6dbff"];
/**
 * Centre and radius of each kernel. `cinema` derives the colour from the height: the two whose y
 * is a multiple of 20, at 160 and 120, get the darker yellow, so moving a kernel can change its
 * colour. The lowest ones reach below 170, where the bucket begins, and are drawn after it to lie
 * over its rim.
 */
const popcorn = [
  [222, 160, 24],
  [262, 145, 28],
  [306, 150, 30],
  [350, 145, 26],
  [380, 162, 22],
  [244, 120, 22],
  [290, 108, 26],
  [334, 114, 24],
  [312, 76, 20],
];

/**
 * The keys are what the stories in demoNews.ts name in `picture`. All scenes are built when the
 * module loads, so the constants they use must stand above this object. `runner`, `panel`, `spine`
 * and `word` may stand below, because function declarations are hoisted. In each scene the first
 * two colours are the top and bottom of the background, and the shapes follow from back to front.
 * Colours with four or eight hex digits carry their opacity at the end: `#ffffff26` is white at
 * about 15 percent.
 */
export const pictures = {
  cafeteria: scene(
    "#ffd9a0",
    "#ffb46b",
    along(6, (i) => box(i * 100, 0, 50, 400, "#ffffff26")),
    disc(300, 210, 142, "#0000001a"),
    disc(300, 200, 140, "#fff"),
    disc(300, 200, 104, "#f1f4f8"),
    area("#58b368", "M222 205c-10-60 60-90 96-58 30-8 50 20 36 44-10 40-100 70-132 14z"),
    area("#8fd694", "M246 196c4-34 50-46 68-18-8 34-50 42-68 18z"),
    disc(338, 232, 24, "#ff7a45"),
    disc(300, 250, 20, "#ff9c6b"),
    disc(352, 190, 15, "#e23e57"),
    disc(326, 160, 11, "#e23e57"),
    line("#fff", 12, "M110 110v180M92 110v44q0 20 18 20t18-20v-44M490 290V110q-34 30-30 96h30"),
  ),
  conveyor: scene(
    "#1f3a5f",
    "#35608f",
    along(4, (i) => box(30 + i * 150, 40, 90, 70, "#ffffff14", 8)),
    box(0, 300, 600, 26, "#10233c"),
    along(9, (i) => disc(24 + i * 69, 313, 9, "#5f86b3")),
    along(3, (i) => box(60 + i * 190, 220, 110, 80, "#ffb84d", 10) + box(60 + i * 190, 246, 110, 12, "#e08e1b")),
    line("#ff6b57", 26, "M300 0v70l90 50-60 70"),
    disc(300, 72, 22, "#fff"),
    disc(390, 120, 18, "#fff"),
    line("#fff", 10, "M312 214l6-26 26 0 8 24"),
  ),
  shuttle: scene(
    "#8fd3ff",
    "#dff3ff",
    disc(470, 90, 44, "#ffd95a"),
    cloud(90, 110),
    hills("#7ecb8f", 290),
    box(0, 320, 600, 80, "#4a5568"),
    along(7, (i) => box(10 + i * 95, 356, 50, 8, "#fff", 4)),
    box(110, 150, 380, 170, "#eb1b2e", 26),
    box(110, 262, 380, 18, "#fff"),
    along(4, (i) => box(134 + i * 76, 174, 62, 64, "#cdeaff", 8)),
    box(440, 174, 50, 106, "#cdeaff", 8),
    wheel(200, 322),
    wheel(400, 322),
  ),
  run: scene(
    "#ffd3a5",
    "#fd8a6b",
    disc(300, 190, 90, "#fff2c9"),
    area("#3f8fb5", "M0 210h600v90H0z"),
    line("#ffffff66", 5, "M60 236h90m120 20h110m60-22h80"),
    area("#f6e2c3", "M0 290q300-40 600 0v110H0z"),
    ...[at(215, 150, runner("#eb1b2e")), at(395, 170, runner("#1f3a5f"))],
  ),
  health: scene(
    "#c9f2e7",
    "#8fdcc8",
    disc(300, 200, 170, "#ffffff40"),
    area("#eb4a5a", "M300 330c-70-56-140-108-140-180 0-84 104-104 140-36 36-68 140-48 140 36 0 72-70 124-140 180z"),
    line("#fff", 14, "M120 210h110l26-54 44 104 34-70 18 20h128"),
  ),
  solar: scene(
    "#59b6f0",
    "#c5e9ff",
    disc(300, 110, 56, "#ffd23f"),
    along(12, (i) => at(300, 110, line("#ffd23f", 10, "M0-76v-14"), i * 30)),
    hills("#67b978", 270),
    ...[100, 300, 500].map((x) => at(x, 300, panel())),
  ),
  idea: scene(
    "#6a4fc4",
    "#a98bf0",
    disc(300, 180, 150, "#ffffff1f"),
    line("#ffe27a", 12, "M300 30V10M160 80l-16-16M440 80l16-16M110 190H86M490 190h24"),
    area("#ffd84d", "M300 70a100 100 0 0 1 62 178c-14 12-18 24-18 42h-88c0-18-4-30-18-42A100 100 0 0 1 300 70z"),
    line("#fff8dc", 10, "M272 290l-14-86 42 26 42-26-14 86"),
    box(258, 298, 84, 18, "#e8ecf4", 9),
    box(264, 322, 72, 18, "#c6cede", 9),
    box(280, 346, 40, 14, "#e8ecf4", 7),
  ),
  mentor: scene(
    "#ffe3d3",
    "#ffc2a6",
    person(200, 230, "#1f3a5f", "#f2bd94", "#5b3a29"),
    person(400, 230, "#eb1b2e", "#d99a6c", "#2b2230"),
    area(
      "#fff",
      "M190 50h130a24 24 0 0 1 24 24v40a24 24 0 0 1-24 24h-80l-34 30 6-30h-22a24 24 0 0 1-24-24V74a24 24 0 0 1 24-24z",
    ),
    along(3, (i) => disc(215 + i * 40, 94, 10, "#ff9472")),
  ),
  safety: scene(
    "#3b4a63",
    "#5d7190",
    along(8, (i) => area("#ffc62b", `M${i * 90 - 40} 400l50-60h45l-50 60z`)),
    area("#ffc62b", "M140 270a160 150 0 0 1 320 0z"),
    area("#ffdd72", "M262 130q38-16 76 0v140h-76z"),
    box(110, 262, 380, 34, "#f0a800", 17),
    line("#fff9", 10, "M186 220q14-50 46-68"),
  ),
  family: scene(
    "#bfe6ff",
    "#e9f7ff",
    hills("#a7dba8", 320),
    line("#8d99ae", 8, "M300 96V66"),
    disc(300, 58, 14, "#eb1b2e"),
    box(220, 96, 160, 110, "#5b8def", 28),
    disc(265, 148, 20, "#fff"),
    disc(335, 148, 20, "#fff"),
    disc(268, 150, 9, "#1f3a5f"),
    disc(338, 150, 9, "#1f3a5f"),
    line("#fff", 8, "M276 182q24 14 48 0"),
    box(236, 216, 128, 110, "#ffb84d", 20),
    disc(300, 262, 20, "#fff"),
    line("#5b8def", 20, "M226 236l-50 36M374 236l54-30M270 330v24M330 330v24"),
    disc(470, 330, 34, "#eb1b2e"),
    line("#fff", 8, "M440 318q30 24 60 0"),
  ),
  award: scene(
    "#0f7f86",
    "#3cb8ab",
    disc(300, 190, 165, "#ffffff1c"),
    line("#ffd84d", 18, "M226 120h-60q0 80 74 90M374 120h60q0 80-74 90"),
    area("#ffd84d", "M216 90h168c0 110-30 160-84 166-54-6-84-56-84-166z"),
    box(286, 250, 28, 50, "#f2b705"),
    box(240, 296, 120, 34, "#7b4b2a", 8),
    area("#fff", "M300 122l14 29 32 4-23 22 6 32-29-15-29 15 6-32-23-22 32-4z"),
    disc(110, 80, 8, "#ffd84d"),
    disc(490, 70, 10, "#ff8f70"),
    disc(520, 260, 7, "#fff"),
    disc(84, 250, 9, "#ff8f70"),
  ),
  phone: scene(
    "#ff8a80",
    "#eb1b2e",
    disc(300, 200, 180, "#ffffff1f"),
    at(
      300,
      200,
      box(-92, -172, 184, 344, "#232c3d", 30) +
        box(-80, -160, 160, 320, "#fff", 20) +
        box(-80, -160, 160, 70, "#eb1b2e", 20) +
        along(6, (i) => box(-64 + (i % 2) * 68, -72 + Math.floor(i / 2) * 68, 60, 58, tints[i] ?? "", 12)),
      -8,
    ),
  ),
  fuel: scene(
    "#2b6cb0",
    "#63b3ed",
    box(0, 330, 600, 70, "#2c3e50"),
    box(210, 80, 150, 255, "#eb1b2e", 18),
    box(232, 104, 106, 70, "#dff3ff", 10),
    area("#fff", "M285 196c24 34 34 50 34 68a34 34 0 0 1-68 0c0-18 10-34 34-68z"),
    line("#1a2533", 14, "M360 190h24q20 0 20 20v60q0 22 20 22t20-22V150l-24-24"),
    box(190, 326, 190, 18, "#1a2533", 6),
  ),
  shoes: scene(
    "#fff0c2",
    "#ffd166",
    disc(300, 210, 150, "#ffffff66"),
    area("#eb1b2e", "M130 250c-6-50 6-96 26-110 30 30 70 24 92-6l110 84c50 10 112 16 122 62z"),
    area("#b31220", "M130 250l8-60c60 50 130 70 342 90z"),
    area("#fff", "M126 252h356c14 30-6 46-30 46H166c-30 0-44-18-40-46z"),
    line("#fff", 10, "M262 158l-26 26M292 180l-26 26M322 202l-26 26"),
  ),
  tourism: scene(
    "#8be0ff",
    "#e3f8ff",
    disc(460, 90, 46, "#ffd23f"),
    area("#1f9ec9", "M0 190h600v100H0z"),
    line("#ffffff80", 6, "M40 220h90m70 24h120m90-24h110"),
    area("#ffe2a8", "M0 270q300-50 600 10v120H0z"),
    line("#8a5a34", 12, "M300 350l-26-210"),
    area("#eb1b2e", "M120 168c30-110 210-140 300-38z"),
    area("#fff", "M190 158c10-60 40-96 70-102 40 20 70 50 84 82z"),
    area("#eb1b2e", "M232 152c4-50 14-80 28-96 22 22 38 52 46 86z"),
    at(400, 330, box(-70, -12, 150, 24, "#3f5fa4", 12), -10),
  ),
  language: scene(
    "#d9e4ff",
    "#9db8ff",
    area(
      "#3f5fa4",
      "M110 80h230a30 30 0 0 1 30 30v80a30 30 0 0 1-30 30H220l-50 44 6-44h-66a30 30 0 0 1-30-30v-80a30 30 0 0 1 30-30z",
    ),
    area(
      "#fff",
      "M300 180h200a28 28 0 0 1 28 28v74a28 28 0 0 1-28 28h-40l8 40-50-40H300a28 28 0 0 1-28-28v-74a28 28 0 0 1 28-28z",
    ),
    word(225, 168, "#fff", "Merhaba"),
    word(400, 262, "#3f5fa4", "Hola!"),
  ),
  cinema: scene(
    "#3a1c4a",
    "#7a2e5d",
    area("#ffffff22", "M300 0L80 400h440z"),
    area("#fff", "M210 170h180l-24 190H234z"),
    ...[224, 274, 324].map((x) => area("#eb1b2e", `M${x} 170h28l${(300 - x - 14) / 10} 190h-22z`)),
    ...popcorn.map(([x = 0, y = 0, r = 0]) => disc(x, y, r, y % 20 ? "#fff3c4" : "#ffe08a")),
  ),
  headphones: scene(
    "#d7f5f0",
    "#7fd8cb",
    disc(300, 210, 165, "#ffffff55"),
    line("#263043", 26, "M180 250v-40a120 120 0 0 1 240 0v40"),
    box(150, 226, 60, 110, "#eb1b2e", 26),
    box(390, 226, 60, 110, "#eb1b2e", 26),
    box(196, 236, 22, 90, "#263043", 11),
    box(382, 236, 22, 90, "#263043", 11),
    line("#263043", 10, "M276 226v60m24-84v108m24-84v60"),
  ),
  tyres: scene(
    "#ffcf8f",
    "#ff9f5a",
    box(0, 336, 600, 64, "#4a5568"),
    disc(300, 200, 150, "#232c3d"),
    along(12, (i) => at(300, 200, box(-9, -158, 18, 26, "#232c3d", 4), i * 30)),
    disc(300, 200, 96, "#e8ecf4"),
    along(5, (i) => at(300, 200, box(-13, -88, 26, 80, "#9aa6ba", 10), i * 72)),
    disc(300, 200, 26, "#eb1b2e"),
  ),
  dentist: scene(
    "#bfeaf5",
    "#78cfe6",
    disc(300, 200, 165, "#ffffff45"),
    area(
      "#fff",
      "M300 116c40-34 120-30 124 44 4 60-26 76-36 130-8 44-46 50-52 4-6-40-10-56-36-56s-30 16-36 56c-6 46-44 40-52-4-10-54-40-70-36-130 4-74 84-78 124-44z",
    ),
    line("#bfe3ee", 10, "M210 160q6-30 34-32"),
    area("#ffd84d", "M452 70l9 22 22 9-22 9-9 22-9-22-22-9 22-9z"),
    area("#ffd84d", "M150 270l7 16 16 7-16 7-7 16-7-16-16-7 16-7z"),
  ),
  books: scene(
    "#f8e7d3",
    "#e9c39a",
    box(0, 322, 600, 78, "#a56a3d"),
    ...[
      [150, 120, 56, "#eb1b2e"],
      [210, 90, 46, "#1f3a5f"],
      [260, 140, 62, "#ffb84d"],
      [326, 104, 44, "#3c9d8f"],
    ].map(([x, y, width, colour]) => spine(Number(x), Number(y), Number(width), String(colour))),
    at(374, 128, box(0, 0, 50, 204, "#6a4fc4", 5) + box(0, 26, 50, 10, "#fff8"), -14),
  ),
  gym: scene(
    "#ffb199",
    "#eb4a5a",
    disc(300, 200, 165, "#ffffff22"),
    at(
      300,
      200,
      box(-170, -14, 340, 28, "#e8ecf4", 14) +
        [-1, 1]
          .map(
            (side) =>
              box(side * 118 - 20, -84, 40, 168, "#232c3d", 14) + box(side * 158 - 15, -58, 30, 116, "#3f4c66", 12),
          )
          .join(""),
      -24,
    ),
  ),
  concert: scene(
    "#23144d",
    "#7b2d83",
    area("#ffd84d55", "M120 0h40l120 330H40z"),
    area("#63e6ff44", "M440 0h40l90 330H330z"),
    area("#ff6b9d44", "M280 0h40l100 330H180z"),
    area("#ffd84d", "M268 120l110-26v30l-84 20v98a32 26 0 1 1-26-26z"),
    disc(352, 222, 28, "#ffd84d"),
    box(352, 100, 28, 122, "#ffd84d"),
    area(
      "#140a2e",
      "M0 400v-70q30-50 60 0 34-60 70 0 30-44 62 0 36-60 72 0 30-46 64 0 34-58 70 0 30-46 62 0 36-58 72 0 34-46 68 0v70z",
    ),
  ),
  charging: scene(
    "#c8f3d4",
    "#7ddc9a",
    hills("#58b874", 300),
    box(0, 330, 600, 70, "#4a5568"),
    area(
      "#1f3a5f",
      "M90 320v-50c0-26 20-34 50-38l46-56c10-12 24-18 40-18h88c20 0 34 8 46 22l40 48c40 6 60 20 60 52v40z",
    ),
    area("#cdeaff", "M196 228l34-42c6-6 12-8 20-8h24v50zM290 178h22c12 0 20 4 28 14l30 36h-80z"),
    wheel(180, 322),
    wheel(380, 322),
    line("#232c3d", 10, "M460 290q50 0 40-60"),
    box(476, 110, 60, 122, "#fff", 14),
    area("#ffb800", "M512 126l-24 46h16l-8 38 28-50h-16z"),
  ),
};

/**
 * Drawn around its own origin, near the head, and put in place by `at`. The arms start at 44 and
 * the legs at 96; the broad line of the shirt comes after them and hides where they join. The
 * lower foot ends at 174, which is what to add to `y` to find the ground.
 */
function runner(shirt: string) {
  // Shared by arms and head so that they match. Only the shirt differs between the two runners.
  const skin = "#e0a47c";
  return (
    line(skin, 16, "M0 44l-34 26 20 26M0 44l40 16 20-26") +
    line("#263043", 18, "M0 96l38 26-10 52M0 96l-26 40-46-6") +
    line(shirt, 32, "M6 44l-6 46") +
    disc(16, 6, 20, skin) +
    area("#2b2230", "M-4 2c0-30 40-30 40-6-14-6-26-4-40 6z")
  );
}

/**
 * The origin is where the post meets the panel, and the foot stands 70 below it. The face slants
 * by 20 from top to bottom, and the two upright grid lines shift by the same 20 to stay parallel
 * to its sides. It reaches from -84 to 84, so panels 200 apart, as in `solar`, do not touch.
 */
function panel() {
  return (
    line("#55637a", 12, "M0 0v70") +
    area("#1f3a5f", "M-64-60H84L64 30H-84z") +
    line("#7fb2e5", 4, "M-74-15H74M-15-60l-20 90M35-60L15 30")
  );
}

/**
 * `y` is the top of the book, and the height follows from it so that all spines end at 324. A top
 * of 120 gives a book 204 high, a top of 90 one of 234. The shelf begins at 322 and is drawn
 * earlier, so the books overlap its edge and leave no gap.
 */
function spine(x: number, y: number, width: number, colour: string) {
  // The upper band moves with the top of the book, while the lower one stays at 280 and lines up
  // across the shelf. Both come after the cover, which would hide them otherwise.
  return box(x, y, width, 324 - y, colour, 5) + box(x, y + 26, width, 10, "#fff8") + box(x, 280, width, 10, "#fff8");
}

/**
 * `x` is the middle of the word and `y` the line it stands on, not its top. The text goes into the
 * markup as it is, so it has to be plain letters and signs that mean nothing in XML.
 */
function word(x: number, y: number, fill: string, text: string) {
  return `<text x="${x}" y="${y}" fill="${fill}" font-family="sans-serif" font-weight="700" font-size="46" text-anchor="middle">${text}</text>`;
}

/** The pictures of the demo news. */
const scene = (sky: string, shapes: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400"><rect width="600" height="400" fill="${sky}"/>${shapes}</svg>`;

/**
 * A white disc of radius 90, see-through enough to tint the sky behind it. The centres used below
 * keep it whole inside the 600 by 400 view: the rightmost, at 444, ends at 534, the lowest, at
 * 269, at 359.
 */
const sun = (x: number, y: number) => `<circle cx="${x}" cy="${y}" r="90" fill="#fff" opacity=".35"/>`;

/**
 * Each entry moves the hue on by 47 degrees, wrapping at 360, so that no two skies are alike:
 * after 329 comes 376, which is 16. The sun moves likewise, 83 to the right and 37 down, less 300
 * or 160 when it gets too far.
 */
export const pictures = {
  cafeteria: scene("hsl(0 60% 62%)", sun(150, 120)),
  conveyor: scene("hsl(47 60% 62%)", sun(233, 157)),
  shuttle: scene("hsl(94 60% 62%)", sun(316, 194)),
  run: scene("hsl(141 60% 62%)", sun(399, 231)),
  health: scene("hsl(188 60% 62%)", sun(182, 268)),
  solar: scene("hsl(235 60% 62%)", sun(265, 145)),
  idea: scene("hsl(282 60% 62%)", sun(348, 182)),
  mentor: scene("hsl(329 60% 62%)", sun(431, 219)),
  safety: scene("hsl(16 60% 62%)", sun(214, 256)),
  family: scene("hsl(63 60% 62%)", sun(297, 133)),
  award: scene("hsl(110 60% 62%)", sun(380, 170)),
  phone: scene("hsl(157 60% 62%)", sun(163, 207)),
  fuel: scene("hsl(204 60% 62%)", sun(246, 244)),
  shoes: scene("hsl(251 60% 62%)", sun(329, 121)),
  tourism: scene("hsl(298 60% 62%)", sun(412, 158)),
  language: scene("hsl(345 60% 62%)", sun(195, 195)),
  cinema: scene("hsl(32 60% 62%)", sun(278, 232)),
  headphones: scene("hsl(79 60% 62%)", sun(361, 269)),
  tyres: scene("hsl(126 60% 62%)", sun(444, 146)),
  dentist: scene("hsl(173 60% 62%)", sun(227, 183)),
  books: scene("hsl(220 60% 62%)", sun(310, 220)),
  gym: scene("hsl(267 60% 62%)", sun(393, 257)),
  concert: scene("hsl(314 60% 62%)", sun(176, 134)),
  charging: scene("hsl(1 60% 62%)", sun(259, 171)),
};

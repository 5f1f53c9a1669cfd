/*
 * Draws the smaller pictures around the game as SVG text when the module loads: puffs, a shadow, a
 * turning coin, petals and the pictures for the page. Small helpers hold what a group has in
 * common, and the entries add their own numbers or colours. The popups reuse finished drawings of
 * the animals and pieces, so a change there shows here too.
 */
import type { Frames } from '#task-framework/task-folder/art';
import { circle, glint, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';
import { bat, bird } from './animals';
import { madera, maderaMusgo } from './pieces';

const puff = (lumps: readonly (readonly number[])[]) => {
  // Each lump is x, y and radius. All circles go into one path, which is painted twice: first as
  // the darker edge, then in white, moved by -3,-5.
  const shape = lumps.map(([x, y, r]) => circle(x, y, r)).join('');
  return svg(160, 120, `<path d="${shape}" fill="#DDE9EA"/><g transform="translate(-3 -5)"><path d="${shape}" fill="#FFFDF8"/></g>`);
};

/**
 * setupAnimations uses these keys as the frames of its three cloud animations, so they must be
 * renamed in both places.
 */
export const puffs = {
  nube1: puff([
    [80, 62, 34],
    [48, 70, 24],
    [112, 70, 26],
  ]),
  nube2: puff([
    [76, 54, 38],
    [38, 74, 26],
    [118, 66, 30],
    [86, 84, 24],
  ]),
  nube3: puff([
    [54, 52, 28],
    [104, 46, 24],
    [36, 82, 18],
    [122, 82, 22],
    [80, 82, 20],
  ]),
};

/**
 * The ellipse stops 14 short of the sides and 13 short of top and bottom, which leaves the blur
 * some room.
 */
export const sombra = svg(
  360,
  170,
  '<ellipse cx="180" cy="85" rx="166" ry="72" fill="#003536" opacity=".8" filter="url(#soft8)"/>',
);

const TURNS = 10;
/** A coin that turns: it gets narrow and wide again. */
export const coin: Frames = Object.fromEntries(
  Array.from({ length: TURNS }, (_, i) => {
    // Ten frames make half a turn, which is enough because the coin looks the same from both
    // sides. Frame 0 is 1 wide and frame 5 would be 0, so 0.12 keeps its edge visible; frame 9 is
    // back at 0.95.
    const width = Math.max(0.12, Math.abs(Math.cos((Math.PI * i) / TURNS)));
    const face =
      solid(circle(64, 64, 54), 'amber', { depth: 7 }) +
      `<path d="${circle(64, 64, 40)}" fill="none" stroke="#DE9100" stroke-width="5"/>` +
      '<path d="M64 36L72 54L92 56L77 69L82 89L64 78L46 89L51 69L36 56L56 54Z" fill="#FFFDF8"/>' +
      glint(42, 38, 10, 5);
    // Scaling works from 0, so the centre at 64 is moved there and back; otherwise the coin would
    // shrink towards its left edge.
    const turned = `<g transform="translate(64 0) scale(${width.toFixed(2)} 1) translate(-64 0)">${face}</g>`;
    return [`turn${i}`, svg(128, 128, turned)];
  }),
);

const PETAL = 'M32 4C52 14 58 34 32 60C6 34 12 14 32 4Z';
const petal = (colour: string) =>
  svg(64, 64, `<path d="${PETAL}" fill="${colour}"/><path d="M32 10C40 24 40 40 32 56" fill="none" stroke="#fff" stroke-width="4" opacity=".6"/>`);
export const particles: Frames = {
  roja: petal('#E2604F'),
  rosa: petal('#FFA9BE'),
  cian: petal('#6FD3D8'),
  morada: petal('#977DD1'),
  azul: petal('#4C79CC'),
  verde: petal('#6CC08A'),
  amarilla: petal('#FFD56B'),
};

/**
 * Shared by the empty and the filled bar, so that one fits exactly over the other.
 */
const BAR = roundedBox(0, 0, 150, 18, 9);
const HEART = 'M40 70C14 52 6 36 8 24C11 8 32 6 40 22C48 6 69 8 72 24C74 36 66 52 40 70Z';
const UP = 'M40 12L68 44H52V68H28V44H12Z';

const popup = (...layers: string[]) =>
  svg(520, 500, `<path d="${circle(260, 250, 236)}" fill="#D5EEF0"/>${layers.join('')}`);
/**
 * Scales first and moves afterwards, so x and y are in popup units: the bat's middle, 128, lands
 * at 128 * 2.5 - 60 = 260 across and 128 * 2.5 - 70 = 250 down, the centre of the disc.
 */
const inside = (picture: string, x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${picture}</g>`;

/**
 * Entry [1] of the bird and the bat is beat1, with the wings nearly raised, since object keys like
 * these keep their order. The heart is cropped to the rows from 2 to 72 by replacing text in the
 * finished SVG: if `svg` wrote its size or view box differently, `replace` would change nothing
 * and raise no error.
 */
export const pagePictures = {
  'ui/normal': svg(150, 18, `<path d="${BAR}" fill="#0D2D30"/>`),
  'ui/loading': svg(150, 18, `<path d="${BAR}" fill="#6CC08A"/><path d="M8 5H142" stroke="#fff" stroke-width="3" stroke-linecap="round" opacity=".5"/>`),
  corazon: svg(80, 80, solid(HEART, 'red', { depth: 6 }) + glint(26, 28, 7, 4)).replace('height="80"', 'height="70"').replace('0 0 80 80', '0 2 80 70'),
  BotonUp: svg(80, 80, `<path d="${UP}" fill="#fff" stroke="#fff" stroke-width="6" stroke-linejoin="round"/>`),
  pajaroPopup: popup(inside(Object.values(bird)[1] as string, -50, -70, 2.5)),
  murcielagoPopup: popup(inside(Object.values(bat)[1] as string, -60, -70, 2.5)),
  maderaMusgoPopup: popup(inside(madera + maderaMusgo, 84, 40, 0.8)),
  height: svg(25, 15, '<path d="M3 15V1" stroke="#fff" stroke-width="2" stroke-linecap="round"/><path d="M4 1H23L18 5.5L23 10H4Z" fill="#FFBB01"/>'),
  nube: svg(46, 46, `<path d="${circle(23, 22, 11)}${circle(12, 27, 8)}${circle(34, 27, 8)}M12 35h22v-8h-22Z" fill="#fff"/>`),
};

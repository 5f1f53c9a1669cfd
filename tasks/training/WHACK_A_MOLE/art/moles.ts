import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  disc,
  eye,
  floorShadow,
  glint,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';

const WIDTH = 280;
const HEIGHT = 300;

/** From the waist up. It goes on below the frame, so that no shade lies where the hole cuts it. */
const BODY =
  'M140 0C204 0 241 44 248 112C254 168 260 232 260 360H20C20 232 26 168 32 112C39 44 76 0 140 0Z';
const NOSE =
  'M140 151C159 151 168 160 165 172C162 183 150 190 140 190C130 190 118 183 115 172C112 160 121 151 140 151Z';

/** Rows that bend round the body, from above its head to its waist. */
const rows = (distance: number, draw: (y: number, i: number) => string) =>
  Array.from({ length: Math.ceil(380 / distance) }, (_, i) => draw(i * distance - 20, i)).join('');

/** How much lower a row lies there than at the body's edges. */
const bend = (x: number) => 27 * (1 - ((x - 140) / 140) ** 2);

const stripes = (colour: string) =>
  rows(46, (y) => {
    const band = `M0 ${y - 26}Q140 ${y + 34} 280 ${y - 26}V${y - 4}Q140 ${y + 58} 0 ${y - 4}Z`;
    return `<path d="${band}" fill="${colour}"/>`;
  });

const dots = (colour: string) =>
  rows(39, (y, i) =>
    [0, 1, 2, 3, 4, 5]
      .map((column) => {
        const x = 54 * column + (i % 2 ? 32 : 5);
        return `<circle cx="${x}" cy="${(y + bend(x)).toFixed(1)}" r="10" fill="${colour}"/>`;
      })
      .join(''),
  );

const zigzag = (colour: string) =>
  rows(52, (y) => {
    const corners = Array.from({ length: 13 }, (_, i) => {
      const x = -20 + (i * 320) / 12;
      return `${x.toFixed(1)} ${(y + bend(x) + (i % 2 ? 11 : -11)).toFixed(1)}`;
    });
    return `<path d="M${corners.join('L')}" fill="none" stroke="${colour}" stroke-width="11" stroke-linejoin="round"/>`;
  });

const patches = (colour: string) =>
  [
    'M60 -10C104 -14 128 16 112 52C98 84 58 92 34 72C10 50 18 -4 60 -10Z',
    'M222 36C250 30 276 52 276 88C276 118 240 128 218 108C196 88 194 42 222 36Z',
    'M30 158C56 152 74 174 68 202C62 228 30 236 10 218C-8 200 2 164 30 158Z',
    'M226 178C262 176 282 214 268 248C254 276 212 270 204 236C198 206 204 180 226 178Z',
    'M92 246C124 238 146 258 140 286C134 312 90 316 74 292C62 272 70 252 92 246Z',
  ]
    .map((patch) => `<path d="${patch}" fill="${colour}"/>`)
    .join('');

interface Fur {
  material: Material;
  ground?: 'even' | 'dark';
  pattern?: string;
  muzzle: string;
}

/** Told apart by colour, by lightness and by pattern: any one of them is enough. */
const FURS: Readonly<Record<string, Fur>> = {
  amber: { material: 'amber', ground: 'even', pattern: stripes('#DE9100'), muzzle: '#FFF7E0' },
  teal: { material: 'teal', ground: 'dark', muzzle: '#BFE6DF' },
  violet: { material: 'violet', ground: 'dark', pattern: dots('#D9CDF2'), muzzle: '#EFE8FA' },
  coral: { material: 'coral', ground: 'even', pattern: patches('#B5473A'), muzzle: '#FFE3DA' },
  cream: { material: 'cream', pattern: zigzag('#CBB591'), muzzle: '#FFFDF8' },
};

const rimmedEye = (x: number, rim: string) =>
  disc(x, 140, 18, rim, 'opacity=".85"') + eye(x, 140, 14);

const cheek = (x: number) =>
  `<ellipse cx="${x}" cy="172" rx="17" ry="11" fill="#F6A08D" opacity=".75"/>`;

const mole = ({ material, muzzle, ...look }: Fur) =>
  svg(
    WIDTH,
    HEIGHT,
    solid(BODY, material, { ...look, depth: 13 }) +
      cheek(66) +
      cheek(214) +
      `<ellipse cx="140" cy="192" rx="56" ry="39" fill="${tonesOf(material).deep}" opacity=".3" transform="translate(3 5)"/>` +
      `<ellipse cx="140" cy="192" rx="56" ry="39" fill="${muzzle}"/>` +
      '<path d="M140 186V203M117 208Q129 222 140 208Q151 222 163 208" fill="none" stroke="#173E41" stroke-width="6" stroke-linecap="round" stroke-linejoin="round" opacity=".8"/>' +
      solid(NOSE, 'rose', { ground: 'dark', depth: 5 }) +
      glint(131, 162, 8, 4) +
      rimmedEye(90, muzzle) +
      rimmedEye(190, muzzle) +
      glint(82, 40, 20, 9, 0.7) +
      glint(58, 66, 5, 4, 0.6),
  );

const paw = (x: number) =>
  solid(circle(x, 26, 24), 'rose', { depth: 5 }) +
  `<path d="M${x - 11} 9v11M${x} 9v11M${x + 11} 9v11" fill="none" stroke="#C75F5A" stroke-width="4" stroke-linecap="round" opacity=".7"/>`;

export const moles: Frames = {
  ...Object.fromEntries(Object.entries(FURS).map(([colour, fur]) => [colour, mole(fur)])),
  /** They rest on the hole's edge, or hold a bomb. */
  paws: svg(220, 52, paw(26) + paw(194)),
  mole_shadow: svg(480, 110, floorShadow(334, 55, 115, 50)),
};

/**
 * How all games draw their pieces: a shape gets a ground of one material, a pattern, shade at its lower right, a light
 * rim at its upper left, a glint and a shadow on the floor. Shapes are SVG paths, `art/index.ts` puts them together.
 */

import { inLightness } from './lightness';

/** From light to deep. */
const MATERIALS = {
  pink: ['#FFD5DF', '#FFA9BE', '#EA7A96', '#BC4D71'],
  green: ['#6CC795', '#1F8C5E', '#126446', '#0A4732'],
  teal: ['#6FBDB3', '#17827A', '#00615C', '#00484A'],
  cream: ['#FFFDF8', '#FBF3E4', '#EADCC3', '#CBB591'],
  coral: ['#FFCABA', '#F6A08D', '#EF8470', '#CF5F4C'],
  amber: ['#FFF0BF', '#FFD56B', '#FFBB01', '#DE9100'],
  blue: ['#C9EEF8', '#86D5EA', '#4FBEDC', '#2C93B4'],
  violet: ['#D9CDF2', '#B4A0E0', '#977DD1', '#7357B4'],
  leaf: ['#A9DDB7', '#6CC08A', '#47A66B', '#2E8150'],
  rose: ['#FBD3CD', '#F2A9A2', '#E8867F', '#C75F5A'],
  sun: ['#FFF7CF', '#FDEE9B', '#FBE56A', '#E3BC2C'],
  wood: ['#F0D2A6', '#D9AE79', '#B98650', '#8A5C31'],
  red: ['#F9AFA3', '#E2604F', '#C23A2E', '#8C2219'],
  orange: ['#FFD9AC', '#FDAF5E', '#F08A24', '#C4650F'],
  navy: ['#9DBBEE', '#4C79CC', '#2D55A6', '#1C3A78'],
  ink: ['#5B7E80', '#2F5558', '#173E41', '#0D2D30'],
} as const;

/** Steps of L*, each wide enough to be told apart in grey. */
const SHADES = { pale: 18, deep: -18, deepest: -36 } as const;

type BaseMaterial = keyof typeof MATERIALS;
/** A material, or the same one lighter or darker: `red`, `red-pale`, `red-deep`. */
export type Material = BaseMaterial | `${BaseMaterial}-${keyof typeof SHADES}`;

/** A material's single tones, for patterns and lines. */
export function tonesOf(material: Material) {
  const [name, shadeName] = material.split('-') as [BaseMaterial, keyof typeof SHADES | undefined];
  const tones = MATERIALS[name];
  const [light, base, shade, deep] = shadeName
    ? tones.map((tone) => inLightness(tone, SHADES[shadeName]))
    : tones;
  return { light, base, shade, deep };
}

const ALL_MATERIALS = Object.keys(MATERIALS).flatMap((name) => [
  name as BaseMaterial,
  ...Object.keys(SHADES).map((shade) => `${name}-${shade}` as Material),
]);

/** `full` runs from light to shade, `even` has less contrast, `dark` is for what lies deeper. */
export type Ground = 'full' | 'even' | 'dark';

/** The fill of a shape in a material. */
export const ground = (material: Material, kind: Ground = 'full') => `url(#${material}-${kind})`;

interface Solidity {
  ground?: Ground;
  /** Drawn on the ground and cut to the shape. */
  pattern?: string;
  /** How far shade and rim reach in: 10 for a piece of 200 pixels. */
  depth?: number;
  /** How strong the shade is, from 0 to 1. */
  shade?: number;
  rim?: number;
}

/** A body of one material. */
export function solid(
  shape: string,
  material: Material,
  { ground: kind, pattern = '', depth = 10, shade = 0.62, rim = 0.75 }: Solidity = {},
): string {
  const { light, deep } = tonesOf(material);
  const around = `M-900-900H3000V3000H-900Z${shape}`;
  const edge = (colour: string, opacity: number, blur: number, x: number, y: number) =>
    `<path d="${around}" fill-rule="evenodd" fill="${colour}" opacity="${opacity}" filter="url(#soft${blur})" transform="translate(${x} ${y})"/>`;
  return cutTo(
    shape,
    `<path d="${shape}" fill="${ground(material, kind)}"/>${pattern}` +
      edge(deep, shade, depth > 16 ? 8 : 4, -depth, -1.1 * depth) +
      edge(light, rim, 2, 0.4 * depth, 0.45 * depth),
  );
}

/** Shows only what lies inside the shape. */
export function cutTo(shape: string, content: string): string {
  const id = `cut${shape.replace(/\W/g, '_')}`;
  return `<clipPath id="${id}"><path d="${shape}"/></clipPath><g clip-path="url(#${id})">${content}</g>`;
}

/** Light on a smooth surface, as a slanted spot. */
export const glint = (x: number, y: number, length: number, width: number, opacity = 0.85) =>
  `<ellipse cx="${x}" cy="${y}" rx="${length}" ry="${width}" transform="rotate(-38 ${x} ${y})" fill="#fff" opacity="${opacity}"/>`;

/** The shadow under a piece that stands on something. */
export const floorShadow = (x: number, y: number, length: number, width: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${length}" ry="${width}" fill="url(#contact)"/>`;

/** The shadow that a thing on a wall throws to its lower right. */
export const wallShadow = (shape: string) =>
  `<path d="${shape}" fill="#003536" opacity=".22" filter="url(#soft16)" transform="translate(8 8)"/>`;

/** A cream rim and an amber glow: the piece is in the player's hand. */
export const pickedUp = (piece: string) => `<g filter="url(#over)">${piece}</g>`;

export const circle = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0Z`;

export const roundedBox = (x: number, y: number, width: number, height: number, corner: number) => {
  const arc = (dx: number, dy: number) => `a${corner} ${corner} 0 0 1 ${dx} ${dy}`;
  const [across, down] = [width - 2 * corner, height - 2 * corner];
  return (
    `M${x + corner} ${y}h${across}${arc(corner, corner)}v${down}${arc(-corner, corner)}` +
    `h${-across}${arc(-corner, -corner)}v${-down}${arc(corner, -corner)}Z`
  );
};

/** A tenth of a pixel is as exact as a drawing needs. */
export const short = (value: number) => Math.round(10 * value) / 10;

/** A shape of one colour or paint; `more` are further attributes. */
export const shape = (path: string, fill: string, more = '') =>
  `<path d="${path}" fill="${fill}" ${more}/>`;

export const line = (path: string, colour: string, width: number, more = '') =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

export const disc = (x: number, y: number, radius: number, fill: string, more = '') =>
  oval(x, y, radius, radius, fill, more);

export const oval = (
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  more = '',
) => `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${height}" fill="${fill}" ${more}/>`;

/** Moves, scales and turns a drawing that is made around its own zero point. */
export const placed = (
  drawing: string,
  x: number,
  y: number,
  { scale = 1, mirrored = false, turn = 0 } = {},
) =>
  `<g transform="translate(${short(x)} ${short(y)}) rotate(${turn}) scale(${mirrored ? -scale : scale} ${scale})">${drawing}</g>`;

/** Both halves of a face or a body, from either one. `width` is that of the whole picture; 0 mirrors at x = 0. */
export const mirrored = (half: string, width = 0) =>
  `${half}<g transform="translate(${width} 0) scale(-1 1)">${half}</g>`;

/** A pupil with a glint. `white` is the radius of the eyeball behind it, which looks to `right` and `down`. */
export const eye = (
  x: number,
  y: number,
  radius: number,
  { white = 0, right = 0, down = 0, colour = '#0D2D30' } = {},
) =>
  (white ? disc(x, y, white, '#FFFDF8') : '') +
  disc(x + right, y + down, radius, colour) +
  disc(x + right - 0.3 * radius, y + down - 0.35 * radius, 0.35 * radius, '#fff');

/** A whole picture, with the gradients and filters that its content uses. */
export function svg(width: number, height: number, content: string): string {
  const used = new Set([...content.matchAll(/url\(#([\w-]+)\)/g)].map(([, id]) => id));
  const definitions = [...used].map((id) => DEFINITIONS.get(id) ?? '').join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><defs>${definitions}</defs>${content}</svg>`;
}

const DEFINITIONS = makeDefinitions();

function makeDefinitions(): ReadonlyMap<string, string> {
  const gradient = (
    id: string,
    place: string,
    stops: readonly (readonly [at: number, colour: string])[],
  ) =>
    [
      id,
      `<linearGradient id="${id}" ${place}>${stops.map(([at, colour]) => `<stop offset="${at}" stop-color="${colour}"/>`).join('')}</linearGradient>`,
    ] as const;
  const fade = (
    id: string,
    colour: string,
    stops: readonly (readonly [at: number, opacity: number])[],
  ) =>
    [
      id,
      `<radialGradient id="${id}">${stops.map(([at, opacity]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`).join('')}</radialGradient>`,
    ] as const;
  const filter = (id: string, steps: string) =>
    [
      id,
      `<filter id="${id}" x="-30%" y="-30%" width="160%" height="160%">${steps}</filter>`,
    ] as const;

  const slanted = 'x1=".1" y1="0" x2=".8" y2="1"';
  const materials = ALL_MATERIALS.flatMap((name) => {
    const { light, base, shade, deep } = tonesOf(name);
    return [
      gradient(`${name}-full`, 'x1=".15" y1="0" x2=".75" y2="1"', [
        [0, light],
        [0.45, base],
        [1, shade],
      ]),
      gradient(`${name}-even`, slanted, [
        [0, base],
        [1, shade],
      ]),
      gradient(`${name}-dark`, slanted, [
        [0, shade],
        [1, deep],
      ]),
    ];
  });
  return new Map([
    ...materials,
    ...[2, 4, 8, 16].map((blur) =>
      filter(`soft${blur}`, `<feGaussianBlur stdDeviation="${blur}"/>`),
    ),
    filter(
      'over',
      '<feMorphology in="SourceAlpha" operator="dilate" radius="5" result="wider"/>' +
        '<feFlood flood-color="#FFFDF8"/><feComposite in2="wider" operator="in" result="rim"/>' +
        '<feGaussianBlur in="wider" stdDeviation="9" result="halo"/>' +
        '<feFlood flood-color="#FFBB01"/><feComposite in2="halo" operator="in" result="glow"/>' +
        '<feMerge><feMergeNode in="glow"/><feMergeNode in="glow"/><feMergeNode in="rim"/><feMergeNode in="SourceGraphic"/></feMerge>',
    ),
    fade('contact', '#003536', [
      [0, 0.38],
      [0.6, 0.2],
      [1, 0],
    ]),
    fade('glow', '#FFDC85', [
      [0, 0.95],
      [0.55, 0.45],
      [1, 0],
    ]),
  ]);
}

/** The marks for right and wrong, so many pixels wide and a little higher: 320 × 335, or 302 × 316. */
export const answerMarks = (width: number) => {
  const scale = width / 128;
  const mark = (content: string) =>
    svg(
      width,
      Math.round(134 * scale),
      `<g transform="scale(${scale})">${floorShadow(66, 124, 50, 8)}${content}</g>`,
    );
  return {
    ok: mark(
      solid(circle(64, 64, 54), 'leaf', { depth: 8 }) +
        '<path d="M39 66L57 84L91 46" fill="none" stroke="#0F5A3C" stroke-width="14" stroke-linecap="round" stroke-linejoin="round" opacity=".35" transform="translate(2 4)"/>' +
        '<path d="M39 66L57 84L91 46" fill="none" stroke="#fff" stroke-width="14" stroke-linecap="round" stroke-linejoin="round"/>',
    ),
    ko: mark(
      solid(
        'M64 12C69 12 73 15 77 19L109 51C117 59 117 69 109 77L77 109C69 117 59 117 51 109L19 77C11 69 11 59 19 51L51 19C55 15 59 12 64 12Z',
        'coral',
        { ground: 'dark', depth: 8 },
      ) +
        '<path d="M47 47L81 81M81 47L47 81" fill="none" stroke="#fff" stroke-width="14" stroke-linecap="round"/>',
    ),
  };
};

/** For a button that starts something again: 96 × 96. */
export const reload = svg(
  96,
  96,
  '<path d="M76 30A34 34 0 1 0 82 52" fill="none" stroke="#00615C" stroke-width="11" stroke-linecap="round"/><path d="M84 10V36H58Z" fill="#00615C" stroke="#00615C" stroke-width="6" stroke-linejoin="round"/>',
);

/** Marks that games share. */
export const MARKS = {
  /** 128 × 134 */
  ...answerMarks(128),
  /** 100 × 100 */
  star: svg(
    100,
    100,
    solid(
      'M45.6 14.7Q50 7 54.4 14.7L62 28.1Q64.7 32.8 69.9 33.9L85 37Q93.7 38.8 87.8 45.4L77.4 56.8Q73.8 60.7 74.4 66L76.1 81.4Q77 90.2 68.9 86.6L54.9 80.2Q50 78 45.1 80.2L31.1 86.6Q23 90.2 23.9 81.4L25.6 66Q26.2 60.7 22.6 56.8L12.2 45.4Q6.3 38.8 15 37L30.1 33.9Q35.3 32.8 38 28.1Z',
      'amber',
      { depth: 6 },
    ) + glint(38, 40, 7, 3.6),
  ),
};

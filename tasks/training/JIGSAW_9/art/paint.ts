import { seededSource } from '#task-framework/core/random';
import * as kit from '#task-framework/task-folder/drawing-kit';

export { mirrored } from '#task-framework/task-folder/drawing-kit';

/** Width and height of a picture. It can be cut into 3, 4 and 5. */
export const SIDE = 780;

/** The choices of one picture, which follow from its seed. */
export class Choices {
  private readonly source: () => number;

  constructor(seed: number) {
    this.source = seededSource(seed);
  }

  between(least: number, most: number): number {
    return Math.round(least + (most - least) * this.source());
  }

  pick<T>(list: readonly T[]): T {
    return list[Math.floor(this.source() * list.length)];
  }

  /** All of them in another order. */
  mix<T>(list: readonly T[]): T[] {
    const rest = [...list];
    return list.map(() => rest.splice(Math.floor(this.source() * rest.length), 1)[0]);
  }
}

const seen = (opacity: number) => (opacity < 1 ? `opacity="${opacity}"` : '');

export const fill = (path: string, colour: string, opacity = 1) =>
  kit.shape(path, colour, seen(opacity));

export const line = (path: string, colour: string, width: number, opacity = 1) =>
  kit.line(path, colour, width, seen(opacity));

export const dot = (x: number, y: number, radius: number, colour: string, opacity = 1) =>
  kit.disc(x, y, radius, colour, seen(opacity));

export const oval = (x: number, y: number, rx: number, ry: number, colour: string, opacity = 1) =>
  kit.oval(x, y, rx, ry, colour, seen(opacity));

/** Puts something that is drawn around 0, 0 to its place. */
export const put = (
  content: string,
  x: number,
  y: number,
  { size = 1, turn = 0, flip = false }: { size?: number; turn?: number; flip?: boolean } = {},
) => kit.placed(content, x, y, { scale: size, turn, mirrored: flip });

/** So many copies around 0, 0. */
export const around = (count: number, content: string, from = 0) =>
  Array.from({ length: count }, (_, i) =>
    put(content, 0, 0, { turn: Number((from + (360 * i) / count).toFixed(1)) }),
  ).join('');

/** A body like the kit's, but with a hard edge to its shade: soft ones make 150 pictures slow. */
export function body(shape: string, material: kit.Material, pattern = '', depth = 18): string {
  const { light, deep } = kit.tonesOf(material);
  const rest = `M-900-900H1800V1800H-900Z${shape}`;
  const edge = (colour: string, opacity: number, way: number) =>
    `<path d="${rest}" fill-rule="evenodd" fill="${colour}" opacity="${opacity}" transform="translate(${way} ${way})"/>`;
  return kit.cutTo(
    shape,
    fill(shape, kit.ground(material)) +
      pattern +
      edge(deep, 0.34, -depth) +
      edge(light, 0.5, depth / 3),
  );
}

/** A colour that fades out from its middle. */
export const blush = (x: number, y: number, rx: number, ry: number, colour: string) => {
  const id = `blush${colour.slice(1)}`;
  return (
    `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity=".75"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>` +
    oval(x, y, rx, ry, `url(#${id})`)
  );
};

const GROUNDS = [
  ['#F4FBF6', '#4FBEDC', '#FFC94A'],
  ['#FFF6E6', '#F28C8C', '#57B98C'],
  ['#FDF3F0', '#8E78D0', '#F2B84B'],
  ['#F2FAFB', '#3FA58F', '#E98BA6'],
  ['#FFFBEA', '#F0A04B', '#5AAFD6'],
  ['#F7F3FC', '#E8867F', '#7E8FD8'],
] as const;

const slope = (id: string, colour: string, x: number, y: number) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="${x}" y2="${y}"><stop offset="0" stop-color="${colour}" stop-opacity="0"/><stop offset="1" stop-color="${colour}" stop-opacity=".85"/></linearGradient>`;

export const WHOLE = `M0 0H${SIDE}V${SIDE}H0Z`;

/**
 * Colours whatever lies below it from left to right in one tone and from top to bottom in another: without that,
 * plain parts of a picture could change places unseen.
 */
export const tinted = (across: string, down: string, opacity = 1) =>
  slope('across', across, 1, 0) +
  slope('down', down, 0, 1) +
  `<g opacity="${opacity}">${fill(WHOLE, 'url(#across)')}${fill(WHOLE, 'url(#down)')}</g>`;

/** A ground without a place in it. */
export function plainGround(choices: Choices): string {
  const [light, across, down] = choices.pick(GROUNDS);
  const discs = Array.from({ length: 9 }, () =>
    dot(choices.between(0, SIDE), choices.between(0, SIDE), choices.between(30, 120), '#fff', 0.16),
  );
  return fill(WHOLE, light) + tinted(across, down) + discs.join('');
}

export const picture = (content: string) => kit.svg(SIDE, SIDE, content);

/** A leaf from 0, 0 to the right, 100 long. */
export const leaf = (material: kit.Material = 'leaf') => {
  const { light, base, shade, deep } = kit.tonesOf(material);
  return (
    fill('M0 0C16-36 58-46 100-26C82 10 36 26 0 0Z', shade) +
    fill('M0 0C16-36 58-46 100-26C66-22 30-14 0 0Z', base) +
    line('M2 0Q48-20 88-23M30-12L38-28M52-19L62-33M36-12L50 2M58-18L72-6', light, 2.6, 0.75) +
    line('M-10 6L4 0', deep, 6)
  );
};

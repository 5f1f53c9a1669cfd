import {
  type Ground,
  type Material,
  circle,
  floorShadow,
  glint,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { neuronFrame, segmentFrame } from '../frames';
import { COLORS, type Color } from '../targets';

const SIZE = 140;
const MIDDLE = SIZE / 2;

/** How far rays reach between two of them, from 0 to 1 at the tip: `turn` runs from tip to tip. */
type Ray = (turn: number) => number;

const petal: Ray = (turn) => Math.abs(Math.cos(Math.PI * turn)) ** 0.55;
const spike: Ray = (turn) => Math.abs(1 - 2 * turn);
const tooth: Ray = (turn) => Math.min(1, Math.max(0, 0.5 + 2.6 * Math.cos(2 * Math.PI * turn)));

/** A disc with rays all around, the first one on top. */
function rayed(count: number, inner: number, outer: number, ray: Ray): string {
  const points = Array.from({ length: 180 }, (_, i) => {
    const angle = (2 * Math.PI * i) / 180 - Math.PI / 2;
    const radius = inner + (outer - inner) * ray(((count * i) / 180) % 1);
    const at = (middle: number, share: number) => (middle + radius * share).toFixed(1);
    return `${at(MIDDLE, Math.cos(angle))} ${at(MIDDLE - 2, Math.sin(angle))}`;
  });
  return `M${points.join('L')}Z`;
}

interface Seed {
  readonly material: Material;
  readonly ground?: Ground;
  readonly rays: string;
  /** Of the light disc in the middle. */
  readonly disc: number;
  readonly core?: Material;
}

/** Told apart by their rays and by their lightness, for those who don't see the colours. */
const SEEDS: Readonly<Record<Color, Seed>> = {
  yellow: { material: 'amber', rays: rayed(9, 40, 65, spike), disc: 24 },
  green: { material: 'leaf', ground: 'even', rays: rayed(6, 42, 62, tooth), disc: 24 },
  red: { material: 'red', ground: 'even', rays: rayed(5, 34, 64, petal), disc: 20 },
  blue: { material: 'navy-deep', ground: 'even', rays: rayed(4, 32, 66, spike), disc: 17, core: 'navy' },
};

function draw({ material, ground, rays, disc, core = material }: Seed): string {
  const { light, deep } = tonesOf(core);
  return (
    solid(rays, material, { ground, depth: 7, shade: 0.5 }) +
    `<circle cx="${MIDDLE}" cy="${MIDDLE - 2}" r="${disc}" fill="${light}"/>` +
    `<circle cx="${MIDDLE}" cy="${MIDDLE - 2}" r="${0.54 * disc}" fill="${deep}"/>` +
    glint(48, 44, 9, 4.5)
  );
}

/** Seeds lie on the board, and then on a snake's back, which is larger than they are. */
const BACK = 200;
const BACKS = { player: 'teal', enemy: 'orange' } as const;

const onBack = (seed: Seed, material: Material) =>
  svg(
    BACK,
    BACK,
    solid(circle(BACK / 2, BACK / 2, 84), material, { depth: 12 }) +
      `<g transform="translate(30 32)">${draw(seed)}</g>`,
  );

export const seeds = Object.fromEntries(
  COLORS.flatMap((color) => [
    [neuronFrame(color), svg(SIZE, SIZE, floorShadow(74, 128, 46, 9) + draw(SEEDS[color]))],
    [segmentFrame(color, 'player'), onBack(SEEDS[color], BACKS.player)],
    [segmentFrame(color, 'enemy'), onBack(SEEDS[color], BACKS.enemy)],
  ]),
);

/*
 * Draws the lily frames as SVG when the module loads: each flower once unlit and once lit, and a
 * ripple. The FLOWERS table gives colour, petal outline, rings and pad opening, and lily stacks
 * the pieces that ring and pad make from them. The pieces are drawn around the origin, with up as
 * negative y, and one translate moves the whole flower to the middle of its frame.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  floorShadow,
  glint,
  ground,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';

const SIZE = 300;
const MIDDLE = SIZE / 2;
/**
 * Radius of the pad. The halo reaches PAD + 14 = 132 from the middle, which leaves 18 units for
 * its blur before the frame ends at 150.
 */
const PAD = 118;

/** The outline of a petal that points up from the flower's middle, so long and so wide to each side. */
type Petal = (length: number, width: number) => string;

/**
 * Starts and ends at the origin, with the tip at -l. A cubic curve stays inside its control
 * points, so 1.35 w does not mean that width: halfway along, the edge lies about 0.84 w out.
 */
const pointed: Petal = (l, w) =>
  `M0 0C${-0.9 * w} ${-0.2 * l} ${-1.35 * w} ${-0.62 * l} 0 ${-l}C${1.35 * w} ${-0.62 * l} ${0.9 * w} ${-0.2 * l} 0 0Z`;
const round: Petal = (l, w) =>
  `M0 0C${-0.7 * w} ${-0.25 * l} ${-1.5 * w} ${-l} 0 ${-l}C${1.5 * w} ${-l} ${0.7 * w} ${-0.25 * l} 0 0Z`;
/**
 * The tip dips between two lobes: with a length of 92, the lobes start at about 90 and the dip
 * lies at about 79.
 */
const notched: Petal = (l, w) =>
  `M0 0C${-0.6 * w} ${-0.2 * l} ${-1.7 * w} ${-0.8 * l} ${-0.8 * w} ${-0.98 * l}Q${-0.3 * w} ${-1.06 * l} 0 ${-0.86 * l}Q${0.3 * w} ${-1.06 * l} ${0.8 * w} ${-0.98 * l}C${1.7 * w} ${-0.8 * l} ${0.6 * w} ${-0.2 * l} 0 0Z`;

interface Ring {
  petals: number;
  length: number;
  width: number;
}

interface Flower {
  colour: Material;
  petal: Petal;
  /** From the outer one to the inner one. Each stands in the gaps of the one before. */
  rings: readonly Ring[];
  /** Where the pad is open, in degrees from the top. */
  notch: number;
}

/**
 * The keys become part of the frame names, and LOOKS in assets.ts lists the same ones, so a new
 * flower has to be added in both places.
 */
const FLOWERS: Readonly<Record<string, Flower>> = {
  '01': {
    colour: 'pink',
    petal: pointed,
    rings: [
      { petals: 8, length: 98, width: 23 },
      { petals: 8, length: 76, width: 20 },
      { petals: 8, length: 50, width: 15 },
    ],
    notch: 140,
  },
  '02': {
    colour: 'cream',
    petal: round,
    rings: [
      { petals: 6, length: 90, width: 36 },
      { petals: 6, length: 62, width: 26 },
    ],
    notch: 60,
  },
  '03': {
    colour: 'violet',
    petal: pointed,
    rings: [
      { petals: 5, length: 104, width: 36 },
      { petals: 5, length: 62, width: 24 },
    ],
    notch: 200,
  },
  '04': {
    colour: 'coral',
    petal: notched,
    rings: [
      { petals: 5, length: 92, width: 36 },
      { petals: 5, length: 56, width: 22 },
    ],
    notch: 310,
  },
  '05': {
    colour: 'sun',
    petal: pointed,
    rings: [
      { petals: 14, length: 96, width: 12 },
      { petals: 14, length: 68, width: 10 },
    ],
    notch: 20,
  },
  '06': {
    colour: 'blue',
    petal: round,
    rings: [
      { petals: 4, length: 96, width: 46 },
      { petals: 4, length: 66, width: 32 },
    ],
    notch: 250,
  },
};

const turned = (degrees: number, content: string) =>
  `<g transform="rotate(${degrees.toFixed(1)})">${content}</g>`;

/** A petal is the brighter the more it faces the light at the upper left. */
function ring({ colour, petal }: Flower, { petals, length, width }: Ring, offset: number): string {
  const { light, deep } = tonesOf(colour);
  const shape = petal(length, width);
  const fold = `M0 ${-0.25 * length}V${-0.8 * length}`;
  // An offset of 0.5 turns the ring by half a step: eight petals stand 45 degrees apart, so they
  // begin at 22.5.
  const angles = Array.from({ length: petals }, (_, i) => (360 * (i + offset)) / petals);
  return angles
    .map((angle) => {
      // Angles run clockwise from the top. At 315 degrees, the upper left, the cosine is 1 and the
      // light tone is strongest; at 135 it is -1 and the deep tone is; at 45 neither shows.
      const lit = Math.cos(((angle + 45) * Math.PI) / 180);
      const tone = lit > 0 ? light : deep;
      return turned(
        angle,
        `<path d="${shape}" fill="${deep}" stroke="${deep}" stroke-width="3" opacity=".5"/>` +
          `<path d="${shape}" fill="${ground(colour, 'even')}"/>` +
          `<path d="${shape}" fill="${tone}" opacity="${(0.45 * Math.abs(lit)).toFixed(2)}"/>` +
          `<path d="${fold}" stroke="${deep}" stroke-width="2.5" stroke-linecap="round" opacity=".3"/>`,
      );
    })
    .join('');
}

/** A leaf on the water, open at one place. */
function pad(material: Material, notch: number): string {
  // Turns an angle, measured clockwise from the notch, and a radius into a point. The cosine is
  // negated because y grows downwards in SVG.
  const at = (degrees: number, radius: number) => {
    const angle = ((notch + degrees) * Math.PI) / 180;
    return `${(radius * Math.sin(angle)).toFixed(1)} ${(-radius * Math.cos(angle)).toFixed(1)}`;
  };
  // Starts 34 units out in the notch, runs to a rounded corner, takes the long arc clockwise from
  // 20 to -20 degrees and comes back over the other corner.
  const shape =
    `M${at(0, 34)}L${at(12, PAD - 12)}Q${at(13, PAD)} ${at(20, PAD)}` +
    `A${PAD} ${PAD} 0 1 1 ${at(-20, PAD)}Q${at(-13, PAD)} ${at(-12, PAD - 12)}Z`;
  // The veins stand at 36 to 324 degrees from the notch, so none falls into the opening.
  const veins = Array.from({ length: 9 }, (_, i) => `M0 0L${at(36 * (i + 1), 0.86 * PAD)}`);
  return solid(shape, material, {
    ground: 'even',
    depth: 7,
    shade: 0.5,
    pattern: `<path d="${veins.join('')}" stroke="${tonesOf(material).light}" stroke-width="3" stroke-linecap="round" opacity=".4"/>`,
  });
}

/** The light that a lit lily throws on the water. */
const halo =
  `<circle r="${PAD + 14}" fill="#FFBB01" opacity=".75" filter="url(#soft8)"/>` +
  `<circle r="${PAD + 7}" fill="#FFE08A"/>`;

const heart =
  `<path d="${circle(2, 4, 21)}" fill="#7A4A00" opacity=".25"/>` +
  solid(circle(0, 0, 20), 'amber', { depth: 5 }) +
  glint(-6, -7, 6, 3.5);

function lily(look: string, isLit: boolean): string {
  const flower = FLOWERS[look];
  // Unlit flowers are all teal, so only petals, rings and notch tell them apart.
  const colour: Material = isLit ? flower.colour : 'teal';
  const rings = flower.rings.map((row, i) => ring({ ...flower, colour }, row, i / 2)).join('');
  const shadow = floorShadow(7, 10, PAD + 14, PAD + 12);
  const bud = `<circle r="14" fill="${tonesOf('teal').deep}"/>`;
  // SVG paints in this order, so the halo or shadow must come first and the heart or bud last,
  // over the petal bases.
  return svg(
    SIZE,
    SIZE,
    `<g transform="translate(${MIDDLE} ${MIDDLE})">` +
      (isLit ? halo : shadow) +
      pad(isLit ? 'leaf' : 'green', flower.notch) +
      '<circle cx="5" cy="7" r="66" fill="#0A4732" opacity=".3" filter="url(#soft4)"/>' +
      rings +
      (isLit ? heart : bud) +
      '</g>',
  );
}

const looks = Object.keys(FLOWERS);

export const lilies: Frames = {
  ...Object.fromEntries(looks.map((look) => [`off${look}`, lily(look, false)])),
  ...Object.fromEntries(looks.map((look) => [`on${look}`, lily(look, true)])),
  /** Runs out from a lily that lights up. */
  ripple: svg(
    SIZE,
    SIZE,
    `<circle cx="${MIDDLE}" cy="${MIDDLE}" r="${MIDDLE - 8}" fill="none" stroke="#fff" stroke-width="7" opacity=".8"/>`,
  ),
};

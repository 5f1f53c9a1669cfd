import type { Frames } from '#task-framework/task-folder/art';
import {
  type Material,
  circle,
  glint,
  ground,
  mirrored,
  roundedBox,
  solid,
  svg,
  tonesOf,
} from '#task-framework/task-folder/drawing-kit';
import { VEHICLE_COLORS, type VehicleType } from '../vehicle-types';

/** All vehicles are seen from above, with the front at the upper edge. */
interface Plan {
  width: number;
  height: number;
  /** Where the middle line lies. */
  middle: number;
  /** Drawn around the middle line. */
  draw(paint: Paint): string;
}

interface Paint {
  body: Material;
  /** For stripes and signs on the body. */
  trim: string;
}

const GLASS = '#2F5558';
const TYRE = '#173E41';

const PAINTS: Record<(typeof VEHICLE_COLORS)[number], Paint> = {
  green: { body: 'green', trim: '#FFFDF8' },
  yellow: { body: 'amber', trim: '#FFFDF8' },
  white: { body: 'cream', trim: '#17827A' },
  blue: { body: 'navy', trim: '#FFFDF8' },
  red: { body: 'red', trim: '#FFFDF8' },
};

const fill = (shape: string, colour: string, opacity = 1) =>
  `<path d="${shape}" fill="${colour}" opacity="${opacity}"/>`;

const wheel = (x: number, y: number, width: number, height: number) =>
  fill(roundedBox(x, y, width, height, width / 3), TYRE) +
  fill(roundedBox(x + width * 0.25, y + 4, width * 0.2, height - 8, 2), '#5B7E80', 0.8);

const shadow = (shape: string) =>
  `<path d="${shape}" fill="#003536" opacity=".3" filter="url(#soft4)" transform="translate(5 7)"/>`;

const lamp = (x: number, y: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="9" ry="5" fill="#FFF7CF"/><ellipse cx="${x}" cy="${y}" rx="9" ry="5" fill="none" stroke="#0D2D30" stroke-opacity=".25" stroke-width="1.5"/>`;

const tailLamp = (x: number, y: number) => fill(roundedBox(x, y, 16, 6, 3), '#EF8470');

const PLANS: Record<VehicleType, Plan> = {
  /** A bike with a wide handlebar. */
  moto: {
    width: 80,
    height: 170,
    middle: 44.8,
    draw({ body, trim }) {
      const nose = 'M0 14C14 14 22 26 25 42L20 58H-20L-25 42C-22 26 -14 14 0 14Z';
      const tank = 'M0 50C19 50 25 64 23 80C20 94 12 100 0 100C-12 100 -20 94 -23 80C-25 64 -19 50 0 50Z';
      const seat = 'M0 96C14 96 19 106 18 118L14 146Q10 154 0 154Q-10 154 -14 146L-18 118C-19 106 -14 96 0 96Z';
      const tail = 'M0 128C11 128 14 133 14 140L11 152Q7 158 0 158Q-7 158 -11 152L-14 140C-14 133 -11 128 0 128Z';
      return (
        shadow(nose + tank + seat) +
        wheel(-9, 2, 18, 44) +
        wheel(-10, 122, 20, 46) +
        `<path d="M-31 56Q-16 44 0 46Q16 44 31 56" fill="none" stroke="${TYRE}" stroke-width="7" stroke-linecap="round"/>` +
        mirrored('<path d="M24 51L32 57" stroke="#B98650" stroke-width="10" stroke-linecap="round"/>') +
        solid(nose, body, { depth: 6 }) +
        fill('M-12 30Q0 20 12 30L10 46H-10Z', GLASS, 0.9) +
        solid(tank, body, { depth: 7 }) +
        fill(roundedBox(-4, 52, 8, 46, 4), trim, 0.95) +
        solid(seat, 'ink', { depth: 6 }) +
        solid(tail, body, { depth: 4 }) +
        glint(-11, 66, 7, 3.5)
      );
    },
  },
  /** Round, with two stripes over bonnet and roof. */
  mini: {
    width: 110,
    height: 190,
    middle: 55 * 1.1,
    draw({ body, trim }) {
      const shape =
        'M0 4C30 4 43 10 45 30L46 90L46 160C45 178 34 183 0 183C-34 183 -45 178 -46 160L-46 90L-45 30C-43 10 -30 4 0 4Z';
      return (
        shadow(shape) +
        mirrored(wheel(37, 26, 13, 34) + wheel(37, 126, 13, 34)) +
        solid(shape, body, {
          depth: 9,
          pattern: mirrored(fill('M7 0H19V190H7Z', trim, 0.95)),
        }) +
        mirrored(lamp(30, 14) + tailLamp(20, 174)) +
        mirrored(`<path d="M46 66q8 0 7 8q-4 3 -8 2Z" fill="${TYRE}"/>`) +
        fill('M-34 62Q0 50 34 62L29 84Q0 76 -29 84Z', GLASS) +
        fill('M-29 150Q0 156 29 150L33 164Q0 171 -33 164Z', GLASS) +
        mirrored(fill('M35 70L31 90V146L35 158Z', GLASS, 0.85)) +
        fill('M-26 62Q-12 57 -4 57L-14 79L-25 82Z', '#fff', 0.25) +
        glint(-26, 28, 9, 4) +
        glint(-20, 102, 10, 4, 0.5)
      );
    },
  },
  /** A flat wedge with louvres over the engine. */
  delorean: {
    width: 112,
    height: 215,
    middle: 56,
    draw({ body, trim }) {
      const shape =
        'M0 4C24 4 36 8 40 22L46 70L48 130L49 190C49 204 42 209 30 209H-30C-42 209 -49 204 -49 190L-48 130L-46 70L-40 22C-36 8 -24 4 0 4Z';
      const louvre = (y: number) => fill(roundedBox(-26, y, 52, 7, 3), '#0D2D30', 0.75);
      return (
        shadow(shape) +
        mirrored(wheel(39, 34, 12, 36) + wheel(40, 150, 14, 40)) +
        solid(shape, body, {
          depth: 9,
          pattern: fill('M-9 0H9V86H-9Z', trim, 0.9) + mirrored(fill('M27 4L33 80H29L21 4Z', '#0D2D30', 0.16)),
        }) +
        mirrored(lamp(27, 17)) +
        fill('M-36 84Q0 66 36 84L30 112Q0 103 -30 112Z', GLASS) +
        fill('M-28 83Q-12 75 -2 75L-14 104L-27 107Z', '#fff', 0.25) +
        mirrored(fill('M38 92L33 114V146L39 158Z', GLASS, 0.85)) +
        fill('M-30 148H30L34 196H-34Z', '#0D2D30', 0.3) +
        [152, 164, 176, 188].map(louvre).join('') +
        solid(roundedBox(-50, 197, 100, 13, 6), body, { depth: 4 }) +
        glint(-24, 42, 10, 4) +
        glint(-18, 124, 9, 4, 0.5)
      );
    },
  },
  /** Open and square, with a spare wheel at the back. */
  jeep: {
    width: 116,
    height: 210,
    middle: 58,
    draw({ body, trim }) {
      const shape = roundedBox(-38, 8, 76, 178, 14);
      const wing = roundedBox(30, 18, 24, 52, 10);
      const rearWing = roundedBox(30, 124, 24, 52, 10);
      return (
        shadow(roundedBox(-52, 12, 104, 178, 16)) +
        mirrored(wheel(38, 22, 17, 44) + wheel(38, 128, 17, 44)) +
        mirrored(solid(wing, body, { depth: 5 }) + solid(rearWing, body, { depth: 5 })) +
        solid(shape, body, { depth: 9 }) +
        mirrored(lamp(28, 14)) +
        fill(roundedBox(-24, 16, 48, 5, 2), '#0D2D30', 0.35) +
        fill(roundedBox(-7, 26, 14, 44, 4), trim, 0.95) +
        fill(roundedBox(-34, 74, 68, 13, 5), GLASS) +
        fill('M-30 76H-8L-14 85H-30Z', '#fff', 0.3) +
        solid(roundedBox(-32, 92, 64, 82, 10), 'ink', { depth: 6, rim: 0.3 }) +
        mirrored(solid(roundedBox(4, 100, 24, 28, 7), 'wood', { depth: 4 })) +
        solid(roundedBox(-28, 138, 56, 26, 7), 'wood', { depth: 4 }) +
        `<path d="M-34 133H34" stroke="#EADCC3" stroke-width="6" stroke-linecap="round"/>` +
        solid(roundedBox(-27, 182, 54, 20, 9), 'ink', { depth: 5 }) +
        fill(roundedBox(-12, 186, 24, 12, 6), tonesOf(body).base) +
        glint(-26, 34, 8, 4)
      );
    },
  },
  /** Long, with hatches in its roof. */
  bus: {
    width: 120,
    height: 270,
    middle: 60,
    draw({ body, trim }) {
      const shape = roundedBox(-50, 5, 100, 256, 20);
      const hatch = (y: number) => solid(roundedBox(-16, y, 32, 26, 7), 'cream', { depth: 4 });
      return (
        shadow(shape) +
        mirrored(wheel(44, 46, 11, 36) + wheel(44, 194, 11, 36)) +
        solid(shape, body, {
          depth: 10,
          pattern: mirrored(fill('M30 0H38V270H30Z', trim, 0.9)),
        }) +
        fill('M-42 14Q0 4 42 14L38 34Q0 27 -38 34Z', GLASS) +
        fill('M-34 14Q-18 10 -6 10L-14 30L-33 32Z', '#fff', 0.25) +
        mirrored(`<path d="M50 24q8 -4 9 4v12h-6Z" fill="${TYRE}"/>`) +
        hatch(64) +
        solid(roundedBox(-22, 112, 44, 54, 8), 'cream', { depth: 5 }) +
        [122, 132, 142, 152].map((y) => fill(roundedBox(-15, y, 30, 4, 2), '#CBB591')).join('') +
        hatch(192) +
        mirrored(tailLamp(26, 251)) +
        glint(-38, 56, 10, 4, 0.6)
      );
    },
  },
  /** A cab and a box. */
  truck: {
    width: 120,
    height: 280,
    middle: 60,
    draw({ body, trim }) {
      const cab = 'M0 4C32 4 43 10 44 26V66H-44V26C-43 10 -32 4 0 4Z';
      const box = roundedBox(-52, 74, 104, 198, 9);
      const rib = (y: number) => fill(`M-52 ${y}H52V${y + 4}H-52Z`, '#0D2D30', 0.1);
      return (
        shadow(cab + box) +
        mirrored(wheel(38, 24, 12, 32) + wheel(45, 190, 12, 32) + wheel(45, 228, 12, 32)) +
        fill(roundedBox(-14, 58, 28, 24, 4), TYRE) +
        solid(cab, body, { depth: 8 }) +
        fill('M-37 18Q0 8 37 18L33 38Q0 31 -33 38Z', GLASS) +
        fill('M-30 18Q-16 14 -5 13L-13 34L-29 36Z', '#fff', 0.25) +
        mirrored(`<path d="M44 22q9 -3 9 5v12h-6Z" fill="${TYRE}"/>`) +
        solid(box, body, {
          depth: 10,
          pattern: [108, 142, 176, 210, 244].map(rib).join('') + fill('M-52 96H52V114H-52Z', trim, 0.95),
        }) +
        `<path d="${circle(0, 180, 28)}" fill="${trim}"/>` +
        `<path d="${star(0, 180, 20)}" fill="${ground(body === 'cream' ? 'amber' : body, 'even')}"/>` +
        mirrored(tailLamp(30, 262)) +
        glint(-40, 88, 9, 4, 0.6)
      );
    },
  },
};

function star(x: number, y: number, radius: number): string {
  const points = Array.from({ length: 10 }, (_, i) => {
    const angle = (Math.PI * i) / 5;
    const reach = i % 2 === 0 ? radius : radius * 0.48;
    return `${(x + reach * Math.sin(angle)).toFixed(1)} ${(y - reach * Math.cos(angle)).toFixed(1)}`;
  });
  return `M${points.join('L')}Z`;
}

export const vehicles: Frames = Object.fromEntries(
  Object.entries(PLANS).flatMap(([type, { width, height, middle, draw }]) =>
    VEHICLE_COLORS.map((colour) => [
      `${type}_${colour}`,
      svg(width, height, `<g transform="translate(${middle} 0)">${draw(PAINTS[colour])}</g>`),
    ]),
  ),
);

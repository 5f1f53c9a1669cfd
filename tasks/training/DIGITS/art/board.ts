/*
 * Draws the still parts of the game as SVG text, keyed by frame name: key ground, panels, arrow,
 * sign and the layers of the clock. Small helpers build the strings from the inside out, and sizes
 * come from the layout, so that pictures and places agree. Later pieces of a string lie over
 * earlier ones, which is why shadows come first.
 */
import type { Frames } from '#task-framework/task-folder/art';
import {
  circle,
  cutTo,
  ground,
  roundedBox,
  solid,
  svg,
} from '#task-framework/task-folder/drawing-kit';
import { CLOCK, KEY, LARGE_PANEL, PANEL, SIGN } from '../layout';

/** A sunk place of the board. */
const well = (x: number, y: number, width: number, height: number, corner: number) => {
  // The shadow is a large rectangle with a hole: the same box, moved 5 right and 8 down. The
  // even-odd rule leaves the hole unpainted, so within the cut only a strip along the top and left
  // edges darkens, and the place looks sunk.
  const shape = roundedBox(x, y, width, height, corner);
  return cutTo(
    shape,
    `<path d="${shape}" fill="#E9DBC2"/>` +
      `<path d="M0-99H999V999H0Z${roundedBox(x + 5, y + 8, width, height, corner)}" fill="#8F7A58" fill-rule="evenodd" opacity=".32" filter="url(#soft4)"/>`,
  );
};

/** What stands on the page throws its shadow to the lower right. */
const standing = (shape: string) =>
  `<path d="${shape}" fill="#2C1C52" opacity=".2" filter="url(#soft4)" transform="translate(3 5)"/>`;

/** A cream board with a lower edge. */
function plate(x: number, y: number, width: number, height: number, corner: number): string {
  // Face and edge are the same box, 6 lower than the given height, and the edge lies 6 further
  // down. Together they fill the height exactly: y 5 and height 168 give a face from 5 to 167 and
  // an edge from 11 to 173.
  const [face, edge] = [0, 6].map((lower) => roundedBox(x, y + lower, width, height - 6, corner));
  return (
    standing(edge) +
    `<path d="${edge}" fill="#CBB591"/>` +
    solid(face, 'cream', { ground: 'even', depth: 6, shade: 0.3 })
  );
}

const panel = ({ width, height }: typeof PANEL, place = '') =>
  svg(width, height, plate(10, 0, width - 20, height - 5, 44) + place);

/**
 * The layers of the clock share this middle and the same picture size, so they fit when laid over
 * each other.
 */
const dial = CLOCK / 2;

export const board: Frames = {
  'fondo-tecla.png': svg(KEY, KEY, plate(6, 5, 168, 168, 40) + well(16, 13, 148, 148, 32)),
  'box.png': panel(PANEL, well(94, 74, 212, 212, 46)),
  'box2.png': panel(LARGE_PANEL),
  'flecha.png': svg(
    90,
    90,
    '<path d="M45 14L74 45H57V72Q57 76 53 76H37Q33 76 33 72V45H16Z" fill="#fff" stroke="#fff" stroke-width="6" stroke-linejoin="round"/>',
  ),
  'placa.png': svg(
    SIGN.width,
    SIGN.height,
    `<path d="M50 ${SIGN.cord + 8}L${SIGN.width / 2} 4L${SIGN.width - 50} ${SIGN.cord + 8}" fill="none" stroke="#7357B4" stroke-width="5"/>` +
      plate(2, SIGN.cord, SIGN.width - 6, SIGN.height - SIGN.cord - 5, 20),
  ),
  'reloj.png': svg(
    CLOCK,
    CLOCK,
    standing(circle(dial, dial, 84)) +
      solid(circle(dial, dial, 86), 'violet', { ground: 'dark', depth: 8 }) +
      `<path d="${circle(dial, dial, 76)}" fill="#FFFDF8"/>`,
  ),
  'relleno-reloj.png': svg(
    CLOCK,
    CLOCK,
    `<path d="${circle(dial, dial, 75)}" fill="${ground('amber', 'even')}"/>`,
  ),
  'brillo.png': svg(
    CLOCK,
    CLOCK,
    Array.from({ length: 12 }, (_, i) => {
      // Twelve dots, 30 degrees apart. Numbers 0, 3, 6 and 9 get the larger radius of 4; number 3,
      // for example, stands straight below the middle, since y grows downwards.
      const angle = (Math.PI * i) / 6;
      const [x, y] = [dial + 66 * Math.cos(angle), dial + 66 * Math.sin(angle)];
      return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${i % 3 ? 2.5 : 4}" fill="#4C3589"/>`;
    }).join('') +
      '<path d="M30 72A62 62 0 0 1 66 34" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".65"/>',
  ),
  /** Its axis lies at 80 % of its height. */
  'manilla.png': svg(
    24,
    90,
    '<path d="M12 72V12" stroke="#4C3589" stroke-width="9" stroke-linecap="round"/>' +
      `<circle cx="12" cy="72" r="11" fill="${ground('coral')}"/>`,
  ),
};

import { mirrored, svg } from '#task-framework/task-folder/drawing-kit';

/** The board paints over the ends of the picture column with it. */
export const GREEN = '#9DC248';

const WIDTH = 2160;
const HEIGHT = 1080;
const TONES = ['#8DB43B', '#ABCD5E', '#82AA33', '#B6D56F'];

const leaf = (x: number, y: number, length: number, angle: number, fill: string) => {
  const width = 0.3 * length;
  return (
    `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${angle.toFixed(1)})">` +
    `<path d="M0 0C${width} ${-0.3 * length} ${width} ${-0.75 * length} 0 ${-length}C${-width} ${-0.75 * length} ${-width} ${-0.3 * length} 0 0Z" fill="${fill}"/>` +
    `<path d="M0 ${-0.12 * length}V${-0.82 * length}" stroke="${GREEN}" stroke-width="3" stroke-linecap="round" opacity=".7"/></g>`
  );
};

const daisy = (x: number, y: number, size: number) =>
  Array.from(
    { length: 9 },
    (_, i) =>
      `<ellipse cx="${x}" cy="${y - 0.62 * size}" rx="${0.22 * size}" ry="${0.4 * size}" transform="rotate(${40 * i} ${x} ${y})" fill="#F4F6DC"/>`,
  ).join('') + `<circle cx="${x}" cy="${y}" r="${0.3 * size}" fill="#F3CF62"/>`;

/** A twig that climbs along the left edge: most pages cut some of it. */
function twig(): string {
  const stem = (y: number) => 34 + 22 * Math.sin(y / 130);
  const leaves = Array.from({ length: 17 }, (_, i) => {
    const y = 1090 - 66 * i;
    const side = i % 2 ? 1 : -1;
    const length = 118 - 2.2 * i;
    return leaf(stem(y), y, length, side * (56 + 7 * Math.sin(3 * i)), TONES[i % TONES.length]);
  }).join('');
  const points = Array.from({ length: 28 }, (_, i) => `${stem(40 * i).toFixed(1)} ${40 * i}`);
  return (
    `<path d="M${points.join('L')}" fill="none" stroke="#7FA634" stroke-width="7" stroke-linejoin="round"/>` +
    leaves +
    daisy(96, 905, 32) +
    daisy(44, 996, 40) +
    daisy(124, 1030, 26) +
    daisy(60, 120, 28)
  );
}

/**
 * Wide pages hide its end behind the board, and on the other side behind the middle picture. Others show it beside
 * them, and nothing of the twig.
 */
function branch(): string {
  const leaves = Array.from({ length: 12 }, (_, i) => {
    const part = 0.12 + 0.08 * i;
    // The curve of the stem below, and where it heads.
    const x = 14 + 632 * part - 206 * part ** 2;
    const y = 646 - 92 * part - 219 * part ** 2;
    const heading = (Math.atan2(632 - 412 * part, 92 + 438 * part) * 180) / Math.PI;
    const side = i === 11 ? 0 : i % 2 ? 1 : -1;
    return leaf(x, y, 92, heading + 52 * side, TONES[(i + 1) % TONES.length]);
  }).join('');
  return (
    '<path d="M14 646Q330 600 440 335" fill="none" stroke="#7FA634" stroke-width="7"/>' +
    leaves +
    daisy(236, 560, 30) +
    daisy(392, 462, 34)
  );
}

const side = branch() + twig();

/** Plain but for its sides. */
export const meadow = svg(
  WIDTH,
  HEIGHT,
  `<path d="M0 0H${WIDTH}V${HEIGHT}H0Z" fill="${GREEN}"/>` + mirrored(side, WIDTH),
);

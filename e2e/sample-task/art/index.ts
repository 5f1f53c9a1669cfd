import type { Art } from '#task-framework/task-folder/art';

const SIZE = 240;
const MIDDLE = SIZE / 2;

const svg = (content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">${content}</svg>`;

/** A flower seen from above: petals around a disc. */
function flower(petals: number, length: number, colour: string) {
  const petal = `<ellipse cx="${MIDDLE}" cy="${MIDDLE - length / 2}" rx="${length / 3.4}" ry="${length / 2}" fill="${colour}" stroke="#7e2e2c" stroke-width="3"/>`;
  const turned = Array.from(
    { length: petals },
    (_, i) => `<g transform="rotate(${(360 * i) / petals} ${MIDDLE} ${MIDDLE})">${petal}</g>`,
  );
  const disc = `<circle cx="${MIDDLE}" cy="${MIDDLE}" r="${length / 3}" fill="#fbe56a" stroke="#5a4500" stroke-width="3"/>`;
  return svg(turned.join('') + disc);
}

export default {
  atlas: {
    bud: () => flower(5, 50, '#e8867f'),
    open: () => flower(8, 100, '#e8867f'),
  },
} satisfies Art;

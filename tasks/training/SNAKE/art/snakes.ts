import { circle, eye, glint, solid, svg, tonesOf } from '#task-framework/task-folder/drawing-kit';

/** Two eyes that look to the right, from above. */
const eyes = (x: number, apart: number, white: number) =>
  [50 - apart, 50 + apart]
    .map((y) => eye(x, y, 0.62 * white, { white, right: 0.3 * white }))
    .join('');

const feelers =
  `<path d="M66 28Q78 18 88 20M66 72Q78 82 88 80" fill="none" stroke="${tonesOf('teal').shade}" stroke-width="6" stroke-linecap="round"/>` +
  solid(circle(89, 20, 7), 'coral', { depth: 2 }) +
  solid(circle(89, 80, 7), 'coral', { depth: 2 });

const caterpillar =
  feelers +
  solid('M44 8C72 8 92 26 92 50S72 92 44 92C18 92 4 74 4 50S18 8 44 8Z', 'teal', { depth: 6 }) +
  `<path d="M22 18Q10 50 22 82M36 13Q26 50 36 87" fill="none" stroke="${tonesOf('teal').light}" stroke-width="6" stroke-linecap="round" opacity=".7"/>` +
  '<circle cx="58" cy="22" r="6" fill="#F6A08D"/><circle cx="58" cy="78" r="6" fill="#F6A08D"/>' +
  eyes(68, 17, 14);

const jaws =
  `<path d="M74 30Q98 26 95 46M74 70Q98 74 95 54" fill="none" stroke="${tonesOf('wood').deep}" stroke-width="11" stroke-linecap="round"/>` +
  `<path d="M76 28Q92 27 92 38" fill="none" stroke="${tonesOf('wood').base}" stroke-width="4" stroke-linecap="round"/>`;

const larva =
  jaws +
  solid('M6 50C6 20 26 10 50 10C74 10 84 30 84 50S74 90 50 90C26 90 6 80 6 50Z', 'orange', {
    pattern:
      '<path d="M0 0H34Q20 50 34 100H0Z" fill="#FFFDF8"/>' +
      `<path d="M24 8Q10 50 24 92" fill="none" stroke="${tonesOf('cream').deep}" stroke-width="5"/>`,
    depth: 6,
  }) +
  eyes(62, 18, 10) +
  // Brows would be human: a dark stripe makes it look fierce enough.
  `<path d="M42 50H78" stroke="${tonesOf('orange').deep}" stroke-width="6" stroke-linecap="round"/>`;

const head = (drawing: string) => svg(100, 100, drawing + glint(34, 28, 9, 4, 0.6));

export const snakes = { player: head(caterpillar), enemy: head(larva) };

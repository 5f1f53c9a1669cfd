import { TEST_SIZE } from '#host-contract/task-keys';
import { cross } from '#task-framework/classic/marks';
import type { Art } from '#task-framework/task-folder/art';
import { circle, cutTo, svg } from '#task-framework/task-folder/drawing-kit';

const PAPER = '#F7EFE0';
const CREAM = '#FFFDF8';
const INK = '#173E41';
const BLUE = '#2C93B4';
const AMBER = '#FFBB01';
const LEAF = '#47A66B';
const LEAF_SHADE = '#2E8150';

const { width, height } = TEST_SIZE;

/** From the ball's middle to the words. */
const pointer = (line: string) =>
  svg(200, 200, `<path d="${line}" stroke="${INK}" stroke-width="6" stroke-linecap="round"/>`);

const leaf = (colour: string) =>
  `<path d="M66 234A150 150 0 0 1 244 56A150 150 0 0 1 66 234Z" fill="${colour}" stroke="${colour}" stroke-width="16" stroke-linejoin="round"/>`;

export default {
  background: svg(width, height, `<rect width="100%" height="100%" fill="${PAPER}"/>`),
  atlas: {
    'circle.png': svg(300, 300, `<path d="${circle(150, 150, 149)}" fill="${BLUE}"/>`),
    /** The ring is the part of the ball that counts as its middle. */
    'ejes.png': svg(
      300,
      300,
      `<path d="M150 8V292M8 150H292${circle(150, 150, 45)}" fill="none" stroke="${INK}" stroke-width="10" stroke-linecap="round"/>`,
    ),
    'circulo.png': svg(
      80,
      80,
      `<path d="${circle(40, 40, 39)}" fill="${INK}"/><path d="${circle(40, 40, 29)}" fill="${AMBER}"/>`,
    ),
    'pointer.png': pointer('M30 170L134 66'),
    'pointer_wrong.png': pointer('M50 150L154 46'),
    'leaf.png': svg(
      300,
      300,
      leaf(LEAF_SHADE) +
        cutTo('M0 0H300L0 300Z', leaf(LEAF)) +
        `<path d="M72 228L196 104" stroke="${CREAM}" stroke-width="10" stroke-linecap="round"/>`,
    ),
    /** Small: the distractor can still be seen. */
    'ko.png': svg(300, 300, `<g transform="translate(65 65)">${cross(170)}</g>`),
  },
} satisfies Art;

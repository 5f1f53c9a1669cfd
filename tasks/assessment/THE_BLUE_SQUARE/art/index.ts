import { TEST_SIZE } from '#host-contract/task-keys';
import type { Art } from '#task-framework/task-folder/art';
import { svg } from '#task-framework/task-folder/drawing-kit';

const PAPER = '#F7EFE0';
const INK = '#173E41';
const FACE = '#E3EDF9';
const RIM = '#2F6FAE';
const EDGE = '#1F4E80';

const { width, height } = TEST_SIZE;
const BUTTON = { width: 944, height: 156, face: 96 };

/** A thick key that stands on the lower edge of its picture. */
const button = (top: number) =>
  svg(
    BUTTON.width,
    BUTTON.height,
    `<rect y="${top}" width="${BUTTON.width}" height="${BUTTON.height - top}" rx="32" fill="${EDGE}"/>` +
      `<rect x="4" y="${top + 4}" width="${BUTTON.width - 8}" height="${BUTTON.face - 8}" rx="28" fill="${FACE}" stroke="${RIM}" stroke-width="8"/>`,
  );

export default {
  background: svg(width, height, `<rect width="100%" height="100%" fill="${PAPER}"/>`),
  atlas: {
    'buttonNormal.png': button(30),
    'buttonPressed.png': button(42),
    /** A tab that comes out from behind the button. */
    'messageBackground.png': svg(
      width,
      100,
      `<rect x="${width / 2 - 210}" width="420" height="100" rx="20" fill="${INK}"/>`,
    ),
  },
} satisfies Art;

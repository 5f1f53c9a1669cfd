import type { Frames } from '#task-framework/task-folder/art';
import { circle, floorShadow, roundedBox, solid, svg } from '#task-framework/task-folder/drawing-kit';
import { tuft } from './ground';

const WIDTH = 360;
const HEIGHT = 420;

const BOARD = roundedBox(4, 4, 350, 408, 44);
const WINDOW = circle(178, 178, 136);

/** The frame's, which falls on what looks out of the window, too. */
const shadow = `<path d="${BOARD}${WINDOW}" fill="#003536" fill-rule="evenodd" opacity=".22" transform="translate(4 6)"/>`;
const pane = `<path d="${circle(178, 178, 140)}" fill="#FBF3E4"/>`;
const frame =
  solid(BOARD + WINDOW, 'teal', { ground: 'dark', depth: 12, rim: 0.5 }) +
  '<circle cx="178" cy="178" r="138" fill="none" stroke="#F0D2A6" stroke-width="9"/>';

export const sign: Frames = {
  /** Behind the mole. */
  target: svg(WIDTH, HEIGHT, pane),
  /** Laid over the mole, which so looks out of the window. */
  target_front: svg(WIDTH, HEIGHT, shadow + frame),
  post: svg(
    120,
    170,
    floorShadow(66, 152, 46, 10) +
      solid(roundedBox(38, -20, 44, 172, 8), 'wood', { depth: 8 }) +
      tuft(48, 160, 0.9) +
      tuft(80, 162, 0.8),
  ),
};

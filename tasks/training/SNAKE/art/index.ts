import type { Art } from '#task-framework/task-folder/art';
import { answerMarks } from '#task-framework/task-folder/drawing-kit';
import { bars, beds, marker } from './bed';
import { controls, joystick } from './controls';
import { seeds } from './seeds';
import { snakes } from './snakes';
import { things } from './things';
import { yard } from './yard';

export default {
  css_background: yard,
  atlas_board_desktop: { board_desktop: beds.board_desktop },
  atlas_board_mobile: { board_mobile: beds.board_mobile },
  atlas_items: {
    ...bars,
    ...seeds,
    ...snakes,
    ...things,
    marker,
    ok: answerMarks(64).ok,
    error: answerMarks(90).ko,
  },
  atlas_input: controls,
  ...joystick,
} satisfies Art;

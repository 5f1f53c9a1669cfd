import {
  TRACKING_ART,
  balls,
  cursor,
  placeCursorMark,
} from '#task-framework/classic/tracking/art';
import type { Art } from '#task-framework/task-folder/art';

const { near, on, off } = balls(160);

export default {
  ...TRACKING_ART,
  atlas: {
    'ball_default.png': near,
    'ball_ok.png': on,
    'ball_ko.png': off,
    'cursor.png': cursor(80),
    'placeCursorMark.png': placeCursorMark,
  },
} satisfies Art;

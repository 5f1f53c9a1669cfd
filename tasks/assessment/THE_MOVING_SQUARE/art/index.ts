/*
 * Supplies the pictures for the tracking atlas, on top of the shared tracking art. The keys are
 * frame names that the board options and drawGround in task.ts ask for.
 */
import {
  TRACKING_ART,
  balls,
  cursor,
  placeCursorMark,
} from '#task-framework/classic/tracking/art';
import type { Art } from '#task-framework/task-folder/art';
import { svg } from '#task-framework/task-folder/drawing-kit';

const { near, on, off } = balls(40);
/**
 * The outline is inset by half the band, 22, because a stroke is centred on its line; its middle
 * thus measures 484 by 472.
 */
const TRACK = { width: 528, height: 516, band: 44 };

export default {
  ...TRACKING_ART,
  atlas0: {
    /** The ball's middle runs along the middle of the band. */
    'track.png': svg(
      TRACK.width,
      TRACK.height,
      `<rect x="${TRACK.band / 2}" y="${TRACK.band / 2}" width="${TRACK.width - TRACK.band}" height="${TRACK.height - TRACK.band}" fill="none" stroke="#003536" stroke-width="${TRACK.band}" stroke-linejoin="round"/>`,
    ),
    'default.png': near,
    'ok.png': on,
    'ko.png': off,
    'cursor.png': cursor(30),
    'placeCursorMark.png': placeCursorMark,
  },
} satisfies Art;

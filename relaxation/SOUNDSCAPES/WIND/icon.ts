/*
 * Builds the tile's picture once, at import, as one string: ground, stick, four turned copies of
 * one sail and the hub, which is added later and so covers the point where the sails meet.
 */
import { disc, line, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { lit } from '../../drawing/paint';

/** A sail of a pinwheel, with its folded half. */
const sail = (...colours: string[]) =>
  shape('M0 0L-4-31C10-33 24-26 27-12Z', lit(...colours)) +
  shape('M0 0L27-12C22-2 10 3 0 0Z', colours[2]);

const CORAL = ['#FFCABA', '#F6A08D', '#CF5F4C'];
const AMBER = ['#FFF0BF', '#FFD56B', '#DE9100'];

/**
 * `turn % 180` is 0 for 0 and 180 but 90 for 90 and 270, so coral and amber sails alternate.
 */
export const icon = tile(
  ['#C9EEF0', '#7FC4D2'],
  shape('M0 78C30 68 62 70 96 78V96H0Z', lit('#8CCB8F', '#47A66B')) +
    line('M48 42V88', '#B98A66', 5) +
    [0, 90, 180, 270]
      .map((turn) =>
        placed(sail(...(turn % 180 ? AMBER : CORAL)), 48, 42, { turn: turn + 8, scale: 1.04 }),
      )
      .join('') +
    disc(48, 42, 4.5, '#FFFDF8') +
    line('M6 24H20M4 32H14M78 66H92', '#FFFDF8', 3, 'opacity=".85"'),
);

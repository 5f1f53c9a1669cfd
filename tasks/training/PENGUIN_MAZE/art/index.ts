import type { Art } from '#task-framework/task-folder/art';
import { reload } from '#task-framework/task-folder/drawing-kit';
import { balls, banks, shadows } from './banks';
import { cells, glow } from './ice';
import { coin, movesBadge, penguin, ring, star } from './penguin';
import { pond } from './pond';
import { bursts, snowflake, trail } from './snow';

export default {
  css_background: pond,
  cells,
  'tiles-quad': banks,
  'tiles-quad-shadows': shadows,
  'tiles-quad-balls': balls,
  glow,
  penguin,
  coin,
  star,
  ring,
  'maxmov-background': movesBadge,
  'dash-particle': trail,
  sprites: bursts,
  snowflake,
  reload,
  // The tip of the finger is where the hint of a touch has it.
  hand: { icon: 'fluent-emoji-flat:backhand-index-pointing-up', frame: 308, size: 203 },
} satisfies Art;

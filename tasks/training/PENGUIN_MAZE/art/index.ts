import type { Art } from '#task-framework/task-folder/art';
import { reload } from '#task-framework/task-folder/drawing-kit';
import { balls, banks, shadows } from './banks';
import { cells, glow } from './ice';
import { coin, movesBadge, penguin, ring, star } from './penguin';
import { pond, uprightPond } from './pond';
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
  'background-upright': uprightPond,
  snowflake,
  reload,
  // The one that points in tutorials.
  hand: { packageFile: '../task-framework/tutorials/hand.svg' },
} satisfies Art;

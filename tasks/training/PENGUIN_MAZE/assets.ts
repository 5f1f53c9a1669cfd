import { defineAssets, sounds } from '#task-framework/task-folder/assets';

const numbers = (count: number) => Array.from({ length: count }, (_, i) => String(i));
const picture = (file: string) => ({ type: 'image', path: `/assets/img/${file}.png` }) as const;

/** Tiles that lie side by side. Their names are numbers. */
const tiles = (id: string, frames: readonly string[]) =>
  ({
    type: 'atlasJSONHash',
    path: `/assets/img/${id}.png`,
    additionalPath: `/assets/img/${id}.json`,
    frames,
    tiled: frames,
  }) as const;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: '/assets/img/background.jpg' },
  cells: tiles('cells', numbers(25)),
  'tiles-quad': tiles('tiles-quad', numbers(32)),
  'tiles-quad-shadows': tiles('tiles-quad-shadows', numbers(19)),
  'tiles-quad-balls': tiles('tiles-quad-balls', numbers(28)),
  glow: { type: 'image', path: '/assets/img/glow.jpg' },
  penguin: { type: 'spritesheet', path: '/assets/img/penguin.png', width: 190, height: 200 },
  coin: picture('coin'),
  star: picture('star'),
  ring: picture('ring'),
  'maxmov-background': picture('maxmov-background'),
  'dash-particle': picture('dash-particle'),
  sprites: {
    type: 'atlasJSONHash',
    path: '/assets/img/sprites.png',
    additionalPath: '/assets/img/sprites.json',
  },
  ...sounds([
    'slidePenguin',
    'falling_hole',
    'hole',
    'hitting_wall',
    'soundBonus',
    'snowflakes',
    'soundLevelUp',
    'backgroundMusic',
  ]),
});

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({
  'background-upright': { type: 'image', path: '/assets/img/background-upright.jpg' },
  snowflake: picture('gameImages/snowflake'),
  reload: picture('reload'),
  hand: picture('hand'),
});

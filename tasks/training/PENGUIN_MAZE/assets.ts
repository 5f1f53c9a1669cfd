import { defineAssets } from '#task-framework/task-folder/assets';

const numbers = (count: number) => Array.from({ length: count }, (_, i) => String(i));
const picture = (file: string) => ({ type: 'image', path: `/assets/img/${file}.png` }) as const;
const sound = (id: string) => ({ type: 'audio', path: `/assets/sound/${id}.mp3` }) as const;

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
  cells: tiles('cells', numbers(21)),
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
  slidePenguin: sound('slidePenguin'),
  falling_hole: sound('falling_hole'),
  hole: sound('hole'),
  hitting_wall: sound('hitting_wall'),
  soundBonus: sound('soundBonus'),
  snowflakes: sound('snowflakes'),
  soundLevelUp: sound('soundLevelUp'),
  backgroundMusic: sound('backgroundMusic'),
});

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({
  snowflake: picture('gameImages/snowflake'),
  reload: picture('reload'),
  hand: picture('hand'),
});

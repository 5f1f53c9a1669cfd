/*
 * Declares what the game loads: the level settings, two atlases with the frames expected in them,
 * single images and sounds. Frame names are put together from the brick colours and from counts,
 * so they have to agree with the keys the drawings are stored under.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { BALL_BRICK_COLORS } from './wall';

const picture = (file: string) => `/assets/img/kids/${file}`;
/**
 * `from` names the drawing, as keyed in `places`, and `path` the picture file for the same level.
 */
const place = (level: number) =>
  ({
    type: 'image',
    path: picture(`backgrounds/level${level}.jpg`),
    from: `css_background_${level}`,
  }) as const;

/**
 * Leaves out index 0, which `getSpriteName` treats as the ball without a colour.
 */
const COLORS = BALL_BRICK_COLORS.slice(1);
/**
 * Counts from 1: `explosion_` with 5 gives `explosion_1` to `explosion_5`.
 */
const numbered = (name: string, count: number) =>
  Array.from({ length: count }, (_, i) => `${name}${i + 1}`);

/**
 * Yellow is filtered out of the plain bricks of `atlas` because `atlas_yellow` supplies that one
 * frame. `css_background` and `css_background_1` share the first level's picture, and some sounds
 * share a file too.
 */
export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  atlas: {
    type: 'atlas',
    path: picture('atlas.png'),
    additionalPath: picture('atlas.json'),
    scale: 2,
    frames: [
      ...COLORS.flatMap((color) => [
        `balls/ball_${color}`,
        `bricks/brick_iron_${color}`,
        `bricks/brick_color_${color}`,
      ]),
      ...COLORS.filter((color) => color !== 'yellow').map((color) => `bricks/brick_${color}`),
      ...numbered('bricks/brick_stone_', 5),
      ...numbered('bricks/brick_ball_', 3),
      ...numbered('balls/fire/ball_', 3),
      ...numbered('balls/fire/ball_tail_', 3),
      ...numbered('explosion_', 5),
      ...numbered('hud_', 2).flatMap((shelf) => [shelf, `${shelf}_lying`]),
    ],
  },
  atlas_yellow: {
    type: 'atlas',
    path: picture('atlas_yellow.png'),
    additionalPath: picture('atlas_yellow.json'),
    scale: 2,
    frames: ['bricks/brick_yellow'],
  },
  frame: { type: 'image', path: picture('frame.png') },
  highFrame: { type: 'image', path: picture('highFrame.png'), scale: 0.75 },
  lateralDer: { type: 'image', path: picture('lateralDer.png'), scale: 2 },
  lateralIzq: { type: 'image', path: picture('lateralIzq.png'), scale: 2 },
  css_background: place(1),
  css_background_1: place(1),
  css_background_2: place(2),
  css_background_3: place(3),
  css_background_4: place(4),
  css_background_5: place(5),
  ...sounds({
    soundWinMission: 'ok',
    soundFailMission: 'fail',
    soundFail: 'fail',
    soundOk: 'ok',
    soundTransparentBrick: 'transparentBrick',
    soundUnbreakableBrick: 'unbreakableBrick',
    soundColorBrick: 'colorBrick',
    soundHardBrick: 'hardBrick',
    soundRemoveBrick: 'removeBrick',
    soundShoot: 'shoot',
    soundHitPad: 'hitPad',
    soundExplosion: 'explosion',
    soundPill: 'pill',
    soundTimerMission: 'timerMission',
    soundStartMission: 'startMission',
    soundBallsCollision: 'ballsCollision',
    soundLevelUp: 'levelUp',
    backgroundMusic: 'backgroundMusic',
  }),
});

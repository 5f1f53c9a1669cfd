import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { COLORS } from './rules';

const picture = (file: string) => `/assets/img/kids/${file}`;

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: picture('background.jpg') },
  atlas: {
    type: 'atlasJSONHash',
    path: picture('atlas-hd.png'),
    additionalPath: picture('atlas-hd.json'),
    frames: COLORS,
  },
  /** Holes among flowers. */
  atlas1: {
    type: 'atlasJSONHash',
    path: picture('atlas-hd-2.png'),
    additionalPath: picture('atlas-hd-2.json'),
    frames: ['hole_2', 'hole_front'],
  },
  ...sounds(
    {
      soundHitGround: 'hitGround',
      soundHelmetBrokes: 'helmetBrokes',
      soundMoleHitRight: 'moleHitRight',
      soundMoleHitWrong: 'moleHitWrong',
      soundMoleExplodes: 'moleExplodes',
      soundTargetChanges: 'targetChanges',
      soundLevelUp: 'levelUp',
      backgroundMusic: 'backgroundMusic',
    },
    '/assets/sound/kids',
  ),
});

import { defineAssets } from '#task-framework/task-folder/assets';
import { COLORS } from './rules';

const picture = (file: string) => `/assets/img/kids/${file}`;
const sound = (file: string) =>
  ({ type: 'audio', path: `/assets/sound/kids/${file}.mp3` }) as const;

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
  soundHitGround: sound('hitGround'),
  soundHelmetBrokes: sound('helmetBrokes'),
  soundMoleHitRight: sound('moleHitRight'),
  soundMoleHitWrong: sound('moleHitWrong'),
  soundMoleExplodes: sound('moleExplodes'),
  soundTargetChanges: sound('targetChanges'),
  soundLevelUp: sound('levelUp'),
  backgroundMusic: sound('backgroundMusic'),
});

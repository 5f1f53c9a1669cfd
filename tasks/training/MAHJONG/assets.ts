import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { SUIT_MAP } from './rules';
import { lookOf } from './token';

const picture = (file: string) => `/assets/img/kids/${file}`;

const FACES = Object.values(SUIT_MAP).flat();

export const ASSETS = defineAssets({
  levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
  css_background: { type: 'image', path: picture('background.jpg') },
  atlas: {
    type: 'atlasJSONHash',
    path: picture('atlas-hd-0.png'),
    additionalPath: picture('atlas-hd-0.json'),
    frames: [
      ...FACES.flatMap((face) => [lookOf(face, false), lookOf(face, true)]),
      ...['ok', 'ko', 'shadow', 'star'],
    ],
  },
  ...sounds(
    [
      'soundSelect',
      'soundUnselect',
      'soundCorrect',
      'soundError',
      'soundHint',
      'soundLevelUp',
      'backgroundMusic',
    ],
    '/assets/sound/kids',
  ),
});

/*
 * Lists what has to be loaded for each skin: level settings, an atlas, two backgrounds and the
 * sounds. One helper builds both lists, and the level settings have the same path in each.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { SKINS, framesOf } from './skins';

/**
 * The name is at once the folder of the pictures, the folder of the sounds and the key into
 * `SKINS`, so all three have to agree. The backgrounds are passed in because their file names
 * differ.
 */
const inSkin = (
  skin: string,
  { background, question }: { background: string; question: string },
) => {
  const picture = (file: string) => `/assets/img/${skin}/${file}`;
  return defineAssets({
    levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
    atlas: {
      type: 'atlasJSONHash',
      path: picture('atlas-hd.png'),
      additionalPath: picture('atlas-hd.json'),
      frames: framesOf(SKINS[skin]),
    },
    css_background: { type: 'image', path: picture(background) },
    question_background: { type: 'image', path: picture(question) },
    ...sounds(
      [
        'soundCandyPlaced',
        'soundCheckBox',
        'soundClock',
        'soundCurtainDown',
        'soundSignIn',
        'soundLevelUp',
        'backgroundMusic',
      ],
      `/assets/sound/${skin}`,
    ),
  });
};

export const ASSETS = {
  kids: inSkin('kids', { background: 'background.png', question: 'question_background.png' }),
  essential: inSkin('essential', {
    background: 'background.jpg',
    question: 'question_background-hd.png',
  }),
};

/** No host asks for the other one yet. */
export const SHIPPED_SKINS = ['kids'];

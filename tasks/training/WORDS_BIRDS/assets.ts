/*
 * Describes what the task loads: for each skin an atlas, a background, the levels and the sounds,
 * and apart from them one picture per word.
 */
import { type AssetDescription, defineAssets, sounds } from '#task-framework/task-folder/assets';
import { framesOf, LOOKS, type Look } from './looks';
import { PICTURES } from './words';

/**
 * The background's file is passed in because its ending differs: jpg for kids, png for essential.
 * Levels and sounds are the same for both.
 */
const inSkin = (skin: string, background: string, look: Look) => {
  const picture = (file: string) => `/assets/img/${skin}/${file}`;
  return defineAssets({
    levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
    atlas: {
      type: 'atlasJSONHash',
      path: picture('atlas-hd.png'),
      additionalPath: picture('atlas-hd.json'),
      frames: framesOf(look),
    },
    css_background: { type: 'image', path: picture(background) },
    ...sounds([
      'soundAmbienceBirds',
      'soundBackground',
      'soundBirdFlying',
      'soundBirdJump',
      'soundBirdWing',
      'soundCorrect',
      'soundFail',
      'soundLevelUp',
      'soundWordChange',
    ]),
  });
};

export const ASSETS = {
  kids: inSkin('kids', 'background.jpg', LOOKS.kids),
  essential: inSkin('essential', 'background.png', LOOKS.essential),
};

/** No host asks for the other one yet. */
export const SHIPPED_SKINS = ['kids'];

const picture = (path: string): AssetDescription => ({ type: 'image', path, palette: true });

/**
 * Keyed by the bare name of the picture, so `yoyo` leads to `/assets/img/pool/yoyo.png`.
 */
export const LATE_ASSETS = defineAssets(
  Object.fromEntries(PICTURES.map((name) => [name, picture(`/assets/img/pool/${name}.png`)])),
);

import { type AssetDescription, defineAssets, sounds } from '#task-framework/task-folder/assets';
import { PICTURES, POOLS, pathOfPicture } from './pool';

const photo = (pool: number, number: number): AssetDescription => ({
  type: 'image',
  path: pathOfPicture(pool, number),
});

const inSkin = (skin: string, background: string) =>
  defineAssets({
    css_background: { type: 'image', path: `/assets/img/${skin}/${background}` },
    atlas: {
      type: 'atlasJSONHash',
      path: `/assets/img/${skin}/atlas-hd.png`,
      additionalPath: `/assets/img/${skin}/atlas-hd.json`,
      frames: ['ok', 'ko', 'star'],
    },
    ...sounds({
      soundCorrect: 'soundCorrect',
      soundFail: 'soundFail',
      backgroundMusic: 'music',
      soundLevelUp: 'levelUp',
    }),
    levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
    // The tutorial's picture. It also stands in for one that doesn't arrive.
    'poolImage1-19': photo(1, 19),
  });

export const ASSETS = {
  kids: inSkin('kids', 'background.png'),
  essential: inSkin('essential', 'background.jpg'),
};

/** No host asks for the other one yet. */
export const SHIPPED_SKINS = ['kids'];

const numbers = (count: number) => Array.from({ length: count }, (_, i) => i + 1);

/** All together they would fill a phone's memory: each trial loads its own. */
export const LATE_ASSETS = defineAssets(
  Object.fromEntries(
    numbers(POOLS).flatMap((pool) =>
      numbers(PICTURES).map((number) => [`poolImage${pool}-${number}`, photo(pool, number)]),
    ),
  ),
);

/*
 * Lists the files that the test loads. One part belongs to a skin: its atlas, backgrounds and
 * sounds. The other is the icon sheet of a single pool, which the task requests once a run has
 * drawn that pool.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { PICTURE_ROWS } from './pictures';
import { SKINS } from './skins';

/** The other one's pictures were never made. */
export const SHIPPED_SKINS = ['essential'];

/**
 * `skin` serves as folder name and as key of SKINS; a name that SKINS lacks would throw here.
 */
const files = (skin: string, pictureType: string) => {
  const background = (file: string) => ({
    type: 'image',
    path: `/assets/img/${skin}/${file}.${pictureType}`,
    from: 'background',
    scale: 2,
  });
  return defineAssets({
    atlas: {
      type: 'atlasJSONHash',
      path: `/assets/img/${skin}/atlas.png`,
      additionalPath: `/assets/img/${skin}/atlas.json`,
      frames: [SKINS[skin].modelBox.frame],
    },
    css_background: background('background01'),
    css_background_02: background('background02'),
    ...sounds(['soundCorrect', 'soundFail']),
  });
};

export const ASSETS = { essential: files('essential', 'jpg'), driving: files('driving', 'png') };

/** Each pool has a picture of its own for every name. A run shows those of one. */
export const POOLS = ['parent', 'offspring_1', 'offspring_2', 'offspring_3'] as const;

/**
 * Two levels of flattening open the rows and the cards within them; the empty cards vanish, and
 * the set drops repeated names.
 */
const pictureNames = new Set(PICTURE_ROWS.flat(2));

/**
 * The key is `icons` for any pool, so the board needs no knowledge of which one was drawn.
 */
export const poolAssets = (pool: string) =>
  defineAssets({
    icons: {
      type: 'atlasJSONHash',
      path: `/assets/img/essential/${pool}.png`,
      additionalPath: `/assets/img/essential/${pool}.json`,
      from: pool,
      scale: 1.5,
      frames: Array.from(pictureNames, (name) => `${name}.png`),
    },
  });

export const LATE_ASSETS = POOLS.flatMap(poolAssets);

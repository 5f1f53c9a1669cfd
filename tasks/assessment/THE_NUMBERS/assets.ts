/*
 * Declares the two atlases, the answer sounds and the background that are loaded before play.
 */
import { defineAssets, sounds } from '#task-framework/task-folder/assets';

/**
 * The `as const` keeps the type a literal; in a helper it would otherwise widen to string.
 */
const atlas = (name: string) => ({
  type: 'atlasJSONHash' as const,
  path: `/assets/img/essential/${name}.png`,
  additionalPath: `/assets/img/essential/${name}.json`,
  scale: 2,
});

export const ASSETS = {
  essential: defineAssets({
    atlas: atlas('atlas0'),
    numbers: atlas('numbers'),
    ...sounds(['soundCorrect', 'soundFail']),
    css_background: {
      type: 'image',
      path: '/assets/img/essential/background.jpg',
      from: 'background',
      scale: 2,
    },
  }),
};

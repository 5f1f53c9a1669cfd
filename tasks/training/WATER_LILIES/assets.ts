/*
 * Describes the files that each skin loads, with small helpers that build the paths. The kids and
 * essential skins share one list of atlas frames, while the old one names its atlas without a
 * list.
 */
import { type AssetDescription, defineAssets, sounds } from '#task-framework/task-folder/assets';

const image = (path: string) => ({ type: 'image', path: `/assets/img/${path}` }) as const;
const atlas = (path: string, frames?: readonly string[]) =>
  ({
    type: 'atlasJSONHash',
    path: `/assets/img/${path}.png`,
    additionalPath: `/assets/img/${path}.json`,
    frames,
  }) as const;

const levelsConfig: AssetDescription = { type: 'xml', path: '/assets/xml/levelsConfig.xml' };
/**
 * The chain notes run from 0 to 11. The board picks one by n % 12, so its CHAIN_SOUNDS must match
 * this length.
 */
const effects = sounds([
  'soundCorrect',
  'soundFail',
  'soundLevelUp',
  ...Array.from({ length: 12 }, (_, n) => `soundCorrectChain${n}`),
]);
const music = sounds(['backgroundMusic']);

const LOOKS = ['01', '02', '03', '04', '05', '06'];
/**
 * Two frames for each look plus two more, 14 in all. The names must match those that the art
 * folder draws.
 */
const FRAMES = [...LOOKS.flatMap((look) => [`off${look}`, `on${look}`]), 'ripple', 'star'];

export const ASSETS = {
  kids: defineAssets({
    levelsConfig,
    css_background: image('kids/background.jpg'),
    atlas: atlas('kids/atlas', FRAMES),
    ...music,
    ...effects,
  }),
  essential: defineAssets({
    css_background: image('essential/background.jpg'),
    atlas: atlas('essential/atlas', FRAMES),
    levelsConfig,
    ...music,
    ...effects,
  }),
  old: defineAssets({
    css_background: image('bg.jpg'),
    bg: image('bg.png'),
    WL: atlas('WL'),
    ...effects,
    levelsConfig,
  }),
};

/** No host asks for the others yet. */
export const SHIPPED_SKINS = ['kids'];

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({ reload: image('reload.png') });

import { type AssetDescription, defineAssets } from '#task-framework/task-folder/assets';

const sound = (id: string) => ({ type: 'audio', path: `/assets/sound/${id}.mp3` }) as const;
const image = (path: string) => ({ type: 'image', path: `/assets/img/${path}` }) as const;
const atlas = (path: string, frames?: readonly string[]) =>
  ({
    type: 'atlasJSONHash',
    path: `/assets/img/${path}.png`,
    additionalPath: `/assets/img/${path}.json`,
    frames,
  }) as const;

const levelsConfig: AssetDescription = { type: 'xml', path: '/assets/xml/levelsConfig.xml' };
const backgroundMusic = sound('backgroundMusic');
const sounds = Object.fromEntries(
  [
    'soundCorrect',
    'soundFail',
    'soundLevelUp',
    ...Array.from({ length: 12 }, (_, n) => `soundCorrectChain${n}`),
  ].map((id) => [id, sound(id)]),
);

const LOOKS = ['01', '02', '03', '04', '05', '06'];
const FRAMES = [...LOOKS.flatMap((look) => [`off${look}`, `on${look}`]), 'ripple', 'star'];

export const ASSETS = {
  kids: defineAssets({
    levelsConfig,
    css_background: image('kids/background.jpg'),
    atlas: atlas('kids/atlas', FRAMES),
    backgroundMusic,
    ...sounds,
  }),
  essential: defineAssets({
    css_background: image('essential/background.jpg'),
    atlas: atlas('essential/atlas', FRAMES),
    levelsConfig,
    backgroundMusic,
    ...sounds,
  }),
  old: defineAssets({
    css_background: image('bg.jpg'),
    bg: image('bg.png'),
    WL: atlas('WL'),
    ...sounds,
    levelsConfig,
  }),
};

/** No host asks for the others yet. */
export const SHIPPED_SKINS = ['kids'];

/** Shown by the page, not by the engine. */
export const LATE_ASSETS = defineAssets({ reload: image('reload.png') });

import type { TaskActions, TaskAsset } from '#host-contract/task-actions';

/** What a bundle lists: one set of files, or one for each skin. */
export type AssetList = readonly TaskAsset[];
export type SkinnedAssets = AssetList | Readonly<Record<string, AssetList>>;

/** Fills the first "{lang}", in any letter case. */
export const withLanguage = (path: string, languageKey = ''): string =>
  path.replace(/\{lang\}/i, () => languageKey);

/**
 * The address of a task's file. Paths may begin with "/", with "assets/", with both or with neither;
 * full addresses stay as they are.
 */
export function assetUrl(taskFolder: string, path: string, languageKey?: string): string {
  if (/^(?:[a-z][a-z\d+.-]*:|\/\/)/i.test(path)) return path;
  const file = withLanguage(path, languageKey)
    .replace(/^\//, '')
    .replace(/^assets\//, '');
  return `${taskFolder}/assets/${file}`;
}

/** The files of a skin. Anything but a list with entries counts as none. */
export function assetsOf(skin: string, assets?: SkinnedAssets): AssetList | undefined {
  const list = isList(assets) ? assets : assets?.[skin];
  return isList(list) && list.length > 0 ? list : undefined;
}

/** Leaves a run's skin and files in the host's record: the host's own, or else the bundle's. */
export function chooseAssets(
  actions: TaskActions,
  bundled: SkinnedAssets | undefined,
  defaultSkin: string,
): string {
  const skin = (actions.skin ||= defaultSkin);
  actions.taskAssets = assetsOf(skin, actions.taskAssets) ?? assetsOf(skin, bundled) ?? [];
  return skin;
}

const isList = (assets?: SkinnedAssets): assets is AssetList => Array.isArray(assets);

const MUSIC_IDS = ['backgroundmusic', 'soundbackground', 'soundbackgroundmusic'];

/** The entry of the background music: that of the id, or the first one that is named as music. */
export function findMusic(assets: AssetList = [], id?: string): TaskAsset | undefined {
  return assets.find(
    (asset) =>
      asset.type === 'audio' &&
      (id === undefined ? MUSIC_IDS.includes(asset.id?.toLowerCase() ?? '') : asset.id === id),
  );
}

/** The picture of an id. */
export function findPicture(assets: AssetList = [], id: string): TaskAsset | undefined {
  return assets.find(
    (asset) => (asset.type === 'image' || asset.type === 'spritesheet') && asset.id === id,
  );
}

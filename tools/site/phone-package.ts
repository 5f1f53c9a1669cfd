import { cpSync, rmSync } from 'node:fs';
import { relative } from 'node:path';
import { taskWithKey } from '../../app/core/model/catalogue';

/** Relaxation items whose media phones download. */
const downloadedItems = [
  ...['4-7-8_BREATHING', 'ALTERNATE_NOSTRIL_BREATHING', 'FOCUSSED_BREATHING'],
  ...['MALE_CAT_PURRING', 'OCEAN', 'RAIN', 'RAIN_ON_TENT', 'SEAGULLS', 'UNDERWATER', 'WATERFALL'],
  ...['AMBIENT', 'MOUNTAINS'],
];
export const isDownloaded = (item: string) => downloadedItems.includes(item);

/**
 * Whether phones carry this file of the site. Some tasks they download, and have only `assets/tasksCode` of them;
 * of some relaxation items they have the icons.
 */
export function isOnPhones(path: string): boolean {
  const [, item, file] = /^assets[\\/]spa[\\/]\w+[\\/]([\w-]+)[\\/](.+)/.exec(path) ?? [];
  if (item) return !isDownloaded(item) || file.startsWith('Icon@');

  const [, key = ''] = /^assets[\\/]tasks[\\/]\w+[\\/](\w+)/.exec(path) ?? [];
  return taskWithKey(key)?.files !== 'scripts';
}

/** What the phone apps take in as their folder `www`. */
export function writePhonePackage(site: string, folder: string) {
  rmSync(folder, { recursive: true, force: true });
  cpSync(site, folder, {
    recursive: true,
    filter: (path) => isOnPhones(relative(site, path)),
  });
}

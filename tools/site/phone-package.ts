import { cpSync, rmSync } from 'node:fs';
import { relative } from 'node:path';
import { taskWithKey } from '../../app/tasks/catalogue/catalogue';

/** Whether phones carry this file of the site. Some tasks they download, and have only `assets/tasksCode` of them. */
export function isOnPhones(path: string): boolean {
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

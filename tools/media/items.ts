import { basename, dirname, join, relative, sep } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { RelaxationItem } from '../../relaxation/item';
import { filesUnder } from '../site/files';
import { ROOT } from '../tasks/places';

/** A folder `relaxation/<SECTION>/<ITEM>/`. */
export interface ItemFolder {
  section: string;
  key: string;
  folder: string;
}

export const findItems = (): ItemFolder[] =>
  filesUnder(join(ROOT, 'relaxation'))
    .filter((file) => relative(ROOT, file).split(sep).length === 4 && basename(file) === 'index.ts')
    .map((file) => {
      const folder = dirname(file);
      return { section: basename(dirname(folder)), key: basename(folder), folder };
    });

export async function describeItem({ folder }: ItemFolder): Promise<RelaxationItem> {
  const module = await import(pathToFileURL(join(folder, 'index.ts')).href);
  return module.default as RelaxationItem;
}

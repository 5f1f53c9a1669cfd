import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { RelaxationItem } from '../../relaxation/item';
import { filesBelow } from '../tasks/files';
import { ROOT } from '../tasks/places';

/** A folder `relaxation/<SECTION>/<ITEM>/`. */
export interface ItemFolder {
  section: string;
  key: string;
  folder: string;
}

const relaxation = join(ROOT, 'relaxation');

export const findItems = (): ItemFolder[] =>
  filesBelow(relaxation)
    .map((file) => file.split('/'))
    .filter(([, , name]) => name === 'index.ts')
    .map(([section, key]) => ({ section, key, folder: join(relaxation, section, key) }));

export async function describeItem({ folder }: ItemFolder): Promise<RelaxationItem> {
  const module = await import(pathToFileURL(join(folder, 'index.ts')).href);
  return module.default as RelaxationItem;
}

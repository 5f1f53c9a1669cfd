import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { IconDrawing } from '#task-framework/task-folder/art';
import { ROOT } from './places';

interface IconSet {
  icons: Readonly<Record<string, { body: string } | undefined>>;
  /** Width and height of every drawing. */
  width: number;
}

interface About {
  name: string;
  author: { name: string };
  license: { spdx: string };
}

/** A set is one large file, so all tasks of a build share it. */
const opened = new Map<string, Promise<IconSet>>();

async function read<Content>(set: string, file: string): Promise<Content> {
  const path = join(ROOT, 'node_modules/@iconify-json', set, file);
  return JSON.parse(await readFile(path, 'utf8')) as Content;
}

/** The package of an icon. */
export const setOf = ({ icon }: IconDrawing) => icon.split(':')[0];

export async function drawIcon(drawing: IconDrawing): Promise<string> {
  const { icon, frame, size = frame } = drawing;
  const set = setOf(drawing);
  if (!opened.has(set)) opened.set(set, read(set, 'icons.json'));
  const { icons, width } = await opened.get(set)!;
  const body = icons[icon.slice(set.length + 1)]?.body;
  if (!body) throw new Error(`There is no icon "${icon}"`);

  const side = (width * frame) / size;
  const start = (width - side) / 2;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${frame}" height="${frame}" viewBox="${start} ${start} ${side} ${side}">${body}</svg>`;
}

/** The text that has to go with the drawings. The packages only name their licence. */
export async function licenceOf(set: string): Promise<string> {
  const { name, author, license } = await read<About>(set, 'info.json');
  if (license.spdx !== 'MIT') {
    throw new Error(`The icon set ${set} is under ${license.spdx}: there is no text for it`);
  }
  const terms = await readFile(join(ROOT, 'tools/tasks/mit-licence.txt'), 'utf8');
  return `${name}, MIT License\n\nCopyright (c) ${author.name}\n\n${terms}`;
}

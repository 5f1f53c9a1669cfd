import { mkdirSync, writeFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { describeItem, findItems } from '../media/items';
import type { Files } from '../tasks/files';
import { filesUnder } from './files';
import { densities, draw } from './pictures';

const taskIconSize = 120;
const drawnSize = 96;

/** Draws the icons of tasks and relaxation items, and makes the classes by which the app shows them. */
export async function writeIcons(site: string) {
  const rules = [
    '[class*="draw_"] { background: center / contain no-repeat; }',
    '[class*="spaElementOneOne_"] { background: center / cover no-repeat; }',
    rule('draw_AppIcon', 'images/mark.svg'),
    ...(await writeTaskIcons(site)),
    ...(await writeItemIcons(site)),
    ...rulesFor('sections', 'spaElementOneOne_SOLVARO_SPA_'),
    ...rulesFor('groups', 'draw_'),
  ];
  writeFileSync(join(site, 'assets/icons.css'), rules.join('\n'));
}

const rule = (name: string, picture: string) => `.${name} { background-image: url("${picture}"); }`;

async function writeTaskIcons(site: string): Promise<string[]> {
  const folder = join(site, 'assets/images/taskIcons');
  mkdirSync(folder, { recursive: true });
  const icons = filesUnder('tasks')
    .filter((file) => basename(file) === 'icon.svg')
    .map((file) => ({ file, key: basename(dirname(file)) }));

  await Promise.all(
    icons.flatMap(({ file, key }) =>
      densities.map((density) =>
        draw(file, taskIconSize * density, drawnSize).toFile(
          join(folder, `${key}@${density}x.png`),
        ),
      ),
    ),
  );
  return icons.map(({ key }) => rule(`draw_${key}`, `images/taskIcons/${key}@2x.png`));
}

/** The icons of relaxation items lie beside their media, and are there before those have been made. */
async function writeItemIcons(site: string): Promise<string[]> {
  return Promise.all(
    findItems().map(async (item) => {
      const place = `spa/${item.section}/${item.key}`;
      const folder = join(site, 'assets', place);
      mkdirSync(folder, { recursive: true });
      for (const [name, file] of await iconFiles((await describeItem(item)).icon)) {
        writeFileSync(join(folder, name), file);
      }
      return rule(`draw_${item.key}`, `${place}/Icon@2x.png`);
    }),
  );
}

/** The files of a relaxation item's icon. */
export async function iconFiles(icon: string): Promise<Files> {
  const files = densities.map(async (density) => {
    const picture = draw(Buffer.from(icon), drawnSize * density, drawnSize);
    return [`Icon@${density}x.png`, await picture.toBuffer()] as const;
  });
  return new Map(await Promise.all(files));
}

/** The relaxation sections and their groups have drawings among the shell's pictures. */
const rulesFor = (kind: 'sections' | 'groups', prefix: string) =>
  filesUnder(join('assets/images/relaxation', kind)).map((file) =>
    rule(`${prefix}${basename(file, '.svg')}`, `images/relaxation/${kind}/${basename(file)}`),
  );

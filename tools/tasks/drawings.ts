import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Art, Drawing, Frames, IconDrawing } from '#task-framework/task-folder/art';
import { type Files, encode, filesBelow } from './files';
import { drawIcon, licenceOf, setOf } from './icon-sets';
import { ROOT } from './places';

/** The drawings of a task: SVG files below `art/`, and what `art/index.ts` exports. */
export class Drawings {
  private constructor(
    private readonly folder: string,
    private readonly files: readonly string[],
    private readonly art: Art,
  ) {}

  static async open(taskFolder: string, art: Art = {}): Promise<Drawings> {
    const folder = join(taskFolder, 'art');
    const files = filesBelow(folder).filter((path) => path.endsWith('.svg'));
    return new Drawings(folder, files, art);
  }

  async picture(name: string): Promise<string> {
    if (this.files.includes(`${name}.svg`)) return this.read(`${name}.svg`);
    const drawing = this.art[name];
    if (drawing && isDrawing(drawing)) return svgOf(drawing);
    throw new Error(`There is no drawing art/${name}.svg, nor "${name}" in art/index.ts`);
  }

  /** SVG text by frame name, in the order of the names: "step2" comes before "step10". */
  async frames(name: string): Promise<Map<string, string>> {
    const found = new Map<string, Promise<string>>();
    for (const path of this.files) {
      if (path.startsWith(`${name}/`)) {
        found.set(path.slice(name.length + 1, -'.svg'.length), this.read(path));
      }
    }
    const drawn = this.art[name];
    if (drawn && !isDrawing(drawn)) {
      for (const [frame, drawing] of Object.entries(drawn as Frames)) {
        found.set(frame, svgOf(drawing));
      }
    }
    if (found.size === 0) {
      throw new Error(
        `There are no drawings in art/${name}/, nor frames "${name}" in art/index.ts`,
      );
    }
    const inOrder = new Intl.Collator('en', { numeric: true }).compare;
    const names = [...found.keys()].sort(inOrder);
    return new Map(
      await Promise.all(names.map(async (key) => [key, await found.get(key)!] as const)),
    );
  }

  /** The licences of the icon sets that the task draws from. */
  async licences(): Promise<Files> {
    const drawings = Object.values(this.art).flatMap((art) =>
      isDrawing(art) ? [art] : Object.values(art),
    );
    const licences: Files = new Map();
    for (const set of new Set(drawings.filter(isIcon).map(setOf))) {
      licences.set(`licences/${set}.txt`, encode(await licenceOf(set)));
    }
    return licences;
  }

  private read(path: string) {
    return readFile(join(this.folder, path), 'utf8');
  }
}

const isIcon = (art: Drawing | Frames): art is IconDrawing =>
  typeof art === 'object' && 'frame' in art && typeof art.frame === 'number';

const isDrawing = (art: Drawing | Frames): art is Drawing =>
  typeof art !== 'object' ||
  ('packageFile' in art && typeof art.packageFile === 'string') ||
  isIcon(art);

async function svgOf(drawing: Drawing): Promise<string> {
  if (typeof drawing === 'string') return drawing;
  if (typeof drawing === 'function') return drawing();
  if (isIcon(drawing)) return drawIcon(drawing);
  return readFile(join(ROOT, 'node_modules', drawing.packageFile), 'utf8');
}

import { readFile } from 'node:fs/promises';
import { join, relative } from 'node:path';
import { build } from 'esbuild';
import { buildEngines } from '../engine/build';
import { BROWSERS } from './bundle';
import { type Files, writeWhole } from './files';
import { ROOT, siteFolder } from './places';

const SOURCE = join(ROOT, 'task-loader');

/** What all tasks share, beside their folders in the site: the page in the frame, and the engines. */
export async function publishFramePage(isProduction: boolean) {
  for (const [path, content] of await framePage(isProduction)) {
    await writeWhole(join(siteFolder(isProduction), 'assets/tasks', path), content);
  }
}

async function framePage(isProduction: boolean): Promise<Files> {
  const { outputFiles } = await build({
    entryPoints: [join(SOURCE, 'main.ts'), join(SOURCE, 'task-loader.css')],
    outdir: SOURCE,
    entryNames: 'task-loader',
    assetNames: 'fonts/[name]',
    bundle: true,
    minify: true,
    format: 'iife',
    target: BROWSERS,
    sourcemap: isProduction ? false : 'linked',
    loader: { '.woff2': 'file', '.woff': 'empty' },
    absWorkingDir: ROOT,
    write: false,
    logLevel: 'silent',
  });
  return new Map([
    ...outputFiles.map(({ path, contents }) => [relative(SOURCE, path), contents] as const),
    ['task-loader.html', await readFile(join(SOURCE, 'task-loader.html'))],
    ...(await buildEngines()),
  ]);
}

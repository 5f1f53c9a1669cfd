import { readFile } from 'node:fs/promises';
import { join, relative } from 'node:path';
import { build } from 'esbuild';
import { buildEngine } from '../engine/build';
import { BROWSERS } from './bundle';
import { type Files, cached, hashOf, writeWhole } from './files';
import { ROOT, siteFolder } from './places';

const SOURCE = join(ROOT, 'task-loader');

/** What all tasks share, beside their folders in the site: the page in the frame, and the engine. */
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
  const engineSources = ['tools/engine/phaser.js', 'node_modules/phaser/package.json'];
  const engineVersion = await Promise.all(engineSources.map((path) => readFile(join(ROOT, path))));
  return new Map([
    ...outputFiles.map(({ path, contents }) => [relative(SOURCE, path), contents] as const),
    ['task-loader.html', await readFile(join(SOURCE, 'task-loader.html'))],
    ['phaser.min.js', await cached([hashOf(...engineVersion)], buildEngine)],
  ]);
}

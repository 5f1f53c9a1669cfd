import { join } from 'node:path';
import { type Plugin, build } from 'esbuild';
import { readFile } from 'node:fs/promises';
import { BROWSERS } from '../tasks/bundle';
import { ROOT } from '../tasks/places';

/** The engine's own build answers these questions beforehand. */
const SWITCHES: Plugin = {
  name: 'engine-switches',
  setup({ onLoad }) {
    onLoad({ filter: /phaser[\\/]src[\\/].*\.js$/ }, async ({ path }) => ({
      contents: (await readFile(path, 'utf8'))
        .replace(/typeof (CANVAS_RENDERER|WEBGL_RENDERER|FEATURE_SOUND)\b/g, 'true')
        .replace(/typeof (WEBGL_DEBUG|EXPERIMENTAL)\b/g, 'false'),
    }));
  },
};

/** The engine as one script for all 2D tasks, which find it under the global name `Phaser`. */
export async function buildEngine(): Promise<Uint8Array> {
  const { outputFiles } = await build({
    entryPoints: [join(ROOT, 'tools/engine/phaser.js')],
    bundle: true,
    minify: true,
    format: 'iife',
    target: BROWSERS,
    define: { global: 'window' },
    plugins: [SWITCHES],
    write: false,
    logLevel: 'silent',
  });
  return outputFiles[0].contents;
}

import { readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { type BuildOptions, type Plugin, build } from 'esbuild';
import { BROWSERS } from '../tasks/bundle';
import { type Files, cached, hashOf } from '../tasks/files';
import { ROOT } from '../tasks/places';

/** The 2D engine's own build answers these questions beforehand. */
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

/** The 3D engine brings its shaders in two languages. Web views know one of them. */
const ONE_SHADER_LANGUAGE: Plugin = {
  name: 'one-shader-language',
  setup({ onLoad }) {
    onLoad({ filter: /wgsl[\\/]collections[\\/].*\.js$/ }, async ({ path }) => {
      const [, name] = /export \{\s*(\w+)/.exec(await readFile(path, 'utf8'))!;
      return { contents: `export const ${name} = {};` };
    });
  },
};

/** Its modules don't name their licence, as those of the other engine do. */
const LICENCE_3D = readFileSync(join(ROOT, 'node_modules/playcanvas/LICENSE'), 'utf8');

/** The engines as one script each for all tasks, which find them under a global name. */
const engines: Record<string, BuildOptions> = {
  phaser: { define: { global: 'window' }, plugins: [SWITCHES] },
  playcanvas: {
    globalName: 'pc',
    plugins: [ONE_SHADER_LANGUAGE],
    banner: { js: `/*!\n${LICENCE_3D}*/` },
  },
};

export async function buildEngines(): Promise<Files> {
  const files = Object.entries(engines).map(async ([name, options]) => {
    const entry = join(ROOT, 'tools/engine', `${name}.js`);
    const sources = [import.meta.filename, entry, join(ROOT, 'node_modules', name, 'package.json')];
    const version = hashOf(...(await Promise.all(sources.map((path) => readFile(path)))));
    const script = await cached([version, ...BROWSERS], () => bundle(entry, options));
    return [`${name}.min.js`, script] as const;
  });
  return new Map(await Promise.all(files));
}

async function bundle(entry: string, options: BuildOptions): Promise<Uint8Array> {
  const { outputFiles } = await build({
    ...options,
    entryPoints: [entry],
    bundle: true,
    minify: true,
    format: 'iife',
    target: BROWSERS,
    write: false,
    logLevel: 'silent',
  });
  return outputFiles![0].contents;
}

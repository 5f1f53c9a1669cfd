import { join, resolve } from 'node:path';
import browserslist from 'browserslist';
import { build } from 'esbuild';
import { ROOT } from './places';
import { styleSheets } from './style-sheets';

/** Browsers and web views that the app runs in, by the bundler's names for them. */
export const BROWSERS = browserslist(undefined, { path: ROOT }).map((browser) =>
  browser.replace('ios_saf', 'ios').replace(/ |-.*/g, ''),
);

export interface Script {
  code: Uint8Array;
  map?: Uint8Array;
  /** The sources that went into it. */
  sources: string[];
}

/** Joins a task and the framework into one script. The engine stays a file of its own. */
export async function bundleScript(
  entry: string,
  { isProduction, isWatched }: { isProduction: boolean; isWatched: boolean },
): Promise<Script> {
  const { outputFiles, metafile } = await build({
    entryPoints: [entry],
    outfile: 'Task.min.js',
    bundle: true,
    minify: true,
    format: 'iife',
    target: BROWSERS,
    tsconfig: join(ROOT, 'tsconfig.json'),
    alias: { phaser: join(ROOT, 'tools/engine/page-global.js') },
    plugins: [styleSheets],
    inject: isWatched ? [join(ROOT, 'tools/tasks/reload.ts')] : [],
    sourcemap: isProduction ? false : 'linked',
    absWorkingDir: ROOT,
    write: false,
    metafile: true,
    logLevel: 'silent',
  });
  const output = (ending: string) =>
    outputFiles.find((file) => file.path.endsWith(ending))?.contents;
  return {
    code: output('.js')!,
    map: output('.js.map'),
    sources: Object.keys(metafile.inputs).map((path) => resolve(ROOT, path)),
  };
}

import { type Plugin, build } from 'esbuild';

/** Lets a script import a style sheet as text, with its pictures inlined, so that a bundle stays one file. */
export const styleSheets: Plugin = {
  name: 'style-sheets',
  setup({ onLoad, initialOptions: { target } }) {
    onLoad({ filter: /\.css$/ }, async ({ path }) => {
      const { outputFiles } = await build({
        stdin: { contents: `export { default } from ${JSON.stringify(path)};`, resolveDir: '/' },
        outdir: '/',
        bundle: true,
        format: 'esm',
        target,
        // Class names stay long: those of two sheets must not meet.
        minifySyntax: true,
        minifyWhitespace: true,
        write: false,
        loader: {
          '.css': path.endsWith('.module.css') ? 'local-css' : 'css',
          '.jpg': 'dataurl',
          '.png': 'dataurl',
          '.svg': 'dataurl',
          '.woff2': 'dataurl',
        },
        logLevel: 'silent',
      });
      const output = (ending: string) =>
        outputFiles.find((file) => file.path.endsWith(ending))?.text.trim() ?? '';
      return {
        contents: `${output('.js')}\nexport const css = ${JSON.stringify(output('.css'))};`,
      };
    });
  },
};

// Adds icons to icon-paths.ts: node app/elements/add-icon.mjs bell house-fill visibility=eye
// A name alone is the bold drawing, with "-fill" the filled one; after "=" stands the drawing's own name.
import { readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { run } from '../../tools/prepare.mjs';

const registry = fileURLToPath(new URL('icon-paths.ts', import.meta.url));
const drawings = new URL('../../node_modules/@phosphor-icons/core/assets/', import.meta.url);

const icons = new Map(
  [...readFileSync(registry, 'utf8').matchAll(/^ {2}'?([\w-]+)'?:\s+'(.+)',$/gm)].map(
    ([, name, path]) => [name, path],
  ),
);
for (const wish of process.argv.slice(2)) {
  const [name, drawing = name] = wish.split('=');
  const file = drawing.endsWith('-fill') ? `fill/${drawing}.svg` : `bold/${drawing}-bold.svg`;
  icons.set(name, readFileSync(new URL(file, drawings), 'utf8').match(/ d="([^"]+)"/)[1]);
}

const rows = [...icons]
  .sort(([a], [b]) => (a < b ? -1 : 1))
  .map(([name, d]) => `'${name}': '${d}'`);
writeFileSync(
  registry,
  `/** Icons in use, as paths in a box of 256 × 256. add-icon.mjs writes this file. */
export const iconPaths = { ${rows.join(',\n')} } as const;`,
);
if (!run(['prettier', '--write', registry])) process.exitCode = 1;

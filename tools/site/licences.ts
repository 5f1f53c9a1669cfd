import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * The licences of all that is published. The bundler lists those of the app's scripts only: fonts, icons, engines and
 * libraries of tasks are among the other dependencies, as are those of the local services, which do no harm here.
 */
export function listLicences(ofScripts: string): string {
  const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'));
  const others = Object.keys(dependencies)
    .map((name) => ({ name, text: licenceOf(name).trim() }))
    .filter(({ text }) => !ofScripts.includes(text))
    .map(({ name, text }) => `Package: ${name}\n\n${text}\n\n`);
  return [ofScripts, ...others].join(`${'-'.repeat(80)}\n`);
}

function licenceOf(name: string): string {
  const folder = join('node_modules', name);
  const file = readdirSync(folder).find((file) => /^licen[cs]e/i.test(file));
  if (file) return readFileSync(join(folder, file), 'utf8');

  const { author, license } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  if (license !== 'MIT') throw new Error(`${name} is under ${license}: there is no text for it`);
  return `Copyright (c) ${author}\n\n${readFileSync('tools/tasks/mit-licence.txt', 'utf8')}`;
}

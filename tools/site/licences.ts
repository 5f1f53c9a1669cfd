import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * The licences of all that is published. The bundler lists those of the app's scripts only. Fonts, icons, engines and
 * libraries of tasks are among the other dependencies, with what these bring along; tools and the local services are
 * dependencies of development.
 */
export function listLicences(ofScripts: string): string {
  const { packages } = JSON.parse(readFileSync('package-lock.json', 'utf8'));
  const others = Object.keys(packages)
    .filter((folder) => folder && !packages[folder].dev)
    .map((folder) => ({
      name: folder.replace('node_modules/', ''),
      text: licenceIn(folder).trim(),
    }))
    .filter(({ text }) => !ofScripts.includes(text))
    .map(({ name, text }) => `Package: ${name}\n\n${text}\n\n`);
  return [ofScripts, ...others].join(`${'-'.repeat(80)}\n`);
}

function licenceIn(folder: string): string {
  const file = readdirSync(folder).find((file) => /^licen[cs]e/i.test(file));
  if (file) return readFileSync(join(folder, file), 'utf8');

  const { author, license } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  if (license !== 'MIT') throw new Error(`${folder} is under ${license}: there is no text for it`);
  return `Copyright (c) ${author}\n\n${readFileSync('tools/tasks/mit-licence.txt', 'utf8')}`;
}

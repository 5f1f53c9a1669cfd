import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { filesUnder } from './files';

type Texts = Record<string, string>;

/** One file of texts for each language: those of the shell and what the tasks say of themselves. */
export function writeTexts(site: string) {
  const folder = join(site, 'assets/i18n');
  mkdirSync(folder, { recursive: true });
  const taskFiles = filesUnder('tasks');

  for (const shellFile of readdirSync('assets/i18n')) {
    const language = /^shell\.(.+)\.json$/.exec(shellFile)?.[1];
    if (!language) continue;
    const ofTasks = taskFiles.filter((file) => basename(file) === `app-texts.${language}.json`);
    const texts = joinTexts([join('assets/i18n', shellFile), ...ofTasks]);
    writeFileSync(join(folder, `${language}.json`), JSON.stringify(texts));
  }
}

export function joinTexts(files: readonly string[]): Texts {
  const joined: Texts = {};
  for (const file of files) {
    const texts = JSON.parse(readFileSync(file, 'utf8')) as Texts;
    const twice = Object.keys(texts).find((key) => Object.hasOwn(joined, key));
    if (twice) throw new Error(`${file} has the text ${twice}, which another file has already.`);
    Object.assign(joined, texts);
  }
  return joined;
}

import { join } from 'node:path';
import { filesBelow, readIfThere } from './files';
import { LANGUAGES } from './places';

export type TextTable = Readonly<Record<string, string>>;

/**
 * The texts of a task in each language of the app, and in those that only its own page offers. English is the
 * full table: other languages may lack keys, such as those that are never shown, but have none of their own.
 */
export async function readTexts(taskFolder: string): Promise<Record<string, TextTable>> {
  const folder = join(taskFolder, 'texts');
  const english = (await readTable(join(folder, 'en.json'))) ?? {};
  const languages = filesBelow(folder).map((file) => file.replace(/\.json$/, ''));
  const texts: Record<string, TextTable> = {};
  for (const language of new Set([...LANGUAGES, ...languages])) {
    const table = (await readTable(join(folder, `${language}.json`))) ?? {};
    const unknown = Object.keys(table).filter((key) => !Object.hasOwn(english, key));
    if (unknown.length > 0) {
      throw new Error(`texts/${language}.json has keys that English lacks: ${unknown.join(', ')}`);
    }
    texts[language] = { ...english, ...table };
  }
  return texts;
}

async function readTable(path: string): Promise<TextTable | undefined> {
  const text = await readIfThere(path);
  if (!text) return undefined;
  try {
    return JSON.parse(text.toString()) as TextTable;
  } catch (error) {
    throw new Error(`${path}: ${(error as Error).message}`);
  }
}

import { join } from 'node:path';
import type { TextTable, Texts } from '#task-framework/task-folder/texts';
import { filesBelow, readIfThere } from './files';
import { LANGUAGES } from './places';

/**
 * The texts of a task in each language of the app, and in those that only its own page offers. English is the
 * full table: other languages may lack keys, such as those that are never shown, but have none of their own.
 * `made` are those that the task makes itself.
 */
export async function readTexts(
  taskFolder: string,
  made: Texts = {},
): Promise<Record<string, TextTable>> {
  const folder = join(taskFolder, 'texts');
  const tableOf = async (language: string) => ({
    ...made[language],
    ...(await readTable(join(folder, `${language}.json`))),
  });
  const english = await tableOf('en');
  const languages = filesBelow(folder)
    .filter((file) => file.endsWith('.json'))
    .map((file) => file.replace(/\.json$/, ''));
  const texts: Record<string, TextTable> = {};
  for (const language of new Set([...LANGUAGES, ...languages])) {
    const table = await tableOf(language);
    const unknown = Object.keys(table).filter((key) => !Object.hasOwn(english, key));
    if (unknown.length > 0) {
      throw new Error(
        `The texts in "${language}" have keys that English lacks: ${unknown.join(', ')}`,
      );
    }
    texts[language] = { ...english, ...table };
  }
  return texts;
}

/** An empty one when there is no such file. */
export async function readTable(path: string): Promise<TextTable> {
  const text = await readIfThere(path);
  if (!text) return {};
  try {
    return JSON.parse(text.toString()) as TextTable;
  } catch (error) {
    throw new Error(`${path}: ${(error as Error).message}`);
  }
}

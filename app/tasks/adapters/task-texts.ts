import type { TaskTexts } from '#host-contract/task-entry';
import { fetchOwnFile } from '../../core/own-file';

export interface TextVariant {
  language: string;
  skin: string;
  version?: string;
  isMobile: boolean;
}

const languageKeys: Record<string, string> = { es: 'es_ES', en: 'en_US' };

/** `path` is the file itself, or the folder that holds one for each language. */
export async function loadTaskTexts(path: string, variant: TextVariant): Promise<TaskTexts> {
  const address = path.endsWith('.json') ? path : `${path}/${variant.language}.json`;
  const file = await fetchOwnFile(address);
  return textsForVariant((await file.json()) as TaskTexts, variant);
}

/** Texts for a phone, a skin or a version stand in the place of the plain ones. */
export function textsForVariant(
  texts: TaskTexts,
  { language, skin, version, isMobile }: TextVariant,
): TaskTexts {
  const suffixes = [isMobile && 'MOBILE', skin, version].flatMap((part) =>
    part ? `_${part.toUpperCase()}` : [],
  );
  // One after the other: "START_KIDS_MOBILE" reaches "START" by way of "START_KIDS".
  const result = suffixes.reduce((table, suffix) => {
    const replacements = Object.entries(table)
      .filter(([key, text]) => key.endsWith(suffix) && text.trim())
      .map(([key, text]) => [key.slice(0, -suffix.length), text]);
    return { ...table, ...Object.fromEntries(replacements) };
  }, texts);
  return { ...result, languageKey: languageKeys[language.slice(0, 2)] ?? 'en_US' };
}

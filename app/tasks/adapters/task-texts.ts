import type { TaskTexts } from '#host-contract/task-entry';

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
  const answer = await fetch(address);
  // The device's own files come with status 0.
  if (!answer.ok && answer.status !== 0) throw new Error(`${address}: status ${answer.status}`);
  return textsForVariant((await answer.json()) as TaskTexts, variant);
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

/** The task's texts in the player's language, by key. */
export type LanguageBundle = Readonly<Record<string, string>>;

const escapedLineBreak = /\\r|\\n|<br\/?>/g;

/** The text of a key with its line breaks, or nothing when the bundle lacks the key. */
export function findText(lb: LanguageBundle | undefined, key: string): string | undefined {
  return lb && Object.hasOwn(lb, key) ? lb[key].replace(escapedLineBreak, '\n') : undefined;
}

/** The text of a key; a missing one is reported and shown as it is. */
export function getText(lb: LanguageBundle | undefined, key: string): string {
  const text = findText(lb, key);
  if (text !== undefined) return text;
  console.error(lb ? `i18n: lb does not contain the key ${key}` : 'i18n:lb is undefined');
  return key;
}

/** The text of a key with values in the places of its placeholders, such as ["%n", 2]. */
export function getReplacedText(
  lb: LanguageBundle | undefined,
  key: string,
  pairs: readonly (readonly [placeholder: string, value: string | number])[],
): string {
  return pairs.reduce(
    (text, [placeholder, value]) => text.replaceAll(placeholder, () => String(value)),
    getText(lb, key),
  );
}

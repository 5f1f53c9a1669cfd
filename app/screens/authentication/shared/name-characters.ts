/**
 * What personal names are written in, as ranges of UTF-16 units. Letters stand once: case is ignored,
 * so that their capitals are accepted as well.
 */
const accepted = [
  '0-9a-z',
  ` "'\\-`,
  'áéíóúàèìòùäëïöüñç',
  '\u0370-\u03ff\u1f00-\u1fff', // Greek
  '\u0430-\u044f', // Russian
  '\u0590-\u05ff\u0600-\u06ff', // Hebrew, Arabic
  '\u3000-\u30ff\u3131-\ud79d\uff00-\uff9f', // Chinese, Japanese, Korean
  '\ufa0e\ufa0f\ufa11\ufa13\ufa14\ufa1f\ufa21\ufa23\ufa24\ufa27-\ufa29',
].join('');

/** Rare Chinese characters, U+20000 to U+2B81D, which take two units each. */
const rare =
  '[\\ud840-\\ud868][\\udc00-\\udfff]|\\ud869[\\udc00-\\uded6\\udf00-\\udfff]|' +
  '[\\ud86a-\\ud86c][\\udc00-\\udfff]|\\ud86d[\\udc00-\\udf34\\udf40-\\udfff]|\\ud86e[\\udc00-\\udc1d]';

const firstUnit = new RegExp(`^[${accepted}]`, 'i');
const rareCharacter = new RegExp(rare);
const acceptedOrOther = new RegExp(`(${rare}|[${accepted}])|[^]`, 'gi');

/** `key` is the character typed or the name of a key: "Enter" and its like pass by their first letter. */
export function acceptsNameKey(key: string): boolean {
  return firstUnit.test(straightenApostrophes(key)) || rareCharacter.test(key);
}

/** Phones type curved ones by themselves, as in O’Hara. */
export function straightenApostrophes(text: string): string {
  return text.replace(/[‘’]/g, "'");
}

export function cleanName(text: string): string {
  return straightenApostrophes(text).replace(acceptedOrOther, '$1').trim();
}

import type { Texts } from '#task-framework/task-folder/texts';
import { WORDS } from '../words';

const wordsIn = (language: 'english' | 'spanish') =>
  Object.fromEntries(WORDS.map((word) => [word.key, word[language]]));

export default { en: wordsIn('english'), es: wordsIn('spanish') } satisfies Texts;

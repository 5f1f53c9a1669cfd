/*
 * Joins each language's words and picture names into one text, `WORDS`, with entries such as
 * "oso:bear.jpg" between commas.
 */
import type { Texts } from '#task-framework/task-folder/texts';
import { LANGUAGES, wordsIn } from '../words';

export default Object.fromEntries(
  LANGUAGES.map((language) => {
    const entries = wordsIn(language).map(({ word, picture }) => `${word}:${picture}.jpg`);
    return [language, { WORDS: entries.join() }];
  }),
) satisfies Texts;

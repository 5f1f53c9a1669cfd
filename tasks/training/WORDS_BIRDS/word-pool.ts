import { getRandom } from '#task-framework/core/random';

/** Entries of the word list, each a word and its picture as in "book:closed-book.jpg", by the length of the word. */
export type WordMap = Readonly<Record<number, readonly string[]>>;

/** The tutorial's texts name this word. */
const TUTORIAL_PICTURE = ':yoyo.';

export function parseWordMap(text: string): WordMap {
  const words: Record<number, string[]> = {};
  for (const entry of text.split(',')) (words[[...wordOf(entry)].length] ??= []).push(entry);
  return words;
}

export const wordOf = (entry: string) => entry.split(':')[0];

/** Where the pictures of all words lie. */
export const POOL = '/assets/img/pool/';

/** The list names the pictures' sources; the pool has them as PNG files. */
export const pictureOf = (entry: string) => POOL + entry.split(':')[1].replace('.jpg', '.png');

/** Draws an entry that is not among those `shown`. When all words of the length have been shown, it is emptied. */
export function drawWord(words: WordMap, length: number, shown: Set<string>): string {
  const candidates = words[length];
  const entry = getRandom(candidates.filter((candidate) => !shown.has(candidate)))!;
  markAsShown(words, length, shown, entry);
  return entry;
}

export function tutorialWord(words: WordMap, shown: Set<string>): string {
  const entry = Object.values(words)
    .flat()
    .find((candidate) => candidate.includes(TUTORIAL_PICTURE))!;
  markAsShown(words, [...wordOf(entry)].length, shown, entry);
  return entry;
}

function markAsShown(words: WordMap, length: number, shown: Set<string>, entry: string): void {
  shown.add(entry);
  if (words[length].every((candidate) => shown.has(candidate))) shown.clear();
}

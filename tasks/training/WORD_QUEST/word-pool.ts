/** Word lists, and the groups in each. */
const MAX_POOL_LEVELS = 3;
const MAX_POOL_SUBLEVELS = 8;

/** A word of the player's language. Its key also names its picture. */
export interface PoolWord {
  readonly key: string;
  readonly text: string;
}

/** The words of each list. */
export type WordsPool = readonly (readonly PoolWord[])[];

/** All counted from 0: the list, its group, and the word in the group. */
export const getWordKey = (list: number, group: number, i: number) =>
  `L${list + 1}_C${group + 1}_${i + 1}`;

/** Collects the words of a text bundle. A group ends at the first key that the bundle lacks. */
export function readWordsPool(findText: (key: string) => string | undefined): WordsPool {
  const readGroup = (list: number, group: number) => {
    const words: PoolWord[] = [];
    for (;;) {
      const key = getWordKey(list, group, words.length);
      const text = findText(key);
      if (text === undefined) return words;
      words.push({ key, text });
    }
  };
  return Array.from({ length: MAX_POOL_LEVELS }, (_, list) =>
    Array.from({ length: MAX_POOL_SUBLEVELS }, (_, group) => readGroup(list, group)).flat(),
  );
}

/** An object, shown as a picture or spoken as a word. */
export interface Item {
  name: string;
  spoken: boolean;
}

/** How the object came before. The buttons and their texts have the same names. */
export const ANSWERS = ['SEEN', 'HEARD', 'NOT_SEEN_OR_HEARD'] as const;
export type Answer = (typeof ANSWERS)[number];

const shown = (name: string): Item => ({ name, spoken: false });
const spoken = (name: string): Item => ({ name, spoken: true });

const PRACTICE = [shown('guitar'), spoken('pizza'), spoken('guitar'), shown('pizza')];
export const PRACTICE_ITEMS = PRACTICE.length;

/** An object comes once or twice, so that one answer is always right. */
export const LEVEL_SETTINGS: readonly Item[] = [
  ...PRACTICE,
  shown('backpack'),
  spoken('telescope'),
  spoken('hamburger'),
  shown('backpack'),
  spoken('telescope'),
  spoken('trumpet'),
  shown('giraffe'),
  spoken('hamburger'),
  spoken('bathtub'),
  shown('castle'),
  shown('microphone'),
  spoken('trumpet'),
  shown('volcano'),
  spoken('castle'),
  spoken('crocodile'),
  spoken('dolphin'),
  shown('giraffe'),
  spoken('microphone'),
  shown('crocodile'),
  shown('bathtub'),
  shown('spider'),
  spoken('volcano'),
  shown('dolphin'),
  shown('spider'),
];
export const TOTAL_LEVELS = LEVEL_SETTINGS.length;

const namesOf = (items: readonly Item[]) => [...new Set(items.map(({ name }) => name))];

export const AUDIOS = namesOf(LEVEL_SETTINGS.filter((item) => item.spoken));
export const PICTURES = namesOf(LEVEL_SETTINGS.filter((item) => !item.spoken));

/** The last time decides. The item just before doesn't count. */
export function getCorrectAnswer(items: readonly Item[], index: number): Answer {
  const earlier = items.slice(0, Math.max(index - 1, 0)).reverse();
  const last = earlier.find(({ name }) => name === items[index].name);
  if (!last) return 'NOT_SEEN_OR_HEARD';
  return last.spoken ? 'HEARD' : 'SEEN';
}

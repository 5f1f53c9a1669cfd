import { expect, it } from 'vitest';
import { tasksToList } from './tasks-to-list';

/** As the app's texts begin with small or accented letters in some languages. */
const names: Record<string, string> = { DIGITS_NAME: 'abacus', MAHJONG_NAME: 'Émeraude' };
const translate = (key: string) => names[key] ?? key;

it('lists the games that are out by name, code unit by code unit', () => {
  const keys = tasksToList(false, translate).map(({ key }) => key);
  expect(keys).toHaveLength(26);
  expect(keys.slice(0, 3)).toEqual(['BEE_BALLOON', 'BREAKOUT', 'CANDY_FACTORY']);
  expect(keys.slice(-3)).toEqual(['WORD_QUEST', 'DIGITS', 'MAHJONG']);
});

it('adds for testers the games that are not out yet, and then the tests', () => {
  const tasks = tasksToList(true, translate);
  expect(tasks.slice(0, 31).every(({ isTrainingTask }) => isTrainingTask)).toBe(true);
  expect(tasks.slice(31).map(({ key }) => key)).toHaveLength(18);
  expect(tasks[31].key).toBe('COLORS_AND_WORDS');
});

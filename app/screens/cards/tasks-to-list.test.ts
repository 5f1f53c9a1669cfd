import { expect, it } from 'vitest';
import { tasksToList } from './tasks-to-list';

/** As the app's texts begin with small or accented letters in some languages. */
const names: Record<string, string> = { DIGITS_NAME: 'abacus', MAHJONG_NAME: 'Émeraude' };
const translate = (key: string) => names[key] ?? key;

it('lists the games that are out by name, code unit by code unit', () => {
  const tasks = tasksToList(false, translate);
  expect(tasks.every((task) => task.isTrainingTask && !task.isPrerelease)).toBe(true);
  const keys = tasks.map(({ key }) => key);
  expect(keys.indexOf('BEE_BALLOON')).toBeLessThan(keys.indexOf('WORD_QUEST'));
  expect(keys.slice(-2)).toEqual(['DIGITS', 'MAHJONG']);
});

it('adds for testers the games that are not out yet, and then the tests', () => {
  const tasks = tasksToList(true, translate);
  const games = tasks.filter(({ isTrainingTask }) => isTrainingTask);
  expect(games.some(({ isPrerelease }) => isPrerelease)).toBe(true);
  expect(tasks.slice(0, games.length)).toEqual(games);
  expect(tasks.length).toBeGreaterThan(games.length);
});

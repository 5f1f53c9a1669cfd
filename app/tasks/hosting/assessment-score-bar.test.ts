import { expect, it } from 'vitest';
import type { AccuracyRecord } from '#host-contract/task-reports';
import { scoreBarStateOf } from '../adapters/score-bar-states';
import { assessmentBarTexts } from './assessment-score-bar';

const record = (fields: Partial<AccuracyRecord>): AccuracyRecord => ({
  title: '',
  subtitle: '',
  accuracy: 85.5,
  items: 12,
  itemsType: 'COUNTDOWN',
  ...fields,
});

it.each([
  {
    what: 'steps',
    fields: { itemsType: 'SECONDS_CONSUMED', accuracy: 7, accuracyTotal: 20, items: 65_000 },
    shown: { title: 'STEPS:', score: '7', time: '1:05', fill: '35%' },
  },
  {
    what: 'a percentage',
    fields: { itemsType: 'SECONDS_CONSUMED' },
    shown: { title: 'ACCURACY:', score: '86%', fill: '85.5%' },
  },
  {
    what: 'dexterity with a count of items',
    fields: { title: 'Dexterity', subtitle: 'ITEMS', accuracy: 1234.4 },
    shown: { title: 'DEXTERITY:', score: '1,234%', time: '12' },
  },
  {
    what: 'a message instead of the score',
    fields: { learning: true, learningMessage: 'Practice' },
    shown: { message: 'Practice', title: '', score: '', time: '0:12' },
  },
] as const)('shows $what', ({ fields, shown }) =>
  expect(assessmentBarTexts(scoreBarStateOf(record(fields)))).toMatchObject(shown),
);

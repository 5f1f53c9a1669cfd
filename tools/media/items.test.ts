import { expect, it } from 'vitest';
import { SpaCatalogue } from '../../app/screens/relaxation/spa-catalogue';
import type { Exercise } from '../../relaxation/item';
import { momentAt, secondsOf } from './breathing-frame';
import { describeItem, findItems } from './items';

const folders = findItems();

it('finds what each item of the catalogue plays', async () => {
  const played = await Promise.all(
    folders.map(async (folder) => {
      const { place, exercise } = await describeItem(folder);
      return `${folder.section} ${folder.key}: ${place ? 'place' : exercise ? 'exercise' : 'colouring'}`;
    }),
  );
  const kinds = {
    SOUNDSCAPES: 'place',
    VISUAL_IMAGERY: 'place',
    DIY_ART: 'colouring',
    BREATHING: 'exercise',
  };
  const wanted = SpaCatalogue.flatMap(({ key: section, items }) =>
    items.map(({ key }) => `${section} ${key}: ${kinds[section]}`),
  );
  expect(played.sort()).toEqual(wanted.sort());
});

it.each([
  { key: 'FOCUSSED_BREATHING', seconds: 20, words: ['Breathe in', 'Breathe out'] },
  { key: 'DEEP_BREATHING', seconds: 24, words: ['Breathe in', 'Hold', 'Breathe out'] },
  { key: '4-7-8_BREATHING', seconds: 19, words: ['Breathe in', 'Hold', 'Breathe out'] },
  {
    key: 'ALTERNATE_NOSTRIL_BREATHING',
    seconds: 20,
    words: ['In left', 'Out right', 'In right', 'Out left'],
  },
])(
  '$key takes $seconds s and ends as it begins, with empty lungs',
  async ({ key, seconds, words }) => {
    const { exercise } = await describeItem(folders.find((folder) => folder.key === key)!);
    const { phases } = exercise as Exercise;
    expect(phases.map((phase) => phase.words)).toEqual(words);
    expect(secondsOf(exercise!)).toBe(seconds);
    expect(momentAt(exercise!, 0).air).toBe(0);
    expect(momentAt(exercise!, phases[0].seconds).air).toBe(1);
    expect(momentAt(exercise!, seconds - 0.001).air).toBeCloseTo(0, 3);
  },
);

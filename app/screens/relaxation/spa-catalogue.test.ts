import { expect, it } from 'vitest';
import { allMediaRequests } from './spa-catalogue';

it.each([
  { awaited: undefined, first: 'AIRPLANE_CABIN', next: 'WHITE_NOISE', last: 'BREATHING' },
  {
    awaited: { sectionKey: 'BREATHING', group: undefined },
    first: 'FOCUSSED_BREATHING',
    next: 'DEEP_BREATHING',
    last: 'DIY_ART',
  },
  {
    awaited: { sectionKey: 'SOUNDSCAPES', group: 'FLORA_AND_FAUNA' },
    first: 'SEAGULLS',
    next: 'MALE_CAT_PURRING',
    last: 'BREATHING',
  },
] as const)('asks for all media, from $first on', ({ awaited, first, next, last }) => {
  const requests = allMediaRequests(awaited).flatMap((request) => Object.entries(request));
  // The installer knows the items by their keys alone.
  expect(new Set(requests.map(([key]) => key)).size).toBe(26);
  expect([requests[0][0], requests[1][0], requests[25][1]]).toEqual([first, next, last]);
});

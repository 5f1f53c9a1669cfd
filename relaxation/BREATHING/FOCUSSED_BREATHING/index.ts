import type { RelaxationItem } from '../../item';
import { flowerIcon } from '../flower-icon';

const colours = {
  sky: '#CFEBF4',
  light: ['#BDE3EF', '#A9DAE9', '#93CFE3'],
  hills: ['#8BC7B6', '#3D9D93', '#00615C'],
  petals: ['#7CC4DD', '#E3F4F9', '#FFFDF8'],
  heart: '#FFE08A',
} as const;

const petalCount = 8;

export default {
  icon: flowerIcon(colours, petalCount),
  exercise: {
    phases: [
      { air: 'in', seconds: 4, words: 'Breathe in' },
      { air: 'out', seconds: 6, words: 'Breathe out' },
    ],
    rounds: 2,
    petalCount,
    colours,
  },
} satisfies RelaxationItem;

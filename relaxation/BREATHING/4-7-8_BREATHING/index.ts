import type { RelaxationItem } from '../../item';
import { flowerIcon } from '../flower-icon';

const colours = {
  sky: '#E4DBF5',
  light: ['#D8CBF0', '#CABAEA', '#BAA7E2'],
  hills: ['#A79BD6', '#6C62AE', '#3A3478'],
  petals: ['#8568C6', '#C6B6EC', '#F7F2FF'],
  heart: '#FFE08A',
} as const;

const petalCount = 12;

export default {
  icon: flowerIcon(colours, petalCount),
  exercise: {
    phases: [
      { air: 'in', seconds: 4, words: 'Breathe in' },
      { air: 'hold', seconds: 7, words: 'Hold' },
      { air: 'out', seconds: 8, words: 'Breathe out' },
    ],
    rounds: 1,
    petalCount,
    colours,
  },
} satisfies RelaxationItem;

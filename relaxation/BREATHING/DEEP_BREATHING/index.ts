import type { RelaxationItem } from '../../item';
import { flowerIcon } from '../flower-icon';

const colours = {
  sky: '#FCE3DB',
  light: ['#FAD5C9', '#F8C6B7', '#F6B5A4'],
  hills: ['#A9D8C8', '#6FB3A3', '#17776F'],
  petals: ['#E8867F', '#F6B5A8', '#FFF1EA'],
  heart: '#FFE08A',
} as const;

const petalCount = 10;

export default {
  icon: flowerIcon(colours, petalCount),
  exercise: {
    phases: [
      { air: 'in', seconds: 4, words: 'Breathe in' },
      { air: 'hold', seconds: 2, words: 'Hold' },
      { air: 'out', seconds: 6, words: 'Breathe out' },
    ],
    rounds: 2,
    petalCount,
    colours,
  },
} satisfies RelaxationItem;

import { disc, shape } from '#task-framework/task-folder/drawing-kit';
import { icon } from '../../drawing/icon';
import { lit } from '../../drawing/paint';
import type { RelaxationItem } from '../../item';
import { NOSTRIL_LEAVES } from '../nostril-leaves';

const colours = {
  sky: '#CFE8D6',
  light: ['#BFE0C9', '#ADD7BA', '#98CCA9'],
  hills: ['#7DBF97', '#3D9467', '#17573F'],
  petals: ['#00615C', '#1F8C7E', '#EAF6EC'],
  heart: '#FFE08A',
} as const;

export default {
  icon: icon(
    ['#DDF1E2', '#98CCA9'],
    disc(48, 50, 38, '#FFFDF8', 'opacity=".35"') +
      `<g transform="translate(6 8) scale(.84)">${
        disc(50, 24, 14, lit('#FFF0BF', '#FFD56B')) +
        shape(NOSTRIL_LEAVES.left, lit('#2C9C8F', '#00615C')) +
        shape(NOSTRIL_LEAVES.right, lit('#FFFDF8', '#B9DCC5'))
      }</g>`,
  ),
  exercise: {
    phases: [
      { air: 'in', seconds: 4, words: 'In left', nostril: 'left' },
      { air: 'out', seconds: 6, words: 'Out right', nostril: 'right' },
      { air: 'in', seconds: 4, words: 'In right', nostril: 'right' },
      { air: 'out', seconds: 6, words: 'Out left', nostril: 'left' },
    ],
    rounds: 1,
    colours,
  },
} satisfies RelaxationItem;

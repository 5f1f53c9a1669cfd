import type { RelaxationItem } from '../../item';
import { icon } from './icon';
import { scene } from './scene';

export default {
  icon,
  place: {
    scene,
    isAbove: true,
    sound: { place: ['brook', 'birds'], seconds: 180, playsOnce: true },
  },
} satisfies RelaxationItem;

import type { RelaxationItem } from '../../item';
import { icon } from './icon';
import { scene } from './scene';

export default {
  icon,
  place: { scene, middle: 1000, sound: { place: ['night'], seconds: 60 } },
} satisfies RelaxationItem;

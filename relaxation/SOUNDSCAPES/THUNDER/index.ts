import type { RelaxationItem } from '../../item';
import { icon } from './icon';
import { scene } from './scene';

export default {
  icon,
  place: { scene, middle: 1240, sound: { place: ['rain', 'thunder'], seconds: 60 } },
} satisfies RelaxationItem;

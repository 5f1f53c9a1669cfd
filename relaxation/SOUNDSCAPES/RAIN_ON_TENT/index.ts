import type { RelaxationItem } from '../../item';
import { icon } from './icon';
import { scene } from './scene';

export default {
  icon,
  place: { scene, middle: 1500, sound: { place: ['tent'], seconds: 60 } },
} satisfies RelaxationItem;

import type { RelaxationItem } from '../../item';
import { icon } from './icon';
import { scene } from './scene';

export default {
  icon,
  place: { scene, middle: 1160, sound: { place: ['cabin'], seconds: 60 } },
} satisfies RelaxationItem;

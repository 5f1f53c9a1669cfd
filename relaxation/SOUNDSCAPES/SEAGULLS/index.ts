import type { RelaxationItem } from '../../item';
import { icon } from './icon';
import { scene } from './scene';

export default {
  icon,
  place: { scene, isAbove: true, sound: { place: ['sea', 'gulls'], seconds: 60 } },
} satisfies RelaxationItem;

import type { RelaxationItem } from '../../item';
import { icon } from './icon';
import { scene } from './scene';

export default {
  icon,
  place: { scene, sound: { place: ['cabin'], seconds: 60 } },
} satisfies RelaxationItem;

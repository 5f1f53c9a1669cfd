import type { RelaxationItem } from '../../item';
import { icon } from './icon';
import { scene } from './scene';

export default {
  icon,
  place: { scene, isAbove: true, sound: { music: 'wonder', seed: 1, form: 'abaabaabaaba' } },
} satisfies RelaxationItem;

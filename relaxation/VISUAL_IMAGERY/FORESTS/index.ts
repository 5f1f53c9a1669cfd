/*
 * Bundles the icon, scene and sound settings; `satisfies` checks them without widening their
 * types.
 */
import type { RelaxationItem } from '../../item';
import { icon } from './icon';
import { scene } from './scene';

export default {
  icon,
  place: {
    scene,
    middle: 1000,
    sound: { place: ['brook', 'birds'], seconds: 180, playsOnce: true },
  },
} satisfies RelaxationItem;

import type { Photos } from '#task-framework/scene3d/photos';
import { addBeetle } from './garden';

export default {
  'img/beetle.png': {
    width: 400,
    height: 300,
    from: [0.8, 0.7, -1],
    thing: ({ scene, solids }) => addBeetle(scene, solids),
  },
} satisfies Photos;

import type { Photo, Photos } from '#task-framework/scene3d/photos';
import { fragmentMaterial, meshOf } from './figure-mesh';
import { FigureShape } from './figure-shape';
import { figureOf } from './figures';
import { shownColours } from './palettes';
import { DIFFICULTIES, POOLS } from './pools';

/** Places in the pools of the figures on the level cards. */
const PLACES = [9, 12, 8, 17, 0, 21, 13];
/** So far from the picture that the fragments float, but one sees what it is. */
const TURN = { yaw: 20, pitch: 20 };

const cards = PLACES.map((place, pool): [string, Photo] => [
  `img/kids/level-${pool + 1}.png`,
  {
    width: 800,
    height: 800,
    from: [0, 0, 1],
    thing({ app, scene, solids }) {
      const fragments = figureOf(POOLS[pool][place]);
      const own = fragments.map(({ colour }) => colour);
      const colours = shownColours(own, DIFFICULTIES[pool].palette);
      const shape = new FigureShape(fragments);
      shape.place(TURN, 1, () => 1);
      shape.paint((i) => colours[i]);
      // The picture lies flat, and is stood up for the camera.
      const figure = solids.group(scene, { turn: [90, 0, 0] });
      figure.addComponent('render', {
        meshInstances: [meshOf(shape, fragmentMaterial(), app.graphicsDevice)],
      });
      return figure;
    },
  },
]);

export default Object.fromEntries(cards) satisfies Photos;

/*
 * Sets up the pictures of the three free-play cards from the game's own models. Colors and number
 * of machines come from `FREE_CARDS`, so the pictures agree with the table.
 */
import type { Photo, Photos } from '#task-framework/scene3d/photos';
import { addBallModel } from './ball-models';
import { FREE_CARDS } from './free-cards';
import { addMachine } from './machine-model';
import { Pictures } from './signs';
import { ModelStore } from '#task-framework/scene3d/model-store';

const GAP = 5;
const FROM = [-0.45, 0.35, 1] as const;

/** The machines of a card, each with a ball of a color that comes there. */
const photo = (card: number): Photo => ({
  width: 800,
  height: 600,
  from: FROM,
  thing({ app, scene, solids }) {
    const props = { pictures: new Pictures(app, solids), models: new ModelStore(app, solids) };
    const machines = solids.group(scene);
    const { colors, throwers } = FREE_CARDS[card];
    for (let i = 0; i < throwers; i++) {
      // Centers the row: two machines stand at -2.5 and 2.5, three at -5, 0 and 5.
      const x = GAP * (i - (throwers - 1) / 2);
      const machine = props.models.add(machines, 'machine', addMachine, { at: [x, 0, 0] });
      const ball = addBallModel(machine, solids, props, colors[i]);
      ball.setLocalPosition(0.4, 5.6, 4.2);
      // Turns the ball towards a point far out along `FROM`, the direction given for the view.
      ball.lookAt(100 * FROM[0], 100 * FROM[1], 100 * FROM[2]);
    }
    return machines;
  },
});

export default {
  'img/kids/freemode/level-1.png': photo(0),
  'img/kids/freemode/level-2.png': photo(1),
  'img/kids/freemode/level-3.png': photo(2),
} satisfies Photos;

import { random } from '#task-framework/core/random';
import type { Game } from './game';
import { CREATURE_SCALE } from './outlines';

/** Where the eyes are, from the middle of the picture. */
const EYES = { bird: { x: 0, y: -38 }, cat: { x: 9, y: -53 } };
const BLINK_MS = 120;

/** A chicken or a cat. It blinks now and then, each by itself. */
export function addCreature(
  { scene, trial }: Game,
  kind: 'bird' | 'cat',
): Phaser.GameObjects.Container {
  const { x, y } = EYES[kind];
  const body = scene.add.image(0, 0, 'atlas_items', kind);
  const openEyes = scene.add.image(x, y, 'atlas_items', `${kind}_eyes_open`);
  const closedEyes = scene.add.image(x, y, 'atlas_items', `${kind}_eyes_closed`).setVisible(false);
  const creature = scene.add.container(0, 0, [body, openEyes, closedEyes]);

  const setClosed = (areClosed: boolean) => {
    openEyes.setVisible(!areClosed);
    closedEyes.setVisible(areClosed);
  };
  const blinkLater = () => {
    trial.after(random(2000, 6000), () => {
      if (!creature.active) return;
      setClosed(true);
      trial.after(BLINK_MS, () => {
        setClosed(false);
        blinkLater();
      });
    });
  };
  blinkLater();
  return creature.setScale(CREATURE_SCALE);
}

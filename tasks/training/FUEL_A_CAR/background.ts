import type { Game } from './game';
import type { Skin } from './skins';

const WIDTH = 1920;
const HEIGHT = 1080;
const ROAD = { y: 54, height: 812 };
/** The lines between the lanes of the plain skin. */
const LINES = [162, 378, 594, 810];
const HATCH = { step: WIDTH / 50, slant: 100 };

/** Draws the lanes. Answers what marks the third one as closed, where anything does. */
export function addBackground(
  task: Game,
  { hasRoad }: Skin,
): Phaser.GameObjects.Graphics | undefined {
  const { scene } = task;
  if (hasRoad) {
    // Behind the transparent canvas it needn't be drawn anew in each frame.
    const place = `0 ${(100 * ROAD.y) / (HEIGHT - ROAD.height)}%`;
    const size = `100% ${(100 * ROAD.height) / HEIGHT}%`;
    const picture = `url("${task.fetchImage('road_background')}")`;
    task.game!.canvas.style.background = `${picture} ${place} / ${size} no-repeat`;
    return undefined;
  }
  const lines = scene.add.graphics().lineStyle(1, 0xffffff, 0.5);
  for (const y of LINES) lines.lineBetween(0, y, WIDTH, y);

  const hatch = scene.add.graphics().lineStyle(1, 0xffffff, 0.3);
  const [top, bottom] = LINES.slice(2);
  for (let x = -HATCH.slant; x < WIDTH + HATCH.slant; x += HATCH.step) {
    hatch.lineBetween(x, top, x + HATCH.slant, bottom);
    hatch.lineBetween(x, bottom, x + HATCH.slant, top);
  }
  return hatch;
}

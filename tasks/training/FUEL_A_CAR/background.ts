import type { EngineGame } from '#task-framework/game/phaser/stage';
import type { Game } from './game';
import { type Layout, ROAD } from './layout';
import type { Skin } from './skins';

/** The picture of the station. */
const STATION = { width: 900, height: 330 };
/** The lines between the lanes of the plain skin. */
const LINES = [162, 378, 594, 810];
/** They reach the edge of the page, even where the field keeps clear of it. */
const WIDTH = 2160;
const HATCH = { step: 38.4, slant: 100 };

/** Draws the lanes. Answers what marks the third one as closed, where anything does. */
export function addBackground(
  task: Game,
  { hasRoad }: Skin,
  field: Phaser.GameObjects.Container,
): Phaser.GameObjects.Graphics | undefined {
  const { scene } = task;
  if (hasRoad) {
    const pictures = ['road_background', 'forecourt'].map((id) => `url("${task.fetchImage(id)}")`);
    task.game!.canvas.style.background = pictures.map((url) => `${url} no-repeat`).join();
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
  field.add([lines, hatch]);
  return hatch;
}

/** The drawn road lies behind the transparent canvas, where it needn't be drawn anew in each frame. */
export function placeRoad({ canvas, world }: EngineGame, { shift }: Layout): void {
  const roadY = ROAD.y + shift.y;
  // The station stands behind the road, as far as there is room for it.
  const station = roadY < STATION.height ? { width: 0, height: 0 } : STATION;
  const parts = [
    { ...ROAD, x: 1, y: roadY },
    { ...station, x: 0.5, y: roadY - station.height },
  ];
  const share = (part: number, whole: number) => `${(100 * part) / whole}%`;
  canvas.style.backgroundPosition = parts
    .map(({ x, y, height }) => `${100 * x}% ${share(y, world.height - height)}`)
    .join();
  canvas.style.backgroundSize = parts
    .map(({ width, height }) => `${share(width, world.width)} ${share(height, world.height)}`)
    .join();
}

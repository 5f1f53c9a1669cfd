/*
 * Builds a standing board with three two-sided hearts and turns them to match the lives left. It
 * only reads `Lives` on each update, so a loss or a healing needs no call of its own.
 */
import type { Solids } from '#task-framework/scene3d/solids';
import type { Game } from './game';
import type { Lives } from './lives';
import type { Props } from './props';
import { HEART_SHAPE } from './signs';
import { CREAM, GREY, GRASS_SHADE, HEART, TEAL } from './tones';

const PLACE = [-16, 4, -8] as const;
const HEARTS = 3;
const GAP = 2.3;
/** Degrees a second. */
const TURN_SPEED = 600;

/** Shows a heart for each life. A lost one turns over, and is grey. */
export class LivesBoard {
  readonly entity: pc.Entity;
  private readonly hearts: readonly { entity: pc.Entity; angle: number }[];

  constructor(
    { solids, scene }: Game,
    { models, pictures }: Props,
    private readonly lives: Lives,
  ) {
    this.entity = models.add(scene, 'Marcador', addBoard, { at: PLACE });
    // The hearts sit at -2.3, 0 and 2.3. Each has a colored front and a grey back, half a turn
    // apart.
    this.hearts = Array.from({ length: HEARTS }, (_, i) => {
      const heart = solids.group(this.entity, { at: [(i - 1) * GAP, 0, 0.8] });
      [HEART, GREY].forEach((fill, side) =>
        pictures.add(heart, pictures.sign(HEART_SHAPE, fill), {
          size: 2,
          turn: [90, 180 * side, 0],
        }),
      );
      return { entity: heart, angle: 0 };
    });
  }

  update(seconds: number): void {
    this.hearts.forEach((heart, i) => {
      // With 2 lives left, the third heart heads for 180 and the others for 0.
      const end = i < this.lives.left ? 0 : 180;
      if (heart.angle === end) return;
      // At 60 frames a second this is 10 degrees. The clamp below lands exactly on `end`, so the
      // equality check can stop the turning.
      const step = TURN_SPEED * seconds;
      heart.angle += Math.max(-step, Math.min(end - heart.angle, step));
      heart.entity.setLocalEulerAngles(0, heart.angle, 0);
    });
  }
}

function addBoard(board: pc.Entity, { solid }: Solids): void {
  // Parts are placed relative to the board, so its height of 4 is subtracted to lay the shadow at
  // 0.02 above the ground.
  solid(board, 'rod', GRASS_SHADE, { at: [0.2, 0.02 - PLACE[1], 0.2], size: [7.4, 0.02, 2] });
  for (const side of [-1, 1]) {
    solid(board, 'rod', TEAL, { at: [side * 2.6, -2.6, 0], size: [0.4, 2.8, 0.4] });
  }
  solid(board, 'box', TEAL, { size: [7.8, 3, 0.4] });
  solid(board, 'box', CREAM, { at: [0, 0, 0.1], size: [7.3, 2.5, 0.4] });
}

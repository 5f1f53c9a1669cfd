import type { Game } from './game';
import { type Group, LANE_HEIGHT, topOf } from './lanes';
import { LANES, ROAD_LENGTH } from './rules';

type Draw = (graphics: Phaser.GameObjects.Graphics) => void;

const TEXTURE = 'closed lane';
const STRIPES = { colour: 0xff0000, width: 32 };
const HATCH_STEP = ROAD_LENGTH / 50;

/** Covers the lanes in which nobody may ride. */
export class ClosedLanes {
  private readonly fixed: Phaser.GameObjects.Image[];
  private readonly moving: Phaser.GameObjects.Image;

  constructor({ scene: { add, make, textures } }: Game, still: Group, ground: Group, draw: Draw) {
    if (!textures.exists(TEXTURE)) {
      // Drawn once: a frame has no time for so many shapes.
      const drawing = make.graphics({}, false);
      draw(drawing);
      drawing.generateTexture(TEXTURE, ROAD_LENGTH, LANE_HEIGHT).destroy();
    }
    const cover = (lane: number) =>
      add.image(0, topOf(lane), TEXTURE).setOrigin(0).setVisible(false);
    this.fixed = Array.from({ length: LANES }, (_, lane) => cover(lane));
    this.moving = cover(0);
    still.add(this.fixed);
    ground.add(this.moving);
  }

  showFixed(first: number): void {
    this.fixed.forEach((cover, lane) => cover.setVisible(lane >= first));
  }

  /** The lane that is closed for a while, if there is one. */
  showMoving(lane?: number): void {
    this.moving.setVisible(lane !== undefined).setY(topOf(lane ?? 0));
  }
}

/** Red, and striped for those who can't tell the colour. The stripes go on in the next lane. */
export const drawStripes: Draw = (graphics) => {
  graphics.fillStyle(STRIPES.colour, 0.3).fillRect(0, 0, ROAD_LENGTH, LANE_HEIGHT);
  graphics.lineStyle(STRIPES.width, 0xffffff, 0.14);
  for (let x = 0; x <= ROAD_LENGTH + LANE_HEIGHT; x += LANE_HEIGHT) {
    // Their ends lie outside.
    graphics.lineBetween(x + LANE_HEIGHT, -LANE_HEIGHT, x - 2 * LANE_HEIGHT, 2 * LANE_HEIGHT);
  }
};

/** Thin lines that cross. */
export const drawHatch: Draw = (graphics) => {
  graphics.lineStyle(1, 0xffffff, 0.3);
  for (let x = -LANE_HEIGHT; x < ROAD_LENGTH + LANE_HEIGHT; x += HATCH_STEP) {
    graphics.lineBetween(x, 0, x + LANE_HEIGHT, LANE_HEIGHT);
    graphics.lineBetween(x, LANE_HEIGHT, x + LANE_HEIGHT, 0);
  }
};

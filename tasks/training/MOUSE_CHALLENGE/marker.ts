import type { Stimulus } from './screen';

/** Frames and the sides on which they stand, seen from the middle. */
const CORNERS = [
  { frame: 'esq_sup_izq', x: -1, y: -1 },
  { frame: 'esq_sup_der', x: 1, y: -1 },
  { frame: 'esq_inf_izq', x: -1, y: 1 },
  { frame: 'esq_inf_der', x: 1, y: 1 },
];

/** Four corners round what the pointer is over. */
export class Marker {
  private readonly corners: readonly Phaser.GameObjects.Image[];

  constructor(scene: Phaser.Scene) {
    this.corners = CORNERS.map(({ frame, x, y }) =>
      scene.add
        .image(0, 0, 'atlas-0', frame)
        .setOrigin((x + 1) / 2, (y + 1) / 2)
        .setVisible(false),
    );
  }

  frame(stimulus?: Stimulus): void {
    this.corners.forEach((corner, i) => {
      corner.setVisible(stimulus !== undefined);
      if (!stimulus) return;
      const { x, y, width, height } = stimulus;
      corner.setPosition(x + (CORNERS[i].x * width) / 2, y + (CORNERS[i].y * height) / 2);
    });
  }
}

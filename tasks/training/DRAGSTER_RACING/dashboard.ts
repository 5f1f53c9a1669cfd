import type { Game } from './game';
import type { Layout } from './layout';

const COLOURS = { body: 0xa9d6cb, light: 0xe4f4ee, shadow: 0x003536 };
const CORNER = 44;

/** The ground for instruments and controls, where these have a place of their own. */
export class Dashboard {
  private readonly graphics: Phaser.GameObjects.Graphics;

  constructor({ scene }: Game) {
    this.graphics = scene.add.graphics();
  }

  layOut({ dashboard }: Layout): void {
    this.graphics.clear();
    if (!dashboard) return;
    const { x, y, width, height } = dashboard;
    const corners = { tl: CORNER, tr: CORNER, bl: 0, br: 0 };
    const layers = [
      { colour: COLOURS.shadow, alpha: 0.2, top: y - 16 },
      { colour: COLOURS.light, alpha: 1, top: y },
      { colour: COLOURS.body, alpha: 1, top: y + 8 },
    ];
    for (const { colour, alpha, top } of layers) {
      this.graphics.fillStyle(colour, alpha);
      this.graphics.fillRoundedRect(x, top, width, y + height - top, corners);
    }
  }
}

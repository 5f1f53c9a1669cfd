import type { Game } from './game';
import type { Layout } from './layout';

const COLOURS = { deck: 0xf7efe0, edge: 0xcbb591, shadow: 0x003536 };
const EDGE = 10;
const SHADOW = 26;

/** A road that leads up comes from under one bridge and goes under another: they carry the counters and the arrows. */
export class Bridges {
  private readonly graphics: Phaser.GameObjects.Graphics;

  constructor(private readonly task: Game) {
    this.graphics = task.scene.add.graphics();
  }

  place({ end, y }: Layout): void {
    this.graphics.clear();
    if (end === undefined) return;
    const { width, height } = this.task.game!.world;
    this.draw(0, end, width);
    this.draw(y, height - y, width);
  }

  private draw(y: number, height: number, width: number): void {
    const { graphics } = this;
    const bottom = y + height;
    graphics.fillStyle(COLOURS.shadow, 0.16).fillRect(0, bottom, width, SHADOW);
    graphics.fillStyle(COLOURS.deck).fillRect(0, y, width, height);
    graphics.fillStyle(COLOURS.edge);
    for (const edge of [y, bottom - EDGE]) graphics.fillRect(0, edge, width, EDGE);
  }
}

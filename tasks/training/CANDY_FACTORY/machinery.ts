import type { Layout } from './layout';

/** They hang from the blind's pole. */
const MACHINE_Y = -65;
const ROD_Y = 9;

/** What stands behind pots and candies. */
export class Machinery {
  private readonly machines: readonly Phaser.GameObjects.Image[];
  private readonly rod: Phaser.GameObjects.Image;
  private readonly shelf: Phaser.GameObjects.Image;

  constructor(scene: Phaser.Scene) {
    const add = (frame: string) => scene.add.image(0, 0, 'atlas', frame);
    this.rod = add('clock_rod').setOrigin(0.5, 0);
    this.machines = ['machine_pink', 'machine_green'].map((frame) => add(frame).setOrigin(0));
    this.shelf = add('shelf').setOrigin(0.5, 0);
  }

  layOut({ machines, clock, shelf }: Layout): void {
    this.machines.forEach((machine, i) => machine.setPosition(machines[i], MACHINE_Y));
    // It ends behind the clock.
    this.rod.setPosition(clock.x, ROD_Y).setCrop(0, 0, this.rod.width, clock.y - ROD_Y);
    this.shelf.setVisible(shelf !== undefined).copyPosition(shelf ?? { x: 0, y: 0 });
  }
}

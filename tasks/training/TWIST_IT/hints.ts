import { popRandom } from '#task-framework/core/random';
import type { Bed } from './bed';
import type { GridItem } from './items';
import { getAllSolutions } from './matches';
import type { Tile } from './tile';

/** Points at tiles that make a line when they are moved. Only those that are then used count. */
export class Hints {
  remainingHints = 0;
  /** The tile last shown. */
  hint?: Tile;

  constructor(private readonly bed: Bed) {}

  load(totalHints: number): void {
    this.remainingHints = totalHints;
    this.hint = undefined;
  }

  /** A new hint has its price, also when there is none. The same one again is free. */
  showHint(): void {
    if (!this.remainingHints || this.hint?.hint) return;
    const isNew = !this.isStillGood();
    if (isNew) this.hint = this.calculateHint();
    this.hint?.markAsHint();
    if (isNew) this.bed.factory.emit('factory:hint', { hint: this.hint });
  }

  /** A tile to move next: a magic one only when no other helps. */
  calculateHint(): Tile | undefined {
    const { bed } = this;
    const { normal, hyper } = getAllSolutions(bed.grid);
    const isFree = (item: GridItem) => !bed.tileOf(item).selected;
    const item = popRandom(normal.filter(isFree)) ?? popRandom(hyper.filter(isFree));
    return item && bed.tileOf(item);
  }

  /** A hint is used up when its tile has gone or changed. */
  use(items: readonly GridItem[]): void {
    if (!this.hint || !items.includes(this.hint.item)) return;
    this.hint = undefined;
    this.remainingHints--;
  }

  private isStillGood(): boolean {
    return (
      this.hint !== undefined && getAllSolutions(this.bed.grid).normal.includes(this.hint.item)
    );
  }
}

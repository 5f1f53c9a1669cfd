import { type Juice, flow, judgeFlow, mark, newJuices, tileAhead } from './flow';
import type { Game } from './game';
import { DIRECTIONS, type Direction } from './pipes';
import { playFrames } from './play-frames';
import type { TrialBoard } from './trial-board';

const FLOOD = [1, 2, 3, 4, 4, 4];
const FLOODS_PER_SECOND = 8;
const VERDICT_MS = 700;

/** Lets the juices of a board run, all at the same time, and judges when the last one has stopped. */
export class LiquidFlow {
  private readonly juices: Juice[];
  private running: number;

  constructor(
    private readonly task: Game,
    private readonly board: TrialBoard,
    /** Larger is slower. */
    private readonly speed: number,
    private readonly minimum: number,
  ) {
    this.juices = newJuices(board.grid);
    this.running = this.juices.length;
    task.soundFlow.play({ loop: true, volume: 0.6 });
    for (const juice of this.juices) this.fill(juice, DIRECTIONS.LEFT, () => this.flow(juice));
  }

  /** Shows how juice runs through the tile that it has reached. */
  private fill({ tile, color, direction }: Juice, enters: Direction, done: () => void): void {
    this.board.tileOf(tile).flow(color, enters, direction, this.speed, done);
  }

  private flow(juice: Juice): void {
    const { task, board } = this;
    const enters = juice.direction;
    flow(board.grid, juice);
    if (juice.end === 'spilled') {
      this.flood(juice);
      return;
    }
    if (!juice.end) board.factory.emit('liquid:flow');
    this.fill(juice, enters, () => {
      if (mark(juice.tile)) board.tileOf(juice.tile).showMark(true);
      task.soundOk.play();
      if (juice.end) this.pour(juice);
      else this.flow(juice);
    });
  }

  private pour({ color }: Juice): void {
    const isLast = this.stop();
    this.board.pour(color, () => isLast && this.finishFlow());
  }

  /** The juice spills out of the last tile that it has reached. */
  private flood(juice: Juice): void {
    const { task, board } = this;
    const isLast = this.stop();
    const { tile, color, direction } = juice;
    const { x, y } = board.cells.middleOf(tile);
    const { width, height } = board.cells;
    const isUpright = direction === DIRECTIONS.UP || direction === DIRECTIONS.DOWN;
    const way = (isUpright ? height : width) / 2;
    // The pictures show juice that runs to the left.
    const angle = -90 * (direction - DIRECTIONS.LEFT);
    const radians = Phaser.Math.DegToRad(angle);
    const frames = FLOOD.map((i) => `board_liquid_${color}_${i}`);
    const spill = task.scene.add
      .image(x - way * Math.cos(radians), y - way * Math.sin(radians), 'atlas_pipes', frames[0])
      .setOrigin(1, 0.5)
      .setAngle(angle);
    board.group.add(spill.setScale(height / spill.height));
    task.soundFlood.play({ volume: 0.8 });
    playFrames(task.trial, spill, frames, FLOODS_PER_SECOND, () => {
      const hit = tileAhead(board.grid, juice);
      if (hit) {
        if (mark(hit)) board.tileOf(hit).showMark(false);
        task.soundFail.play();
      }
      if (isLast) this.finishFlow();
    });
  }

  /** Answers whether it was the last juice that ran. */
  private stop(): boolean {
    this.running--;
    if (this.running === 0) this.task.soundFlow.stop();
    return this.running === 0;
  }

  private finishFlow(): void {
    const { task, board, juices, minimum } = this;
    const verdict = judgeFlow(board.grid, juices, minimum);
    const count = verdict.wrong.length;
    const arrived = juices.filter(({ end }) => end === 'arrived').length;
    if (count > 0) console.log(`[WRONG] WRONG NUMBER OF PIPES: ${count}`);
    if (arrived < juices.length) {
      console.log(`[WRONG] FLOWS DID NOT MATCH: ${arrived} / ${juices.length}`);
    }
    for (const tile of verdict.wrong) board.tileOf(tile).showMark(false);
    if (count > 0) task.soundFail.play();
    board.factory.emit('liquid:wrongPipes', { count });
    task.trial.after(VERDICT_MS, () => board.finish(verdict));
  }
}

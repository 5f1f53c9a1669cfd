import { attempt } from '../core/attempt';

/** Length of one step of play. */
export const STEP_MS = 1000 / 60;

/** After a stall a game goes on where it was instead of jumping by all the time that has passed. */
export const LONGEST_FRAME_MS = 100;

/** Cuts the uneven time between drawn frames into even steps of play. */
export class FrameSteps {
  /** Steps that the present frame has to run. */
  due = 0;
  /** Time since the frame before. */
  frameMs = 0;
  // Half a step in hand: beginning with none, a 60 Hz display would get no step, then two, now and then.
  private rest = STEP_MS / 2;

  add(frameMs: number): void {
    this.frameMs = Math.min(frameMs, LONGEST_FRAME_MS);
    this.rest += this.frameMs;
    this.due = Math.floor(this.rest / STEP_MS);
    this.rest -= this.due * STEP_MS;
  }

  /** Runs the due steps. A step may pause or end the game: then `isHeld` keeps the others back. */
  run(step: () => void, isHeld: () => boolean): void {
    for (let due = this.due; due > 0 && !isHeld(); due--) attempt(step);
  }
}

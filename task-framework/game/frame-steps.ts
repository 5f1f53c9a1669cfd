/** Length of one step of play. */
export const STEP_MS = 1000 / 60;

/** Cuts the uneven time between drawn frames into even steps of play. */
export class FrameSteps {
  /** Steps that the present frame has to run. */
  due = 0;
  /** Time since the frame before. */
  frameMs = 0;
  // Half a step in hand: beginning with none, a 60 Hz display would get no step, then two, now and then.
  private rest = STEP_MS / 2;

  add(frameMs: number): void {
    this.frameMs = frameMs;
    this.rest += frameMs;
    this.due = Math.floor(this.rest / STEP_MS);
    this.rest -= this.due * STEP_MS;
  }
}

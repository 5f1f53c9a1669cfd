import type { LogLevel } from './logger';

interface TimeoutsOwner {
  log(message: string, mode?: LogLevel, sender?: string): void;
}

/** A one-shot time-out that keeps its remaining time while it is paused. */
export class Timeout {
  id?: ReturnType<typeof setTimeout>;
  start = 0;

  constructor(
    readonly task: TimeoutsOwner,
    readonly callback: () => void,
    public miliseconds = 0,
  ) {
    this.resume();
  }

  /** Arms the time-out; one that is armed already begins afresh. */
  resume(ms = this.miliseconds): void {
    this.start = Date.now();
    clearTimeout(this.id);
    this.id = setTimeout(this.callback, ms);
  }

  stop(): void {
    clearTimeout(this.id);
    this.id = undefined;
  }

  pause(): void {
    this.miliseconds = this.getRemaining();
    this.stop();
  }

  getRemaining(): number {
    if (this.id === undefined) return this.miliseconds;
    return this.miliseconds - (Date.now() - this.start);
  }
}

/** The time-outs of one task, which its clock pauses and resumes. Ids are never given out twice. */
export class TimeoutsManager {
  readonly timeouts: (Timeout | undefined)[] = [];

  constructor(readonly task: TimeoutsOwner) {}

  create(callback?: () => void, ms = 0): number {
    const id = this.timeouts.length;
    const run = () => {
      this.remove(id);
      if (typeof callback === 'function') callback();
      else this.task.log('No callback provied to timeout', 'warn');
    };
    this.timeouts.push(new Timeout(this.task, run, ms));
    return id;
  }

  get(id: number): Timeout | undefined {
    return this.timeouts[id];
  }

  /** Takes the time-out out of the list; one that is armed still runs. */
  remove(id: number): void {
    if (this.timeouts[id]) this.timeouts[id] = undefined;
    else this.warnMissing('remove', id);
  }

  /** Without an id: all of them. So do `resume` and `stop`. */
  pause(id?: number): void {
    this.each('pause', id, (timeout) => timeout.pause());
  }

  resume(id?: number): void {
    this.each('resume', id, (timeout) => timeout.resume());
  }

  stop(id?: number): void {
    this.each('stop', id, (timeout) => timeout.stop());
  }

  /** Ends every time-out for good, with the task. */
  destroy(): void {
    this.stop();
    this.timeouts.fill(undefined);
  }

  private each(name: string, id: number | undefined, run: (timeout: Timeout) => void): void {
    if (id === undefined) {
      for (const timeout of this.timeouts) if (timeout) run(timeout);
      return;
    }
    const timeout = this.timeouts[id];
    if (timeout) run(timeout);
    else this.warnMissing(name, id);
  }

  private warnMissing(name: string, id: number): void {
    this.task.log(`Unable to ${name} Timeout with id (${id}) not found`, 'warn');
  }
}

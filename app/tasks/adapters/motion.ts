import type { MotionReading } from '#host-contract/task-actions';
import { Observable, Subscription } from 'rxjs';

/** The device's motion sensor, as a host lends it to a task. */
export interface MotionSource {
  start(readingsPerSecond: number): Observable<MotionReading>;
  resume(): Promise<unknown>;
  pause(): Promise<unknown>;
  stop(): Promise<unknown>;
}

const usualFrequency = 30;

/** Hands the readings on to a task, as long as the user lets it use them. */
export class Motion {
  private isEnabled = true;
  private readings?: Subscription;

  constructor(private readonly source?: MotionSource) {}

  /** Succeeds with the first reading. */
  request(
    options: { frequency?: number } | undefined,
    callback: (reading: MotionReading) => void,
  ): Promise<void> {
    return new Promise((resolve, reject) => {
      if (typeof callback !== 'function') return reject('invalid_callback');
      if (!this.source) return reject('no-exists');

      const frequency = options?.frequency;
      this.readings?.unsubscribe();
      this.readings = this.source
        .start(typeof frequency === 'number' ? frequency : usualFrequency)
        .subscribe({
          next: (reading) => {
            callback(reading);
            if (this.isEnabled) return resolve();
            void this.source?.pause();
            reject('disabled-by-user');
          },
          error: (error: unknown) => {
            console.error(`Accelerometer data error: ${JSON.stringify(error)}`);
            reject(error);
          },
        });
    });
  }

  setEnabled(isEnabled: boolean): void {
    this.isEnabled = isEnabled;
    void (isEnabled ? this.source?.resume() : this.source?.pause());
  }

  stop(): void {
    this.readings?.unsubscribe();
    void this.source?.stop();
  }
}

import { fromEvent, map, NEVER, Observable } from 'rxjs';

export type OrientationWish = 'natural' | 'landscape';

type Lock = 'portrait' | 'landscape' | 'landscape-primary';

/** Not in the standard types, since few browsers let a page lock anything. */
interface LockableOrientation extends ScreenOrientation {
  lock?(orientation: Lock): Promise<void>;
}

// Older web views and tests have none.
const orientation = window.screen.orientation as LockableOrientation | undefined;

/** "landscape-primary" and so on, each time the device is turned. */
export const orientationChanges: Observable<string> = orientation
  ? fromEvent(orientation, 'change').pipe(map(() => orientation.type))
  : NEVER;

export class OrientationLock {
  private kind?: string;

  constructor(private readonly isTablet: boolean) {}

  async lock(wish: OrientationWish): Promise<void> {
    const natural = this.isTablet ? 'landscape' : 'portrait';
    const lock: Lock = wish === 'landscape' ? 'landscape-primary' : natural;
    const [kind] = lock.split('-');
    // A game that is held the other way round must not be turned.
    if (kind === this.kind) return;
    if (!orientation?.lock) throw new Error('The orientation cannot be locked here');

    // Known before the device has turned, so that a screen that follows at once gets its own lock.
    this.kind = kind;
    try {
      await orientation.lock(lock);
    } catch (error) {
      if (this.kind === kind) this.kind = undefined;
      throw error;
    }
  }
}

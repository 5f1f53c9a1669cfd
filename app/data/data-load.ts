import { inject, Injectable } from '@angular/core';
import { UserSessionService } from './user-session.service';

/** A load that was started for a user and is dropped once another one is signed in. */
export interface Load {
  readonly userId: string;
  readonly isCurrent: boolean;
}

/** Keeps one user's answers from reaching, or being stored for, the next user. */
@Injectable({ providedIn: 'root' })
export class DataLoads {
  private readonly session = inject(UserSessionService);
  private sessionNumber = 0;

  constructor() {
    this.session.userId$.subscribe(() => this.sessionNumber++);
  }

  begin(): Load {
    const startedIn = this.sessionNumber;
    const isCurrent = () => startedIn === this.sessionNumber;
    return {
      userId: this.session.userId,
      get isCurrent() {
        return isCurrent();
      },
    };
  }
}

/** Also old when it lies in the future: the device's clock may have been set back. */
export function isOlderThan(date: Date, seconds: number): boolean {
  return Math.abs(Date.now() - date.getTime()) > seconds * 1000;
}

import { Injectable, inject } from '@angular/core';
import { Router, UrlTree } from '@angular/router';
import { USER_SESSION } from '../../core/ports';

/** Sends users without an open session to the welcome screen. */
@Injectable({ providedIn: 'root' })
export class SessionGuard {
  private readonly router = inject(Router);
  private readonly userSessionService = inject(USER_SESSION);

  async canActivate(): Promise<boolean | UrlTree> {
    const { sessionIsOpen } = await this.userSessionService.isSessionOpen();
    // Answering with the address keeps the other guard, which is asked meanwhile, from redirecting too.
    return sessionIsOpen || this.router.parseUrl('/authentication');
  }
}

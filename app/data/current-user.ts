import { Injectable } from '@angular/core';
import { noSession } from './storage-keys';

/**
 * Who is signed in, for the services that the user session itself is built on.
 * Only the user session writes it; all others ask `UserSessionService`.
 */
@Injectable({ providedIn: 'root' })
export class CurrentUser {
  id = noSession;
}

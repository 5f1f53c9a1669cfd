import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { RoutesSequenceService } from './routes-sequence.service';

/** Addresses come from links and servers: one that names what the app doesn't have leads away. */
export function knownKey(isKnown: (key: string) => boolean): CanActivateFn {
  return ({ url }) => {
    if (isKnown(url.at(-1)?.path ?? '')) return true;

    const sequence = inject(RoutesSequenceService);
    if (!sequence.isRunningSequence) return inject(Router).parseUrl('/');
    void sequence.abort();
    return false;
  };
}

/**
 * A task begins at its instructions, which know where the user stands. The browser's buttons would
 * start it as it was started before.
 */
export const beginsAtInstructions: CanActivateFn = ({ url }) => {
  const router = inject(Router);
  if (router.currentNavigation()?.trigger === 'imperative') return true;
  const queryParams = { backButtonPath: 'gym' };
  return router.createUrlTree(['/task-instructions', url.at(-1)?.path], { queryParams });
};

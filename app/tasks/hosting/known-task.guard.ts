import { inject } from '@angular/core';
import { CanActivateFn, Router } from '@angular/router';
import { taskWithKey } from '../catalogue/catalogue';
import { RoutesSequenceService } from '../sequence/routes-sequence.service';

/** Addresses come from links and servers, and may name a task that the app doesn't have. */
export function knownTask(kind?: 'assessment' | 'training'): CanActivateFn {
  return ({ url }) => {
    const task = taskWithKey(url.at(-1)?.path ?? '');
    if (task && (!kind || task.isAssessmentTask === (kind === 'assessment'))) return true;

    const sequence = inject(RoutesSequenceService);
    if (!sequence.isRunningSequence) return inject(Router).parseUrl('/');
    void sequence.abort();
    return false;
  };
}

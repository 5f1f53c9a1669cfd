import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { RoutesSequenceService } from '../../../tasks/sequence/routes-sequence.service';

/** Takes what a registration step has asked for, and opens the next one. */
@Injectable({ providedIn: 'root' })
export class RegistrationStepsService {
  private readonly router = inject(Router);
  private readonly routesSequenceService = inject(RoutesSequenceService);

  /** Sends users away from a step that was opened by its address alone. */
  isRegistering(): boolean {
    if (this.routesSequenceService.isRunningSequence) return true;

    console.error('error: there is no active registration process');
    void this.router.navigate(['/']);
    return false;
  }

  completeStep(values: Record<string, unknown>): void {
    this.routesSequenceService.addToContext(values);
    void this.routesSequenceService.proceedToNextStep();
  }
}

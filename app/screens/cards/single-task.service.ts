import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { TrainingTaskAdapterV1 } from '../../core/model/catalogue';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { backNavigation } from '../shared/back-navigation-page';
import { HostScreen } from './host-screen';

/** Starts one game, or for testers one test, from the screen that shows it. */
@Injectable({ providedIn: 'root' })
export class SingleTaskService {
  private readonly sequence = inject(RoutesSequenceService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly mobileDeviceService = inject(MobileDeviceService);

  start(key: string, { path, queryParams }: HostScreen): void {
    const endStep = RoutesSequenceService.createSequenceEndStep(path, queryParams);
    // Games stand on the second page of the gym: leaving the instructions leads back there.
    const wayBack = path.includes('gym')
      ? backNavigation('gym', { showTasks: true })
      : backNavigation(path);

    if (!TrainingTaskAdapterV1.taskWithKey(key)) {
      this.sequence.startSingleAssessmentTaskSequenceWithKey(key, wayBack, endStep).then(
        () => console.log('* fin de la tarea *'),
        () => console.log('* tarea abortada *'),
      );
      return;
    }
    const { shouldLoadWebViewClone } = this.mobileDeviceService;
    this.sequence
      .startSingleTrainingTaskSequenceWithKey(key, wayBack, endStep, shouldLoadWebViewClone)
      .then(
        () => console.log('* fin del juego *'),
        () => console.log('* juego abortado *'),
      );
    this.analyticsService.logShowingTrainingTaskWithKey(key);
  }
}

import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { UserSessionService } from '../../data/user-session.service';
import { QueueService } from '../../tasks/queue/queue.service';
import { TrainingSessionsHomeComponent } from '../cards/training-sessions-home.component';
import { MainTabComponent } from '../main-tab/main-tab.component';
import { DownloadProgressIndicatorComponent } from '../shared/download-progress-indicator.component';
import { TrainingTasksHomeComponent } from './training-tasks-home.component';

/** The Gym tab: training sessions on one page, single games on the other. */
@Component({
  selector: 'qrv-gym-home',
  imports: [
    DownloadProgressIndicatorComponent,
    MainTabComponent,
    TrainingSessionsHomeComponent,
    TrainingTasksHomeComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-main-tab path="gym" [asksBusinessQuestion]="!goesToTracker">
      <div class="yard-selector">
        <button
          type="button"
          [class.selectGymAreaLiActive]="areTrainingSessionsVisible()"
          [attr.aria-pressed]="areTrainingSessionsVisible()"
          (click)="show('Trainings')"
        >
          {{ 'Training' | translate }}
        </button>
        <button
          type="button"
          [class.selectGymAreaLiActive]="!areTrainingSessionsVisible()"
          [attr.aria-pressed]="!areTrainingSessionsVisible()"
          (click)="show('Games')"
        >
          {{ 'Games' | translate }}
        </button>
      </div>
      @if (areTrainingSessionsVisible()) {
        <qrv-training-sessions-home />
      } @else {
        <qrv-training-tasks-home />
      }
      <qrv-download-progress-indicator [showInline]="false" />
    </qrv-main-tab>
  `,
  styles: `
    .yard-selector {
      max-width: 440px;
      margin-bottom: var(--yard-4);
    }
  `,
})
export class GymHomeComponent {
  private readonly router = inject(Router);
  private readonly queryParams = toSignal(inject(ActivatedRoute).queryParams, {
    requireSync: true,
  });
  /** The address says it, so that the tab and the way back lead from one page to the other, too. */
  readonly areTrainingSessionsVisible = computed(() => !this.queryParams()['showTasks']);
  /** After an assessment there are scores to look at first. */
  protected readonly goesToTracker =
    this.queryParams()['comingBackFromAssessment'] === 'true' &&
    inject(UserSessionService).hasAccessToStats;

  private readonly analyticsService = inject(AnalyticsService);

  constructor() {
    // What has found no connection gets another chance: a last test has no next one that would take its result along.
    const queue = inject(QueueService);
    queue.flushAssessmentTaskResultsForAssessment();
    queue.flushAssessmentTaskResultsForTrainingSession();
    queue.flushTrainingTaskResults();

    if (this.goesToTracker) {
      afterNextRender(() => {
        // The way back must not end here again.
        const extras = { queryParams: { firstTime: true }, replaceUrl: true };
        void this.router.navigate(['/user-profile'], extras);
      });
    }
  }

  protected show(page: 'Trainings' | 'Games'): void {
    const queryParams = page === 'Games' ? { showTasks: true } : {};
    void this.router.navigate(['/gym'], { queryParams, replaceUrl: true });
    this.analyticsService.logClickWithName(`gymShow${page}`);
  }
}

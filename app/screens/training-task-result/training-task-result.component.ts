import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { CloudLogService } from '../../core/cloud-log.service';
import { compareSkillsByName } from '../../core/model/skills';
import { DeviceOrientationComponent } from '../../core/shell/device-orientation.component';
import { DataService } from '../../data/data.service';
import { TrainingTaskAdapterV1 } from '../../core/model/catalogue';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';

/** From this level on a better level is worth a question about the app. */
const lowestProudLevel = 3;

/** What a single game has brought, and the way to another round. */
@Component({
  selector: 'qrv-training-task-result',
  imports: [DeviceOrientationComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './training-task-result.component.html',
  styleUrl: './training-task-result.component.css',
})
export class TrainingTaskResultComponent {
  private readonly address = inject(ActivatedRoute).snapshot;
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly dataService = inject(DataService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly cloudLogService = inject(CloudLogService);
  private readonly router = inject(Router);

  // The route lets only known keys in.
  protected readonly task = TrainingTaskAdapterV1.taskWithKey(this.address.url.at(-1)!.path)!;
  readonly sortedSkills = this.task.skills.sort(compareSkillsByName);
  readonly score = this.numberNamed('score', 0);
  readonly time = this.numberNamed('time', 0);

  private readonly level = this.numberNamed('level', 1);
  private readonly didLevelUp =
    this.address.queryParamMap.get('didLevelUp')?.toLowerCase() === 'true';
  private canAskForUserFeedback = false;

  constructor() {
    this.dataService.canAskForUserFeedback().then(
      (canAsk) => (this.canAskForUserFeedback = canAsk),
      (error) =>
        this.cloudLogService.logError(`canAskForUserFeedback error ${JSON.stringify(error)}`),
    );
  }

  finish(): void {
    this.analyticsService.logClickWithName(`finish_${this.task.key}`);
    if (!this.routesSequenceService.isRunningSequence) {
      void this.router.navigate(['/training-tasks']);
      return;
    }
    const { canAskForUserFeedback: canAsk, didLevelUp, level } = this;
    const shouldAsk = canAsk && didLevelUp && level >= lowestProudLevel;
    this.cloudLogService.logDebugMessage(
      `Training task finished. Should request feedback? ${shouldAsk}, canAsk = ${canAsk}, ` +
        `didLevelUp = ${didLevelUp}, level = ${level}`,
    );
    if (!shouldAsk) this.routesSequenceService.removeFeedbackStep();
    void this.routesSequenceService.proceedToNextStep();
  }

  playAgain(): void {
    const { key } = this.task;
    this.analyticsService.logClickWithName(`playAgain_${key}`);
    if (!this.routesSequenceService.canGoBack) {
      void this.router.navigate(['/task-instructions', key]);
      return;
    }
    // First, or the next result would show this one's values.
    this.routesSequenceService.resetResultsStepInSingleTrainingTaskSequenceWithKey(key);
    void this.routesSequenceService.goBack();
  }

  private numberNamed(name: string, otherwise: number): number {
    const number = parseInt(this.address.queryParamMap.get(name) ?? '', 10);
    return Number.isNaN(number) ? otherwise : number;
  }
}

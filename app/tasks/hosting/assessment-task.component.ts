import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { fromEvent, map, merge } from 'rxjs';
import { Skin } from '../../core/model/skin';
import { AssessmentTaskOutcome } from '../adapters/assessment-task-adapter';
import { assessmentTaskAdapterWithKey } from '../adapters/registries';
import { ScoreBarState } from '../adapters/score-bar-states';
import { ShowModalEvent } from '../adapters/show-modal-event';
import { QueueService } from '../queue/queue.service';
import { RoutesSequenceService, SequenceType } from '../sequence/routes-sequence.service';
import { AssessmentResultsService } from './assessment-results.service';
import { AssessmentTaskScorebarComponent } from './assessment-task-scorebar.component';
import { ScoreBarMeasures } from './playing-area';
import { ScreenDialogs } from './screen-dialogs';
import { backgroundOfTheNumbers } from './task-background';
import { HostRules, TaskHost } from './task-host';
import { TaskStageComponent } from './task-stage.component';

/**
 * Runs a test, keeps its results and leads on to the next step. A test that is interrupted measures
 * nothing: it is thrown away, and the user starts it again from its instructions.
 */
@Component({
  selector: 'qrv-assessment-task',
  imports: [AssessmentTaskScorebarComponent, TaskStageComponent],
  providers: [ScreenDialogs],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-task-stage [name]="taskKey + '_NAME'" [showActivityOverlay]="showActivityOverlay()">
      <qrv-assessment-task-scorebar [taskState]="taskState()" [isVertical]="isScoreBarVertical" />
    </qrv-task-stage>
    @if (isScoreBarVertical && message() && !showActivityOverlay()) {
      <p>{{ message() }}</p>
    }
  `,
  styles: `
    p {
      position: fixed;
      z-index: 6;
      top: 8px;
      right: 60px;
      left: 0;
      font-weight: 700;
      text-align: center;
      pointer-events: none;
    }
  `,
})
export class AssessmentTaskComponent extends TaskHost {
  readonly taskState = signal<ScoreBarState | undefined>(undefined);
  readonly message = computed(() => this.taskState()?.message ?? '');

  protected readonly rules: HostRules = {
    screenName: 'assessment-task',
    skin: Skin.essential,
    focusLossMs: 2000,
    wakingKeyEvent: 'keypress',
  };
  // The route lets only known keys in.
  protected readonly task = assessmentTaskAdapterWithKey(this.taskKey)!;

  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly assessmentResultsService = inject(AssessmentResultsService);
  private readonly queueService = inject(QueueService);
  private readonly router = inject(Router);
  private hasFinished = false;
  private hasBeenSentBack = false;

  constructor() {
    super();
    // A browser says nothing else when the user turns to another tab.
    const pageShown$ = fromEvent(document, 'visibilitychange').pipe(map(() => !document.hidden));
    merge(this.mobileDeviceService.appLifeCycle$, pageShown$)
      .pipe(takeUntilDestroyed())
      .subscribe((isBack) => {
        this.pauseTask();
        if (isBack) this.goBackToInstructions();
      });
  }

  pauseTask(): void {
    if (!this.task.isPaused) this.task.pause();
  }

  discardDataAndRestart(): void {
    this.pauseTask();
    this.goBackToInstructions();
  }

  protected startTask(): Promise<void> {
    const { task, routesSequenceService: sequence } = this;
    void this.assessmentResultsService.recallFirstHalf(this.taskKey);
    task.state$.subscribe((state) => this.taskState.set(state));
    task.lifetimeEvents$.subscribe((event) => {
      if (event instanceof ShowModalEvent) this.showAlert(event);
      else void this.finishWithResults(event);
    });
    return task.initialiseWithPaths({
      associatedKey: sequence.associatedKey,
      inTrainingSession: sequence.type === SequenceType.training,
    });
  }

  protected onTaskStarted(): void {
    this.cloudLogService.logUserJourney(
      `Started ${this.taskKey} for ${this.routesSequenceService.associatedKey}`,
    );
  }

  protected override showTask(): void {
    super.showTask();
    this.giveFocusToTask();
  }

  protected override showBackground(image?: string, classNames?: string): void {
    const styles =
      this.taskKey === 'THE_NUMBERS'
        ? backgroundOfTheNumbers(this.playingAreaBox, {
            isVertical: this.isScoreBarVertical,
            width: this.stage().width,
          })
        : undefined;
    this.stage().showBackground(image, classNames, styles);
  }

  protected spaceBesideScoreBar({ right }: ScoreBarMeasures): number {
    return right;
  }

  protected onFocusLost(): void {
    this.discardDataAndRestart();
  }

  protected onEscape(): void {
    this.discardDataAndRestart();
  }

  /** Once: the way there takes a moment, in which the app may be left and opened again. */
  private goBackToInstructions(): void {
    // A finished test is not played again, though its results may still be on their way.
    if (this.hasBeenSentBack || this.hasFinished) return;
    this.hasBeenSentBack = true;
    this.openAlert?.close();
    if (this.routesSequenceService.isRunningSequence) {
      void this.routesSequenceService.goBackToAssessmentTaskInstructions();
      return;
    }
    // Its instructions were opened by their address, or by the browser's Forward.
    const queryParams = { backButtonPath: 'gym' };
    void this.router.navigate(['/task-instructions', this.taskKey], { queryParams });
  }

  private async finishWithResults(outcome: AssessmentTaskOutcome): Promise<void> {
    if (this.task.isPaused) return;
    if (!this.routesSequenceService.isRunningSequence) {
      void this.router.navigate(['/training-sessions']);
      return;
    }

    this.hasFinished = true;
    this.showActivityOverlay.set(true);
    try {
      await this.assessmentResultsService.keep(this.taskKey, outcome);
    } catch {
      const isStored = !(await this.queueService.hasUnstoredResults());
      if (this.destroyRef.destroyed) return;
      this.dialogs.showLastError(isStored ? 'SAVE_TASK_IN_GENERIC_ERROR' : 'RESULTS_NOT_STORED');
      return;
    }
    if (this.destroyRef.destroyed) return;
    await this.routesSequenceService.proceedToNextStep();
    this.showActivityOverlay.set(false);
  }
}

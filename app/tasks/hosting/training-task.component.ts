import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { filter, fromEvent } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { Skin } from '../../core/model/skin';
import { SETTINGS } from '../../core/settings';
import { EngineService } from '../../data/engine.service';
import { TokensService } from '../../data/tokens.service';
import { trainingTaskAdapterWithKey } from '../adapters/registries';
import { ShowModalEvent } from '../adapters/show-modal-event';
import { TaskFrameWindow } from '../adapters/task-frame';
import { EndState, State } from '../adapters/training-state';
import { QueueService } from '../queue/queue.service';
import { SessionType } from '../../core/records/session-type';
import { TaskEndType } from '../../core/records/task-end-type';
import { TrainingTaskResult } from '../../core/records/training-task-result';
import { isAbove } from '../../core/records/training-task-state';
import { RoutesSequenceService, SequenceType } from '../sequence/routes-sequence.service';
import { BackgroundMusic } from './background-music';
import { tellPlaceFacts } from './frame-hooks';
import { ScoreBarMeasures } from './playing-area';
import { ScreenDialogs } from './screen-dialogs';
import { Styles } from './task-background';
import { HostRules, TaskHost } from './task-host';
import { TaskStageComponent } from './task-stage.component';
import { TrainingTaskDialogComponent } from './training-task-dialog.component';
import { TrainingTaskEndDialogComponent } from './training-task-end-dialog.component';
import { TrainingTaskScorebarComponent } from './training-task-scorebar.component';
import { endMessages, startingState } from './training-run';

const goingToBackground = 'GOING_TO_BACKGROUND';
const exitButton = 1;

/** Runs a training game, keeps its result and leads on to the next step. */
@Component({
  selector: 'qrv-training-task',
  imports: [TaskStageComponent, TrainingTaskScorebarComponent],
  providers: [ScreenDialogs],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './training-task.component.html',
})
export class TrainingTaskComponent extends TaskHost {
  readonly taskState = signal(
    new State({ timeLeftInSeconds: inject(SETTINGS).taskDurationInSeconds }),
  );
  readonly targetScore = signal(0);
  protected readonly loadingProgress = signal<number | undefined>(undefined);

  protected readonly rules: HostRules = {
    screenName: 'training-task',
    skin: Skin.kids,
    focusLossMs: 2500,
    wakingKeyEvent: 'keydown',
  };
  // The route lets only known keys in.
  protected readonly task = trainingTaskAdapterWithKey(this.taskKey)!;

  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly queueService = inject(QueueService);
  private readonly engineService = inject(EngineService);
  private readonly tokensService = inject(TokensService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly router = inject(Router);
  private readonly taskDurationInSeconds = inject(SETTINGS).taskDurationInSeconds;

  private readonly start = startingState(this.routesSequenceService.context, this.taskKey);
  private readonly music = new BackgroundMusic();
  private hasFinished = false;
  /** The app was left while the game was loading. */
  private pauseWhenShown?: string;

  constructor() {
    super();
    tellPlaceFacts({ isProduction: true });
    this.destroyRef.onDestroy(() => this.music.end());
    this.mobileDeviceService.appLifeCycleActive$
      .pipe(takeUntilDestroyed())
      .subscribe((isActive) => {
        if (isActive) return this.task.notifyTaskAppIsComingToForeground();
        this.pause(goingToBackground);
        this.task.notifyTaskAppIsGoingToBackground();
      });
    // A browser says nothing else when the user turns to another tab, and the time would run out unseen.
    fromEvent(document, 'visibilitychange')
      .pipe(
        filter(() => document.hidden),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.pause(goingToBackground));
  }

  pause(reason = 'USER_PAUSED'): void {
    if (this.task.isPaused || this.hasFinished) return;
    if (!this.hasStarted) {
      this.pauseWhenShown = reason;
      return;
    }

    this.task.pause(reason);
    this.music.pause();
    const body = this.isInTrainingSession
      ? 'WARNING_EXIT_SCORE_NOT_SAVED'
      : 'WARNING_EXIT_PROGRESS_NOT_SAVED';
    this.dialogs.open<TrainingTaskDialogComponent, number>(
      TrainingTaskDialogComponent,
      {
        title: this.translate('PAUSE'),
        body: this.translate(body),
        buttonTitles: [this.translate('RESUME'), this.translate('EXIT')],
      },
      (button) => (button === exitButton ? this.skip() : this.resume(reason)),
      'trainingTaskDialogContainer',
    );
    this.cloudLogService.logUserJourney(`Paused ${this.taskKey}`);
  }

  protected override async load(frameWindow: TaskFrameWindow): Promise<void> {
    const { level, sublevel } = this.start;
    this.engineService
      .saveTrainingTaskStart(this.taskKey, level, sublevel)
      .subscribe({ error: () => undefined }); // Only counted.
    await super.load(frameWindow);
  }

  protected startTask(): Promise<void> {
    const { task, mobileDeviceService: device } = this;
    task.loadingProgress$.subscribe((progress) => this.loadingProgress.set(progress));
    task.state$.subscribe(([state, target]) => {
      this.taskState.set(state);
      if (target > 0) this.targetScore.set(target);
    });
    task.lifetimeEvents$.subscribe((event) => {
      if (event instanceof ShowModalEvent) this.showAlert(event);
      if (event === 'graphicsMissing') this.stopWithoutGraphics();
      if (event instanceof EndState) this.finish(event);
    });
    return task.initialiseWithPaths({
      level: this.start.level,
      sublevel: this.start.sublevel,
      taskDurationInSeconds: this.taskDurationInSeconds,
      shouldUseCanvas: device.isiOS,
      shouldUseWebGlv1: device.isAndroid,
    });
  }

  protected onTaskStarted(): void {
    void this.music.start(this.task.getBackgroundMusicUrl());
    this.giveFocusToTask();
    const { level, sublevel } = this.start;
    this.cloudLogService.logUserJourney(
      `Started ${this.taskKey} @ ${level}.${sublevel} for ${this.sessionKey ?? 'SINGLE_GAME'}`,
    );
  }

  protected override showTask(): void {
    super.showTask();
    const reason = this.pauseWhenShown;
    this.pauseWhenShown = undefined;
    if (reason) this.pause(reason);
  }

  protected override showBackground(image?: string, classNames?: string, styles?: Styles): void {
    this.stage().showBackground(image, classNames, styles);
  }

  protected override get playingAreaBox() {
    const box = super.playingAreaBox;
    // Its roads lead out of the screen.
    return this.taskKey === 'TRAFFIC_MANAGER' ? { ...box, left: 0, right: 0 } : box;
  }

  protected spaceBesideScoreBar({ right }: ScoreBarMeasures): number {
    // On a phone held the other way the bar lies farther in, even where there is no notch.
    return Math.max(right, this.mobileDeviceService.safeAreaWidth);
  }

  protected onFocusLost(): void {
    this.pause(goingToBackground);
  }

  protected onEscape(): void {
    this.pause();
  }

  protected override focusTask(): void {
    if (!this.task.canTakeFocus) return super.focusTask();
    (document.activeElement as HTMLElement | null)?.blur();
    // The key or click that led here must not take it back, unless it opens a dialog.
    this.after(0, () => {
      if (!this.dialogs.isOpen) this.task.takeFocus();
    });
  }

  private get isInTrainingSession(): boolean {
    return this.routesSequenceService.type === SequenceType.training;
  }

  /** Outlives its sequence, and means nothing then. */
  private get sessionKey(): string | undefined {
    const { isRunningSequence, associatedKey } = this.routesSequenceService;
    return isRunningSequence ? associatedKey : undefined;
  }

  private skip(): void {
    this.task.skip();
    this.cloudLogService.logUserJourney(`Skipping ${this.taskKey}`);
    this.analyticsService.logClickWithName('skip');
  }

  private stopWithoutGraphics(): void {
    if (!this.hasStarted) {
      const message = 'TASK_NEEDS_3D_GRAPHICS';
      if (!this.isInTrainingSession) return this.dialogs.showLastError(message);
      // Broken off, the session would be offered again with the same game.
      return this.dialogs.showError(message, () => {
        void this.routesSequenceService.proceedToNextStep();
      });
    }
    // It must not go on behind the message.
    this.task.pause();
    this.music.pause();
    this.dialogs.showError('TASK_GRAPHICS_LOST', () => this.skip());
  }

  private resume(reason: string): void {
    this.task.resume(reason);
    this.giveFocusToTask();
    this.music.resume();
    this.cloudLogService.logUserJourney(`Resumed ${this.taskKey}`);
    this.analyticsService.logClickWithName('resume');
  }

  private finish(end: EndState): void {
    this.hasFinished = true;
    this.keepResult(end);
    this.sayHowItWent(end);

    if (this.isInTrainingSession) {
      this.analyticsService.logTrainingTaskFinishedInTrainingSession(
        this.taskKey,
        this.sessionKey ?? '',
        end.endType,
      );
    } else {
      this.analyticsService.logTrainingTaskFinishedInSingleSession(this.taskKey, end.endType);
    }
  }

  private keepResult(end: EndState): void {
    const result = new TrainingTaskResult(
      this.taskKey,
      end.level,
      end.sublevel,
      end.score,
      this.targetScore(),
      end.taskDurationInSeconds,
      this.isInTrainingSession ? SessionType.regularTrainingSession : SessionType.singleTask,
      this.sessionKey,
      end.endType,
      this.tokensService.date,
    );
    result.isStartConfirmed = this.start.isConfirmed;
    const text = JSON.stringify(result);
    if (this.start.userDidSelectLevel) {
      // A tester's choice must not become the user's level.
      this.cloudLogService.logUserJourney(
        `Finished ${this.taskKey} user-selected-level: DISCARDED ${text}`,
      );
      return;
    }
    this.queueService.pushTrainingTaskResult(result);
    // What isn't sent now waits in the store for a later time.
    this.queueService.flushTrainingTaskResults(this.taskKey).subscribe({ error: () => undefined });
    this.cloudLogService.logUserJourney(`Finished ${this.taskKey}: STORING ${text}`);
  }

  private sayHowItWent(end: EndState): void {
    const message = endMessages[end.endType];
    if (!message) {
      if (end.endType === TaskEndType.skipped) this.leave();
      else this.goOn(end);
      return;
    }
    this.music.pause();
    this.dialogs.open(
      TrainingTaskEndDialogComponent,
      {
        title: this.translate(message.title),
        body: this.translate(message.body, { x: end.score }),
        buttonTitle: this.translate('CONTINUE'),
      },
      () => this.goOn(end),
    );
  }

  private goOn(end: EndState): void {
    if (!this.routesSequenceService.isRunningSequence) return this.leave();
    const { score, level, taskDurationInSeconds: time } = end;
    const hasLevelledUp = isAbove(end, this.start);
    this.cloudLogService.logDebugMessage(
      `didLevelUp? ${hasLevelledUp}. Started at ${this.start.level}.${this.start.sublevel}, ` +
        `finished at ${level}.${end.sublevel}`,
    );
    void this.routesSequenceService.proceedToNextStep({
      score,
      time,
      didLevelUp: hasLevelledUp,
      level,
    });
  }

  private leave(): void {
    if (this.routesSequenceService.isRunningSequence) void this.routesSequenceService.abort();
    else void this.router.navigate(['/training-tasks']);
  }

  private translate(key: string, values?: Record<string, unknown>): string {
    return this.translateService.instant(key, values);
  }
}

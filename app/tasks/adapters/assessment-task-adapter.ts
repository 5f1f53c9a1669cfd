import type { TaskActions } from '#host-contract/task-actions';
import type {
  AccuracyRecord,
  AlertProperties,
  AssessmentResultVariable,
} from '#host-contract/task-reports';
import { Subject } from 'rxjs';
import { blueShapeHalves } from '../../core/model/catalogue';
import { AssessmentTaskRawResults } from '../../core/records/assessment-task-raw-results';
import { AssessmentTaskResults } from '../../core/records/assessment-task-results';
import { ScoreBarState, scoreBarStateOf } from './score-bar-states';
import { ShowModalEvent } from './show-modal-event';
import { TaskAdapter } from './task-adapter';

export type AssessmentTaskOutcome = [AssessmentTaskResults, AssessmentTaskRawResults];

export interface AssessmentStartOptions {
  associatedKey?: string;
  inTrainingSession: boolean;
  isRtlLayout?: boolean;
  /** Holds the start back until `doDelayedLaunch`. */
  delayLaunch?: boolean;
}

/** Runs one test. A paused test never goes on: its user begins again with a new adapter. */
export class AssessmentTaskAdapter extends TaskAdapter {
  readonly isAssessmentTask = true;
  readonly state$ = new Subject<ScoreBarState>();
  /** Alerts, and at the end the results. */
  readonly lifetimeEvents$ = new Subject<ShowModalEvent | AssessmentTaskOutcome>();

  doDelayedLaunch: () => void = () => undefined;
  private hasEnded = false;

  /** Starts the test on the paths that it was loaded from, and waits until it stands. */
  async initialiseWithPaths(options: AssessmentStartOptions): Promise<void> {
    this.isPaused = false;
    const actions = this.actions(options);
    if (options.delayLaunch) {
      await new Promise<void>((resolve) => (this.doDelayedLaunch = resolve));
    }
    await this.launch((task) => {
      task.initTask(undefined, this.texts, [], this.taskFolder, false, actions, 60);
      task.startTask();
    });
  }

  pause(): void {
    this.isPaused = true;
    this.taskObject?.pauseTask();
  }

  override forget(): void {
    this.state$.complete();
    this.lifetimeEvents$.complete();
    super.forget();
  }

  override deallocate(): void {
    this.taskObject?.pauseTask();
    if (this.taskObject?.task) this.taskObject.destroyTask?.();
    super.deallocate();
  }

  /** First-generation tests call all of these without a look whether they are there. */
  private actions(options: AssessmentStartOptions): TaskActions {
    const showAccuracy = (record: AccuracyRecord) => {
      const state = scoreBarStateOf(record);
      if (state) this.state$.next(state);
    };
    return {
      ...this.commonActions(options.isRtlLayout ?? false),
      whenAlert: (properties, onClose) => this.showAlert(properties, onClose),
      whenInitAccuracy: showAccuracy,
      whenAccuracy: showAccuracy,
      whenFinish: (results) => this.finish(results as AssessmentResultVariable[], options),
      whenLoadingFinished: () => this.endLaunch(),
      whenLoadingProgress: () => undefined,
      whenAdvance: () => console.log('whenAdvance'),
      standaloneResultsFunction: () => console.log('standaloneResultsFunction'),
    };
  }

  private showAlert(properties: AlertProperties, onClose?: () => void): void {
    const { title, text, confirmButtonText } = properties;
    const buttonTitle =
      typeof confirmButtonText === 'string' ? confirmButtonText : '$LOCALISED_NEXT$';
    const openedAt = Date.now();
    const goOn = () => {
      if (!this.taskObject) return; // The screen has been left.
      this.startTime += Date.now() - openedAt;
      onClose?.call(this.taskObject);
    };
    this.lifetimeEvents$.next(new ShowModalEvent(title, text, buttonTitle, goOn));
  }

  /** Within the test's own call: its raw data are gone afterwards. */
  private finish(
    results: readonly AssessmentResultVariable[],
    { associatedKey, inTrainingSession }: AssessmentStartOptions,
  ): void {
    if (this.hasEnded) return;
    this.hasEnded = true;
    const key = blueShapeHalves.includes(this.key) ? 'THE_BLUE_SHAPE' : this.key;
    const width = this.frame?.document.querySelector('canvas')?.clientWidth ?? 0;
    const seconds = this.secondsSinceStart;
    this.lifetimeEvents$.next([
      new AssessmentTaskResults(key, associatedKey, inTrainingSession, results, seconds, width),
      AssessmentTaskRawResults.withRawVariables(key, this.taskObject?.richRawData, width),
    ]);
  }
}

import { inject, Injectable } from '@angular/core';
import { Params, Router } from '@angular/router';
import { Skill } from '../../core/model/skills';
import { UserInfo } from '../../data/user-must-update-info-list';
import { expandTaskKeys } from '../../core/model/catalogue';
import { TrainingTaskState } from '../../core/records/training-task-state';
import {
  assessmentSteps,
  clonedTaskSteps,
  registrationSteps,
  singleAssessmentTaskSteps,
  singleTrainingTaskSteps,
  trainingResult,
  trainingSessionSteps,
  updateSteps,
} from './sequences';
import { isTaskStep, pathOfStep, Step, step } from './steps';

export enum SequenceType {
  none,
  assessment,
  training,
  singleTrainingTask,
  singleAssessmentTask,
  other,
}

export type SkillsByTaskKey = Record<string, Skill[]>;

/** One running sequence. */
interface Run {
  readonly type: SequenceType;
  steps: Step[];
  readonly resolve: (values: Params) => void;
  readonly reject: (reason: unknown) => void;
  /** Moves are refused until the last one has arrived, or a double tap would pass over a step. */
  isMoving: boolean;
  isFinishing: boolean;
}

/** Goes with a navigation to a step. */
export interface RepeatableNavigation {
  /** For a screen that didn't arrive: the router alone would open it without the sequence. */
  readonly repeat: () => void;
}

interface SequenceOptions {
  readonly associatedKey?: string;
  readonly skillsByTaskKey?: SkillsByTaskKey;
  readonly context?: Record<string, unknown>;
}

/** Leads the user through registration, assessments, training sessions and games, screen by screen. */
@Injectable({ providedIn: 'root' })
export class RoutesSequenceService {
  private readonly router = inject(Router);
  private run?: Run;

  associatedKey?: string;
  skillsByTaskKey: SkillsByTaskKey = {};
  /** Outlives the sequence: callers read it after the end. May hold a password: never log or store it. */
  context: Record<string, unknown> = {};

  static createSequenceEndStep(
    routerLink: string | string[],
    queryParams: Params = {},
    fragment = '',
  ): Step {
    const commands = Array.isArray(routerLink) ? routerLink : [routerLink];
    return step('end', commands, { queryParams, fragment: fragment || undefined });
  }

  get isRunningSequence(): boolean {
    return this.steps.length > 0;
  }

  get type(): SequenceType {
    return this.run?.type ?? SequenceType.none;
  }

  get pathOfCurrentStep(): string | undefined {
    return this.currentStep && pathOfStep(this.currentStep);
  }

  get allowedPathsForCurrentStep(): readonly string[] {
    return this.currentStep?.allowedPaths ?? [];
  }

  get canAbortAtStart(): boolean {
    return this.currentIndex === 0 && this.currentStep?.backCount === 1;
  }

  get canGoBack(): boolean {
    const backCount = this.currentStep?.backCount ?? 0;
    return backCount >= 1 && this.currentIndex - backCount >= 0;
  }

  get canSkipStep(): boolean {
    const skipCount = this.currentStep?.skipCount ?? 0;
    return skipCount >= 1 && this.currentIndex + skipCount < this.steps.length;
  }

  get numberOfSteps(): number {
    return this.countedSteps.length;
  }

  get indexOfCurrentStep(): number {
    return this.currentStep ? this.countedSteps.indexOf(this.currentStep) : -1;
  }

  get numberOfTaskSteps(): number {
    return this.steps.filter(isTaskStep).length;
  }

  /** On an instructions screen this is the index of the task that follows. */
  get indexOfCurrentTaskStep(): number {
    return this.steps.slice(0, Math.max(this.currentIndex, 0)).filter(isTaskStep).length;
  }

  async proceedToNextStep(values: Params = {}): Promise<void> {
    await this.moveForward(1, values);
  }

  async skipStep(): Promise<void> {
    if (!this.canSkipStep) throw new Error('cannot skip current step');
    await this.moveForward(this.currentStep?.skipCount ?? 0);
  }

  async goBack(): Promise<void> {
    const run = this.run;
    if (!run || run.isMoving || !this.canGoBack) return;
    await this.move(run, this.currentIndex - (this.currentStep?.backCount ?? 0));
  }

  async goBackToAssessmentTaskInstructions(): Promise<void> {
    if (!this.run || this.currentStep?.kind !== 'assessmentTask') return;
    await this.move(this.run, this.currentIndex - 1);
  }

  async abort(reason?: unknown): Promise<void> {
    const run = this.run;
    if (!run || run.isFinishing) return;

    run.reject(reason);
    this.destroySequence();
    await this.navigate(run.steps[run.steps.length - 1]);
  }

  /** The end screen calls this while the last move is still under way; the sequence then ends by itself. */
  destroySequence(): void {
    if (!this.run?.isFinishing) this.run = undefined;
  }

  addToContext(values: Record<string, unknown>): void {
    Object.assign(this.context, values);
  }

  /** A member that can be replaced: in a second web view the question belongs to the parent page. */
  removeFeedbackStep = (): void => {
    if (this.run) this.run.steps = this.run.steps.filter(({ kind }) => kind !== 'feedbackRequest');
  };

  /** The result step that was shown keeps the old game's values, so "play again" needs a fresh one. */
  resetResultsStepInSingleTrainingTaskSequenceWithKey(key: string): void {
    const index = this.steps.findLastIndex(({ kind }) => kind === 'result');
    if (index >= 0) this.steps[index] = { ...trainingResult(key), visited: true };
  }

  startAssessmentSequenceWithTaskKeys(
    taskKeys: readonly string[],
    associatedKey: string,
    firstStepQueryParams: Params,
    endStep: Step,
    skillsByTaskKey: SkillsByTaskKey = {},
  ): Promise<Params> {
    const keys = expandTaskKeys(taskKeys);
    const steps = [...assessmentSteps(keys, { firstStepQueryParams }), endStep];
    return this.start(SequenceType.assessment, steps, {
      associatedKey,
      skillsByTaskKey,
      context: { taskKeys: keys },
    });
  }

  startTrainingSessionSequenceWithTaskKeys(
    taskKeys: readonly string[],
    associatedKey: string,
    firstStepQueryParams: Params,
    endStep: Step,
    skillsByTaskKey: SkillsByTaskKey = {},
    inWebViewClone = false,
  ): Promise<Params> {
    const keys = expandTaskKeys(taskKeys);
    const steps = trainingSessionSteps(keys, { firstStepQueryParams, inWebViewClone });
    return this.start(SequenceType.training, [...steps, endStep], {
      associatedKey,
      skillsByTaskKey,
      context: { taskKeys: keys },
    });
  }

  startSingleTrainingTaskSequenceWithKey(
    key: string,
    firstStepQueryParams: Params,
    endStep?: Step,
    inWebViewClone = false,
  ): Promise<Params> {
    const steps = singleTrainingTaskSteps(key, { firstStepQueryParams, inWebViewClone });
    return this.start(SequenceType.singleTrainingTask, endStep ? [...steps, endStep] : steps, {
      context: { taskKeys: [key] },
    });
  }

  /** In a second web view: one game of the parent page's session. */
  startTrainingSessionSequenceInCloneWithUrl(
    path: string,
    queryParams: Params,
    associatedKey: string | undefined,
    context: Record<string, unknown>,
  ): Promise<Params> {
    return this.start(SequenceType.training, clonedTaskSteps(path, queryParams), {
      associatedKey,
      context: withTaskState(context),
    });
  }

  startSingleTrainingTaskSequenceInCloneWitUrl(
    path: string,
    queryParams: Params,
    context: Record<string, unknown>,
  ): Promise<Params> {
    return this.start(SequenceType.singleTrainingTask, clonedTaskSteps(path, queryParams), {
      context: withTaskState(context),
    });
  }

  startSingleAssessmentTaskSequenceWithKey(
    key: string,
    firstStepQueryParams: Params,
    endStep: Step,
  ): Promise<Params> {
    const steps = singleAssessmentTaskSteps(expandTaskKeys([key]), { firstStepQueryParams });
    return this.start(SequenceType.singleAssessmentTask, [...steps, endStep]);
  }

  startRegistrationSequence(options: {
    endStep?: Step;
    avoidRegistrationSteps?: readonly string[];
    availableValues?: Record<string, unknown>;
  }): Promise<Params> {
    const endStep = options.endStep ?? RoutesSequenceService.createSequenceEndStep('');
    const steps = [...registrationSteps(options.avoidRegistrationSteps ?? []), endStep];
    return this.start(SequenceType.other, steps, { context: options.availableValues });
  }

  startUpdateSequence(entries: readonly UserInfo[]): Promise<Params> {
    const endStep = RoutesSequenceService.createSequenceEndStep('/home');
    return this.start(SequenceType.other, [...updateSteps(entries), endStep]);
  }

  private get steps(): Step[] {
    return this.run?.steps ?? [];
  }

  private get currentIndex(): number {
    return this.steps.findLastIndex(({ visited }) => visited);
  }

  private get currentStep(): Step | undefined {
    return this.steps[this.currentIndex];
  }

  private get countedSteps(): Step[] {
    return this.steps.filter(({ kind }) => kind !== 'start' && kind !== 'end');
  }

  private start(
    type: SequenceType,
    steps: Step[],
    { associatedKey, skillsByTaskKey = {}, context = {} }: SequenceOptions = {},
  ): Promise<Params> {
    this.associatedKey = associatedKey;
    this.skillsByTaskKey = skillsByTaskKey;
    this.context = { ...context };
    return new Promise((resolve, reject) => {
      // Callers may keep an end step for several sequences: what happens in one stays in it.
      const ownSteps = steps.map((each) => ({ ...each }));
      this.run = {
        type,
        steps: ownSteps,
        resolve,
        reject,
        isMoving: false,
        isFinishing: false,
      };
      void this.moveForward(1);
    });
  }

  private async moveForward(count: number, values: Params = {}): Promise<void> {
    const run = this.run;
    const index = this.currentIndex + count;
    const target = run?.steps[index];
    if (!run || run.isMoving || !target) return;

    target.queryParams = { ...values, ...target.queryParams };
    run.isFinishing = index === run.steps.length - 1;
    await this.move(run, index);
    if (!run.isFinishing) return;

    run.resolve(values);
    if (this.run === run) this.run = undefined;
  }

  /** Marks first and navigates afterwards, since the guard compares the address with the current step. */
  private async move(run: Run, index: number): Promise<void> {
    const markUpTo = (last: number) => run.steps.forEach((each, i) => (each.visited = i <= last));
    const from = run.steps.findLastIndex(({ visited }) => visited);
    const repeat = () => {
      if (run.isMoving) return;
      this.run = run;
      void this.move(run, index);
    };

    markUpTo(index);
    run.isMoving = true;
    const hasOpened = await this.navigate(
      run.steps[index],
      run.isFinishing ? undefined : { repeat },
    );
    run.isMoving = false;
    if (hasOpened || run.isFinishing) return;

    // The screen that has stayed is still the current one: its button must not pass over a step.
    markUpTo(from);
    const hasBegun = from >= 0 && run.steps[from].kind !== 'start';
    if (!hasBegun && this.run === run) this.run = undefined;
  }

  /** Ends when the navigation has ended in any way, also when a guard refused it or another replaced it. */
  private async navigate(
    { commands, queryParams, fragment }: Step,
    info?: RepeatableNavigation,
  ): Promise<boolean> {
    try {
      return await this.router.navigate([...commands], { queryParams, fragment, info });
    } catch (error) {
      console.error(`${commands.join('/')} did not open`, error);
      return false;
    }
  }
}

/** Another page's context comes as plain data, and games begin from a record of its class only. */
function withTaskState(context: Record<string, unknown>): Record<string, unknown> {
  const taskState = context['taskState'] as TrainingTaskState | undefined;
  if (!taskState) return context;
  return { ...context, taskState: TrainingTaskState.initFromDeserializedObject(taskState) };
}

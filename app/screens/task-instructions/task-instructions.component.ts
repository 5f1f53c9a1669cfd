import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatSliderModule } from '@angular/material/slider';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { appAudioContext, wakeSound } from '../../core/device/sound-library';
import { TranslateMarkupPipe } from '../../core/language/translate-markup.pipe';
import { compareSkillsByName } from '../../core/model/skills';
import { DomService } from '../../core/page/dom.service';
import { DeviceOrientationComponent } from '../../core/shell/device-orientation.component';
import { DataService } from '../../data/data.service';
import { EngineService } from '../../data/engine.service';
import { UserSessionService } from '../../data/user-session.service';
import { TaskEntry, taskWithKey, TrainingTaskAdapterV1 } from '../../core/model/catalogue';
import { ScreenDialogs } from '../../tasks/hosting/screen-dialogs';
import { State, TasksSyncService } from '../../tasks/installation/tasks-sync.service';
import { TrainingTaskState } from '../../core/records/training-task-state';
import { RoutesSequenceService, SequenceType } from '../../tasks/sequence/routes-sequence.service';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { DownloadProgressIndicatorComponent } from '../shared/download-progress-indicator.component';
import { IconComponent } from '../../elements/icon.component';
import { NavigationBarComponent } from '../shared/navigation-bar.component';
import { SkillsCollapsibleListComponent } from '../shared/skills-collapsible-list.component';
import { LevelChoice } from './level-choice';
import { silentSound } from './silent-sound';
import { TesterSkipService } from './tester-skip.service';

/** How long the server may take to say where the user stands in a game. */
const longestWaitForStateMs = 3000;

const installErrors = new Map([
  [State.networkError, 'TASK_ASSETS_DOWNLOAD_NETWORK_ERROR'],
  [State.diskError, 'TASK_ASSETS_DOWNLOAD_FREE_SPACE_ERROR'],
  [State.genericError, 'TASK_ASSETS_DOWNLOAD_GENERIC_ERROR'],
]);

/** Introduces a task, installs what is missing and hands over to the task's host. */
@Component({
  selector: 'qrv-task-instructions',
  imports: [
    ActivityOverlayComponent,
    DeviceOrientationComponent,
    DownloadProgressIndicatorComponent,
    IconComponent,
    MatSliderModule,
    NavigationBarComponent,
    SkillsCollapsibleListComponent,
    TranslateMarkupPipe,
    TranslatePipe,
  ],
  providers: [ScreenDialogs],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './task-instructions.component.html',
  styleUrl: './task-instructions.component.css',
})
export class TaskInstructionsComponent extends BackNavigationPage {
  readonly showActivityOverlay = signal(false);
  /** Missing before the first look. */
  readonly areTasksAvailable = signal<boolean | undefined>(undefined);

  // The route lets only known keys in.
  protected readonly task = taskWithKey(this.route.snapshot.url.at(-1)!.path)!;
  protected readonly levelChoice = new LevelChoice();
  protected readonly sequence = inject(RoutesSequenceService);

  private readonly tasksSyncService = inject(TasksSyncService);
  private readonly dataService = inject(DataService);
  private readonly engineService = inject(EngineService);
  private readonly userSessionService = inject(UserSessionService);
  private readonly testerSkipService = inject(TesterSkipService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly domService = inject(DomService);
  private readonly translateService = inject(TranslateService);
  private readonly router = inject(Router);
  private readonly dialogs = inject(ScreenDialogs);
  private readonly destroyRef = inject(DestroyRef);

  private readonly sampleRate = appAudioContext()?.sampleRate;
  readonly silentAudioFile = this.sampleRate && silentSound(this.sampleRate);
  private readonly taskStateIsValid = signal(this.task.isAssessmentTask);
  private taskState?: TrainingTaskState;

  override ngOnInit(): void {
    super.ngOnInit();
    this.domService.hideMenuBarWithAnimation();
    // Who leaves a sequence at its start and comes here another way wants this task, not that one.
    if (this.sequence.pathOfCurrentStep !== `/task-instructions/${this.task.key}`) {
      this.sequence.destroySequence();
    }
    this.tasksSyncService.installOmnibusState$
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((state) => {
        const isFirstLook = this.areTasksAvailable() === undefined;
        if (state === State.idle || isFirstLook) void this.getTasksAvailability();
        const error = installErrors.get(state);
        if (error) this.dialogs.showError(error);
      });
    if (this.task.isTrainingTask) this.openGame(this.task.key);
  }

  // What the screen says

  get isTitleVisible(): boolean {
    return this.sequence.type === SequenceType.assessment;
  }

  /** An assessment that was broken off counts on from the tasks that are done. */
  get title(): string {
    const { context, indexOfCurrentTaskStep, numberOfTaskSteps } = this.sequence;
    const y =
      typeof context['numberOfTasks'] === 'number' ? context['numberOfTasks'] : numberOfTaskSteps;
    const x = indexOfCurrentTaskStep + y - numberOfTaskSteps + 1;
    return this.translateService.instant('ASSESSMENT_X_OF_Y', { x, y });
  }

  get backButtonTitle(): string {
    return this.isTitleVisible ? this.title : 'Games';
  }

  get backButtonText(): string {
    return /training-tasks/i.test(this.backButtonPath ?? '') ? 'MENU_GAMES' : 'BACK';
  }

  /** A translation key. Touch and mouse may need different words. */
  get instructions(): string {
    const key = `${this.task.key}_INSTRUCTIONS`;
    const mobileKey = `${key}_MOBILE`;
    const hasMobileText = this.translateService.instant(mobileKey) !== mobileKey;
    return this.mobileDeviceService.isForFingers && hasMobileText ? mobileKey : key;
  }

  readonly sortedSkills = computed(() => {
    const { key, skills } = this.task;
    const ofSequence = this.sequence.isRunningSequence ? this.sequence.skillsByTaskKey[key] : [];
    const chosen = ofSequence?.length ? ofSequence : skills;
    const once = new Map(chosen.map((skill) => [skill.key, skill]));
    return [...once.values()].sort(compareSkillsByName);
  });

  get isFinishButtonVisible(): boolean {
    return this.isTitleVisible && this.sequence.indexOfCurrentTaskStep > 0;
  }

  readonly isStartButtonVisible = computed(
    () => this.areTasksAvailable() !== undefined && this.taskStateIsValid(),
  );

  get isStartButtonDisabled(): boolean {
    return !this.areTasksAvailable() && this.tasksSyncService.isNotIdle;
  }

  get isTestInterfaceVisible(): boolean {
    return this.userSessionService.hasAccessToTestFeatures && this.taskStateIsValid();
  }

  get isTestSkipButtonVisible(): boolean {
    return [SequenceType.assessment, SequenceType.training].includes(this.sequence.type);
  }

  protected iconPath(density: number): string {
    return `assets/images/taskIcons/${this.task.key}@${density}x.png`;
  }

  // What the user does

  async startTask(): Promise<void> {
    this.analyticsService.logClickWithName(`start_${this.task.key}`);
    // Sound may begin only when the user has touched something.
    wakeSound();
    if (this.areTasksAvailable() || (await this.getTasksAvailability())) return this.goToTask();

    const keysOf = (tasks: TaskEntry[]) => tasks.map(({ key }) => key);
    this.tasksSyncService.installTasksIfRequired(
      keysOf(this.neededTasks.filter((task) => task.isAssessmentTask)),
      keysOf(this.neededTasks.filter((task) => task.isTrainingTask)),
    );
  }

  async skipTask(): Promise<void> {
    if (!this.sequence.canSkipStep) return;
    this.showActivityOverlay.set(true);
    try {
      await this.testerSkipService.storeResult(this.task, this.taskState);
      await this.sequence.skipStep();
    } catch {
      this.dialogs.showLastError('SAVE_TASK_IN_GENERIC_ERROR');
    }
    this.showActivityOverlay.set(false);
  }

  abortSequence(): void {
    this.analyticsService.logClickWithName('saveAndQuit');
    void this.sequence.abort();
  }

  levelSliderOnChange(index: number): void {
    this.levelChoice.pick(index);
  }

  // What happens by itself

  private openGame(key: string): void {
    const acceptState = () => {
      this.taskStateIsValid.set(true);
      if (this.taskState) this.levelChoice.showLevelOf(this.taskState);
    };
    this.dataService
      .getTrainingTaskStateWithKey(key)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([, state]) => {
        // The first one is what this device remembers.
        const isFromServer = this.taskState !== undefined;
        this.taskState = state;
        if (isFromServer) acceptState();
      });
    timer(longestWaitForStateMs).pipe(takeUntilDestroyed(this.destroyRef)).subscribe(acceptState);

    const { isRunningSequence, associatedKey } = this.sequence;
    this.engineService.saveTrainingTaskLoad(key, isRunningSequence ? associatedKey : undefined);
    void this.fetchLevels(key);
  }

  private async fetchLevels(key: string): Promise<void> {
    const folder = await this.tasksSyncService
      .directoryForTaskWithKey(key, false)
      .catch(() => undefined);
    if (!folder) return; // Not installed yet.
    try {
      this.levelChoice.levels.set(await TrainingTaskAdapterV1.fetchLevelsWithTaskPath(folder));
      if (this.taskState) this.levelChoice.showLevelOf(this.taskState);
    } catch (error) {
      console.error(`error: could not fetch task levels ${error}`);
    }
  }

  /** All of a sequence, so that nobody has to wait in the middle of it. */
  private get neededTasks(): TaskEntry[] {
    const { isRunningSequence, context } = this.sequence;
    const taskKeys = context['taskKeys'];
    if (!isRunningSequence || !Array.isArray(taskKeys)) return [this.task];
    return taskKeys.flatMap((key) => taskWithKey(key) ?? []);
  }

  private async getTasksAvailability(): Promise<boolean> {
    const tasks = this.neededTasks.map(({ key, isAssessmentTask }) => ({
      [key]: isAssessmentTask,
    }));
    const areAvailable = await this.tasksSyncService.areTaskKeysAvailable(tasks);
    this.areTasksAvailable.set(areAvailable);
    return areAvailable;
  }

  private goToTask(): void {
    const { key, isAssessmentTask } = this.task;
    const taskState = this.taskState && this.levelChoice.applyTo(this.taskState);
    this.sequence.addToContext({ taskState });
    if (!this.sequence.isRunningSequence) {
      void this.router.navigate([isAssessmentTask ? '/assessment-task' : '/training-task', key]);
      return;
    }
    this.logStart();
    void this.sequence.proceedToNextStep();
  }

  private logStart(): void {
    const { key, isAssessmentTask } = this.task;
    const { type, associatedKey = '' } = this.sequence;
    const log = this.analyticsService;
    if (type === SequenceType.training) {
      if (isAssessmentTask) log.logAssessmentTaskStartedInTrainingSession(key, associatedKey);
      else log.logTrainingTaskStartedInTrainingSession(key, associatedKey);
    } else if (!isAssessmentTask) {
      log.logTrainingTaskStartedInSingleSession(key);
    } else if (type === SequenceType.assessment) {
      log.logAssessmentTaskStartedInAssessment(key);
    }
  }
}

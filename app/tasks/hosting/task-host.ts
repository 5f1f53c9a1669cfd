import {
  afterNextRender,
  DestroyRef,
  Directive,
  inject,
  Injector,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialogRef } from '@angular/material/dialog';
import { ActivatedRoute } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { fromEvent, merge, timer } from 'rxjs';
import type { PlayingAreaBox } from '#host-contract/task-actions';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { Skin } from '../../core/model/skin';
import { ShowModalEvent } from '../adapters/show-modal-event';
import { TaskAdapter } from '../adapters/task-adapter';
import { TaskFrameWindow } from '../adapters/task-frame';
import { TasksSyncService } from '../installation/tasks-sync.service';
import { offerHooks, tellPlaceFacts } from './frame-hooks';
import { playingAreaBox, ScoreBarMeasures, touchesOnScoreBar } from './playing-area';
import { ScreenDialogs } from './screen-dialogs';
import { Styles } from './task-background';
import { TaskDialogComponent, TaskDialogData } from './task-dialog.component';
import { taskLog } from './task-log';
import { TaskStageComponent } from './task-stage.component';

/** A task reports that it stands a little before it looks right. */
const settlingMs = 1000;

/** Ways in which the two host screens differ. */
export interface HostRules {
  readonly screenName: string;
  readonly skin: Skin;
  /** How long the user may look elsewhere on the page around the app. */
  readonly focusLossMs: number;
  /** The key event by which the task gets the focus back. */
  readonly wakingKeyEvent: 'keydown' | 'keypress';
}

/**
 * Base of the screens that run a task: loads it into the frame, shows its messages, and lets go of it.
 * The task ends with its screen, so whatever comes later from it finds nobody.
 */
@Directive()
export abstract class TaskHost implements OnInit {
  /** True until the task is up, and while results are sent. */
  readonly showActivityOverlay = signal(true);

  protected abstract readonly task: TaskAdapter;
  protected abstract readonly rules: HostRules;

  protected readonly taskKey = inject(ActivatedRoute).snapshot.url.at(-1)?.path ?? '';
  protected readonly mobileDeviceService = inject(MobileDeviceService);
  protected readonly cloudLogService = inject(CloudLogService);
  protected readonly translateService = inject(TranslateService);
  protected readonly dialogs = inject(ScreenDialogs);
  protected readonly destroyRef = inject(DestroyRef);
  protected readonly stage = viewChild.required(TaskStageComponent);
  protected frameWindow?: TaskFrameWindow;
  protected openAlert?: MatDialogRef<TaskDialogComponent>;

  readonly isScoreBarVertical = this.mobileDeviceService.isScoreBarVertical;

  private readonly tasksSyncService = inject(TasksSyncService);
  private readonly injector = inject(Injector);
  /** The task can be seen, and takes input. */
  protected hasStarted = false;

  constructor() {
    tellPlaceFacts({
      isInsideSite: !this.mobileDeviceService.isDevice,
      isMobileBrowser: this.mobileDeviceService.isMobileBrowser,
    });
    // The frame looks for them as soon as it stands, and it stands with the template.
    const withdrawHooks = offerHooks(
      {
        finishedFrameSetup: (frameWindow) => void this.load(frameWindow),
        setBackgroundImageOrClass: (...look) => this.showBackground(...look),
        addCssElement: (cssText) => void this.stage().addCss(cssText),
        isPhone: () => this.mobileDeviceService.isDevice && !this.mobileDeviceService.isTablet,
        isDesktopBrowser: () => !this.mobileDeviceService.isDevice,
        windowLostFocus: () => this.watchFocus(),
        escapePressed: () => this.onEscape(),
        ...taskLog(this.cloudLogService),
      },
      () => this.onLoadingFailed('unavailable', new Error('The page in the frame is missing')),
    );
    this.destroyRef.onDestroy(() => {
      withdrawHooks();
      this.task.forget();
      void this.mobileDeviceService.letDeviceSleep();
    });
  }

  ngOnInit(): void {
    void this.mobileDeviceService.keepDeviceAwake();
    const whileShown = takeUntilDestroyed(this.destroyRef);

    fromEvent(window, 'blur')
      .pipe(whileShown)
      .subscribe(() => this.watchFocus());
    merge(fromEvent(window, 'focus'), fromEvent(window, this.rules.wakingKeyEvent))
      .pipe(whileShown)
      .subscribe(() => this.giveFocusToTask());
    // The frame doesn't hear it after a tap beside it. A dialog that it closes takes it for itself.
    fromEvent<KeyboardEvent>(window, 'keydown')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ key, repeat, defaultPrevented }) => {
        if (key === 'Escape' && !repeat && !defaultPrevented) this.onEscape();
      });
    this.mobileDeviceService.screenOrientation$.pipe(whileShown).subscribe(() =>
      // The score bar moves first.
      afterNextRender(() => this.tellPlayingArea(), { injector: this.injector }),
    );
  }

  /** Initialises the loaded task and listens to it; resolves when the task stands. */
  protected abstract startTask(): Promise<void>;
  protected abstract onTaskStarted(): void;
  protected abstract onFocusLost(): void;
  /** The keyboard's way out of the task, which keeps the focus otherwise. */
  protected abstract onEscape(): void;
  /** What lies between an upright score bar and the edge. */
  protected abstract spaceBesideScoreBar(scoreBar: ScoreBarMeasures): number;

  protected get playingAreaBox(): PlayingAreaBox {
    const scoreBar = this.stage().measureScoreBar();
    return playingAreaBox(this.mobileDeviceService, scoreBar, this.spaceBesideScoreBar(scoreBar));
  }

  protected async load(frameWindow: TaskFrameWindow): Promise<void> {
    this.frameWindow = frameWindow;
    const { taskKey, task } = this;
    const language = this.translateService.getCurrentLang() ?? 'en';
    const kind = task.isAssessmentTask ? 'assessment' : 'training';

    let fault = 'unavailable';
    try {
      const taskFolder = await this.tasksSyncService.directoryForTaskWithKey(
        taskKey,
        task.isAssessmentTask,
      );
      if (this.destroyRef.destroyed) return;

      fault = 'unrecoverable error - loadInFrameWindow';
      await task.loadInFrameWindow(frameWindow, {
        skin: this.rules.skin,
        isMobile: this.mobileDeviceService.isForFingers,
        taskFolder,
        textsPath: `assets/i18n/${language}/${kind}/${taskKey}.json`,
        language,
        padding: this.playingAreaBox,
      });
      if (this.destroyRef.destroyed) return;

      fault = 'unrecoverable error - initialiseWithPath';
      await this.startTask();
    } catch (error) {
      this.onLoadingFailed(fault, error);
      return;
    }
    if (this.destroyRef.destroyed) return;
    this.after(settlingMs, () => this.showTask());
    this.onTaskStarted();
  }

  /** Also called by a task that speaks before it has settled. */
  protected showTask(): void {
    this.frameWindow?.addOnKeyDownFunctions();
    this.tellPlayingArea();
    this.showActivityOverlay.set(false);
    this.hasStarted = true;
  }

  protected showBackground(image?: string, classNames?: string, _styles?: Styles): void {
    this.stage().showBackground(image, classNames);
  }

  protected showAlert({ title, body, buttonTitle, callbackFunction }: ShowModalEvent): void {
    const data: TaskDialogData = {
      title,
      body,
      buttonTitle:
        buttonTitle === '$LOCALISED_NEXT$'
          ? this.translateService.instant('NEXT')
          : (buttonTitle ?? ''),
    };
    this.openAlert = this.dialogs.open(TaskDialogComponent, data, () => {
      this.openAlert = undefined;
      callbackFunction();
      this.giveFocusToTask();
    });
    this.showTask();
  }

  /** An open dialog keeps it, since it is worked with the keyboard, too. */
  protected giveFocusToTask(): void {
    if (!this.dialogs.isOpen) this.focusTask();
  }

  protected focusTask(): void {
    this.frameWindow?.focus();
  }

  /** A timer that ends with the screen. */
  protected after(delayMs: number, act: () => void): void {
    timer(delayMs).pipe(takeUntilDestroyed(this.destroyRef)).subscribe(act);
  }

  private tellPlayingArea(): void {
    this.frameWindow?.notifyTaskOfPaddingChange?.(this.playingAreaBox);
    this.frameWindow?.setStyleOverrides?.(touchesOnScoreBar(this.stage().measureScoreBar()));
  }

  /** On another site's page the user may go on reading below a running task. */
  private watchFocus(): void {
    if (!this.hasStarted || !this.mobileDeviceService.isInsideIframe()) return;
    this.after(this.rules.focusLossMs, () => {
      if (!document.hasFocus() && !hasFocus(this.frameWindow)) this.onFocusLost();
    });
  }

  private onLoadingFailed(fault: string, error: unknown): void {
    // A task that has spoken already lives, however long its start takes.
    if (this.destroyRef.destroyed || !this.showActivityOverlay()) return;
    console.error(error);
    this.cloudLogService.logError(`${this.rules.screenName}.component: ${this.taskKey} ${fault}`);
    this.showActivityOverlay.set(false);
    this.dialogs.showLastError('TASK_LOADING_ERROR');
  }
}

function hasFocus(frameWindow: Window | undefined): boolean {
  try {
    return frameWindow?.document.hasFocus() ?? true;
  } catch {
    return true; // The frame has gone elsewhere, and can't be asked.
  }
}

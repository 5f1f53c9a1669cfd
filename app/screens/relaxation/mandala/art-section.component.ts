/*
 * Runs the mandala game in an iframe and carries the painted colours between its board and the
 * local store. The hooks offered in the constructor hand over the frame's window, upon which load
 * prepares the task, waits for the drawing, restores the colours and takes the overlay away.
 * Colours are saved when the page changes its visibility or life cycle, before another mandala
 * comes and when the screen goes. A finished mandala leads to a question, and from there to a
 * random other one on the same running game. PaintedColors knows which mandala is on the board, so
 * restore, save and leave have to keep their order.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { fromEvent, merge } from 'rxjs';
import type { MandalaGame } from '#host-contract/mandala';
import { AnalyticsService } from '../../../core/analytics.service';
import { CloudLogService } from '../../../core/cloud-log.service';
import { MobileDeviceService } from '../../../core/device/mobile-device.service';
import { Skin } from '../../../core/model/skin';
import { keepPageStill } from '../../../core/page/keep-page-still';
import { pollUntil } from '../../../core/polling';
import { UserSessionService } from '../../../data/user-session.service';
import { TaskFrameWindow } from '../../../tasks/adapters/task-frame';
import { TrainingTaskAdapter } from '../../../tasks/adapters/training-task-adapter';
import { offerHooks } from '../../../tasks/hosting/frame-hooks';
import { ScreenDialogs } from '../../../tasks/hosting/screen-dialogs';
import { TasksSyncService } from '../../../tasks/installation/tasks-sync.service';
import { ActivityOverlayComponent } from '../../../elements/activity-overlay.component';
import { DialogComponent, DialogData } from '../../../elements/dialog.component';
import { SectionPageComponent } from '../section-page.component';
import { injectSpaPlace } from '../spa-address';
import { countTimeSpent } from '../time-spent';
import { barStyles } from './bar-styles';
import { PaintedColors } from './painted-colors';

/** Where the game has the mandalas, on its first level. */
const sublevels: Readonly<Record<string, number>> = {
  MANDALA_1: 5,
  MANDALA_2: 4,
  MANDALA_3: 3,
  MANDALA_4: 2,
};

/** Longer than any visit: nobody shall run out of time here. */
const endlessSeconds = 365 * 24 * 60 * 60;
/**
 * Limits only the wait for the first drawing; past it, loading counts as failed.
 */
const longestDrawingMs = 10_000;
const noPadding = { top: 0, right: 0, bottom: 0, left: 0 };

/** A colouring book: runs the mandala game without end, and keeps what has been painted. */
@Component({
  selector: 'qrv-art-section',
  imports: [ActivityOverlayComponent, SectionPageComponent, TranslatePipe],
  providers: [ScreenDialogs],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (showActivityOverlay()) {
      <qrv-activity-overlay />
    }
    <qrv-section-page
      sectionKey="DIY_ART"
      [isPlayer]="true"
      [class.blurLayer]="showActivityOverlay()"
    >
      <header class="yard-section">
        <h1 class="yard-title" [textContent]="item().name"></h1>
        <button
          type="button"
          class="yard-button yard-button--second yard-button--small"
          (click)="resetMandala()"
        >
          {{ 'RESET' | translate }}
        </button>
      </header>
      @if (!hasFailed()) {
        <iframe src="assets/tasks/task-loader.html" [title]="item().name"></iframe>
      }
    </qrv-section-page>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      height: 100%;
    }
    header {
      margin: 0;
      padding: 0 var(--yard-edge) var(--yard-2);
    }
    iframe {
      flex: 1;
      min-height: 0;
      border: 0;
    }
    /* A low window has its room at the sides. */
    @media (max-height: 500px) {
      header {
        position: absolute;
        z-index: 1;
        top: 52px;
        right: 0;
        flex-direction: column;
        align-items: end;
      }
    }
  `,
})
export class ArtSectionComponent {
  readonly showActivityOverlay = signal(true);
  protected readonly hasFailed = signal(false);

  private readonly place = injectSpaPlace();
  // The route lets only known keys in.
  readonly item = signal(this.place.item!);

  private readonly analyticsService = inject(AnalyticsService);
  private readonly cloudLogService = inject(CloudLogService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly tasksSyncService = inject(TasksSyncService);
  private readonly translateService = inject(TranslateService);
  private readonly dialogs = inject(ScreenDialogs);
  private readonly destroyRef = inject(DestroyRef);

  private readonly task = new TrainingTaskAdapter('MANDALA');
  private readonly colors = new PaintedColors(inject(UserSessionService).userId);
  /**
   * Whether the question has come up for the mandala on the board. It goes back to false when
   * another one is loaded.
   */
  private hasAskedForNext = false;

  constructor() {
    keepPageStill();
    void this.mobileDeviceService.keepDeviceAwake();
    countTimeSpent('DIY_ART');
    this.analyticsService.logSpaItemAccessed({ sectionKey: 'DIY_ART', itemKey: this.item().key });

    const { isDevice, isTablet, appLifeCycle$ } = this.mobileDeviceService;
    // The frame looks for them as soon as it stands.
    const withdrawHooks = offerHooks(
      {
        finishedFrameSetup: (frameWindow) => void this.load(frameWindow),
        // A tablet answers no to both this question and the next: it is a device, but not a phone.
        isPhone: () => isDevice && !isTablet,
        isDesktopBrowser: () => !isDevice,
      },
      () => this.onLoadingFailed('unavailable', new Error('The page in the frame is missing')),
    );
    // In a browser nothing else tells that the page may be closed.
    merge(appLifeCycle$, fromEvent(document, 'visibilitychange'))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.saveMandalaColors());
    this.destroyRef.onDestroy(() => {
      // Has to come before deallocate, because the board is reached through the task's object.
      this.saveMandalaColors();
      withdrawHooks();
      this.task.deallocate();
    });
  }

  private get mandalaTask(): MandalaGame | undefined {
    // Undefined until the task object exists, so callers outside a finished load have to reckon
    // with that.
    return this.task.taskObject?.task as MandalaGame | undefined;
  }

  /** Asks before the user's work is gone. */
  protected resetMandala(): void {
    this.analyticsService.logClickWithName('resetMandala');
    // With no region painted, or no board yet, there is nothing to lose and the dialog stays away.
    if (!this.mandalaTask?.factory.mandala?.regions.some(({ painted }) => painted)) return;

    this.ask('Do you really want to clear the mandala?', ['Clear', 'Cancel'], (button) => {
      // Buttons count from 1 in the order of their labels, so 1 is "Clear". A dialog closed
      // without a button gives undefined and counts as cancelled.
      const isConfirmed = button === 1;
      this.analyticsService.logClickWithName(
        isConfirmed ? 'resetMandalaConfirmed' : 'resetMandalaCanceled',
      );
      if (!isConfirmed) return;
      this.mandalaTask?.onTrialCompleted();
      // Empties the stored record at once instead of waiting for the next save.
      this.colors.clear();
    });
  }

  private async load(frameWindow: TaskFrameWindow): Promise<void> {
    const { isDevice, isiOS, isAndroid } = this.mobileDeviceService;
    const language = this.translateService.getCurrentLang() ?? 'en';
    const sublevel = sublevels[this.item().key];
    if (isDevice) frameWindow.setStyleOverrides(barStyles(this.mobileDeviceService));

    // Names the step under way, for the log. If loadInFrameWindow rejects, the entry ends in
    // "unrecoverable error - loadInFrameWindow"; the last value also covers a drawing that doesn't
    // come in time.
    let fault = 'unavailable';
    try {
      const taskFolder = await this.tasksSyncService.directoryForTaskWithKey('MANDALA', false);
      fault = 'unrecoverable error - loadInFrameWindow';
      await this.task.loadInFrameWindow(frameWindow, {
        skin: Skin.kids,
        isMobile: isDevice,
        taskFolder,
        textsPath: `assets/i18n/${language}/training/MANDALA.json`,
        language,
        padding: noPadding,
      });
      fault = 'unrecoverable error - initialiseWithPath';
      await this.task.initialiseWithPaths({
        level: 1,
        sublevel,
        taskDurationInSeconds: endlessSeconds,
        shouldUseCanvas: isiOS,
        shouldUseWebGlv1: isAndroid,
      });
      // The game waits for it, and then makes the board.
      frameWindow.notifyTaskOfPaddingChange(noPadding);
      await this.waitForBoard(longestDrawingMs);
    } catch (error) {
      this.onLoadingFailed(fault, error);
      return;
    }
    // The user may have left during one of the waits, and waitForBoard also returns then. The task
    // is deallocated by that time, so the game must not be touched.
    if (this.destroyRef.destroyed) return;

    const game = this.mandalaTask!;
    this.showActivityOverlay.set(false);
    this.colors.restore(game, this.item().key);
    // Assigned after restore has gone through the stored regions, so on the first load this
    // question isn't attached while they are being painted back.
    game.game.allPaintedUp = () => this.askToLoadNewOrContinue(game);
    this.cloudLogService.logUserJourney(`Started MANDALA @ 1.${sublevel} for SINGLE_GAME`);
  }

  private onLoadingFailed(fault: string, error: unknown): void {
    // Both the missing page in the frame and a failed load end here. Once the screen has gone,
    // neither is worth a log entry.
    if (this.destroyRef.destroyed) return;
    console.error(error);
    this.cloudLogService.logError(`training-task.component: MANDALA ${fault}`);
    // Takes the iframe out of the page; the header stays, and the overlay must go too or it would
    // cover the screen for good.
    this.hasFailed.set(true);
    this.showActivityOverlay.set(false);
  }

  /** The drawing comes by itself, and nothing tells of it. */
  private async waitForBoard(atMostMs: number): Promise<void> {
    const isThere = () => Boolean(this.mandalaTask?.factory.mandala?.elements);
    // Leaving the screen ends the wait as well, without an error, so callers check destroyed
    // themselves before they use the board.
    const hasCome = await pollUntil(() => this.destroyRef.destroyed || isThere(), 50, atMostMs);
    if (!hasCome) throw new Error('The drawing has not come');
  }

  private askToLoadNewOrContinue(game: MandalaGame): void {
    game.factory.mandala?.bringToFront();
    // Asks once per mandala: who chose to continue isn't asked again when the board is reported
    // full another time.
    if (this.hasAskedForNext) return;
    this.hasAskedForNext = true;
    this.ask(
      'Well done! Do you want to continue playing?',
      ['Continue', 'Color next'],
      (button) => {
        if (button === 2) void this.loadRandomMandala(game);
      },
    );
  }

  private async loadRandomMandala(game: MandalaGame): Promise<void> {
    // Save needs the key that leave drops, so this order matters. From leave until restore, saves
    // do nothing; otherwise the board being rebuilt could overwrite a fuller record.
    this.saveMandalaColors();
    this.colors.leave();
    // Without the current item the same mandala can't follow itself. With three others, a random
    // 0.7 gives index 2, the last of them.
    const others = this.place.items.filter((item) => item !== this.item());
    const next = others[Math.floor(Math.random() * others.length)];
    this.item.set(next);
    this.hasAskedForNext = false;

    game.levels.setState({ level: 0, sublevel: sublevels[next.key] });
    game.factory.reset();
    game.newLevel();
    // No time limit here, unlike the first load: nothing around this call would handle the error.
    await this.waitForBoard(Infinity);
    if (!this.destroyRef.destroyed) this.colors.restore(game, next.key);
  }

  private saveMandalaColors(): void {
    if (this.mandalaTask) this.colors.save(this.mandalaTask);
  }

  /**
   * Hands whenClosed the number of the pressed button: "Continue" is 1 and "Color next" is 2.
   */
  private ask(
    body: string,
    [button, buttonTwo]: [string, string],
    whenClosed: (button?: number) => void,
  ): void {
    const data: DialogData = { body, button, buttonTwo };
    this.dialogs.open<DialogComponent, number>(DialogComponent, data, whenClosed);
  }
}

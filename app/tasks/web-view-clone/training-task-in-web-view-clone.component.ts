/*
 * Waits while a game runs in a second web view, showing nothing but an overlay. Control runs from
 * the constructor through play, which hands over the game's key, path and query, to goOn, which
 * aborts the sequence or moves it to its next step. A failure on the way closes the second web
 * view and ends in a dialog. After a step forward a watchdog reloads the app if this screen is
 * still there.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { delay, tap, timer } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { CloudLogService } from '../../core/cloud-log.service';
import { DeviceOrientationComponent } from '../../core/shell/device-orientation.component';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { StatusBarComponent } from '../../elements/status-bar.component';
import { ScreenDialogs } from '../hosting/screen-dialogs';
import { errorText } from '../installation/install-errors';
import { RoutesSequenceService, SequenceType } from '../sequence/routes-sequence.service';
import { CloneOutcome, WebViewMessagesService } from './web-view-messages.service';

/** Has a game played in a second web view, and goes on with its outcome. */
@Component({
  selector: 'qrv-training-task-in-webview-clone',
  imports: [ActivityOverlayComponent, DeviceOrientationComponent, StatusBarComponent],
  providers: [ScreenDialogs],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-activity-overlay [isOpaque]="true" />
    <qrv-device-orientation allowedOrientation="landscape" />
    <qrv-status-bar [isVisible]="false" />
  `,
})
export class TrainingTaskInWebViewCloneComponent {
  private readonly address = inject(ActivatedRoute).snapshot;
  private readonly webViewMessagesService = inject(WebViewMessagesService);
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly cloudLogService = inject(CloudLogService);
  private readonly dialogs = inject(ScreenDialogs);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    const { training, singleTrainingTask } = SequenceType;
    // The context of any other sequence is none of the second web view's business.
    if ([training, singleTrainingTask].includes(this.routesSequenceService.type)) void this.play();
    else void this.router.navigate(['/']);
  }

  private async play(): Promise<void> {
    // For the segments training-task-in-web-view-clone and SNAKE, the key is SNAKE and the joined
    // path has no leading slash.
    const path = this.address.url.map((segment) => segment.path);
    const taskKey = path[path.length - 1];
    this.cloudLogService.logMessage(`Loading ${taskKey} in cloned web view`);
    try {
      const message = await this.webViewMessagesService.runTaskInWebViewClone(
        taskKey,
        path.join('/'),
        this.address.queryParams,
      );
      this.goOn(message?.payload);
    } catch (error) {
      this.cloudLogService.logError(`runTaskInWebViewClone error: ${errorText(error)}`);
      // The second web view may already exist when a later call fails. dismissClone catches its
      // own errors, so nothing needs to wait for it.
      void this.webViewMessagesService.dismissClone();
      this.dialogs.showLastError('TASK_LOADING_ERROR');
    }
  }

  private goOn(outcome: CloneOutcome | undefined): void {
    const sequence = this.routesSequenceService;
    // Has to come before the sequence moves on, while the feedback step still lies ahead.
    if (outcome?.shouldRemoveFeedbackStep) sequence.removeFeedbackStep();
    if (outcome?.didAbort) {
      void sequence.abort(outcome.output);
      return;
    }
    // The outcome's values become query values of the result screen. A missing outcome also ends
    // up here, as a game that wasn't aborted.
    void sequence.proceedToNextStep(outcome);
    this.watchLeaving();
  }

  /** Nothing on this screen lets the user leave it, should the next one not come. */
  private watchLeaving(): void {
    // Reports after 2 seconds and reloads half a second later. takeUntilDestroyed stands last so
    // that leaving the screen stops both waits; it needs the destroyRef because this runs after an
    // await, outside the injection context.
    timer(2000)
      .pipe(
        tap(() => {
          this.cloudLogService.logError('WATCHDOG FIRED!! 🐶, we are stuck');
          this.analyticsService.logForcedReload();
        }),
        delay(500),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(async () => {
        // A reload keeps the current address, so the sequence is ended and the start page opened
        // first.
        await this.routesSequenceService.abort();
        await this.router.navigate(['/']);
        location.reload();
      });
  }
}

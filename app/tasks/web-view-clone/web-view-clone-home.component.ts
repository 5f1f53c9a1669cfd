/*
 * Runs the parent page's game in the second web view and reports how it ended. On start it puts a
 * function on the window, and a second later it tells the parent that it is up. The parent's
 * command stores the state and calls that function, which starts the matching sequence and waits
 * for its end. Whether the game finishes, is aborted or can't start, an outcome goes back to the
 * parent.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Title } from '@angular/platform-browser';
import { Params } from '@angular/router';
import { timer } from 'rxjs';
import { CloudLogService } from '../../core/cloud-log.service';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { RoutesSequenceService, SequenceType } from '../sequence/routes-sequence.service';
import { WebViewMessagesService } from './web-view-messages.service';

/** Where the app begins in a second web view: waits for a game, and tells how it has ended. */
@Component({
  selector: 'qrv-web-view-clone-home',
  imports: [ActivityOverlayComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<qrv-activity-overlay [isOpaque]="true" />`,
})
export class WebViewCloneHomeComponent implements OnInit {
  private readonly webViewMessagesService = inject(WebViewMessagesService);
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly cloudLogService = inject(CloudLogService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly title = inject(Title);

  /**
   * Set by the replaced removeFeedbackStep and sent along in finish, as this page can't reach the
   * parent's sequence.
   */
  private shouldRemoveFeedbackStep = false;

  ngOnInit(): void {
    document.querySelector('qrv-menu-bar')?.setAttribute('hidden', '');
    this.title.setTitle('WebView Clone');
    // The offer comes before the announcement below, so the function is there by the time the
    // parent hears of this page.
    const withdraw = this.webViewMessagesService.offerToRun(() => void this.runSequence());
    this.destroyRef.onDestroy(withdraw);
    timer(1000)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.webViewMessagesService.notifyWeAreUpAndRunning());
  }

  /** Goes on after this screen has given way to the game. */
  async runSequence(): Promise<void> {
    // The step stands in the parent page's sequence.
    this.routesSequenceService.removeFeedbackStep = () => (this.shouldRemoveFeedbackStep = true);
    try {
      const output = await this.startSequence();
      // didAbort comes last, so that a value of the same name in the output can't replace it.
      this.finish({ ...output, didAbort: false });
      this.cloudLogService.logMessage(`Clone home output: ${JSON.stringify(output)}`);
    } catch (reason) {
      // The parent passes this reason on to the abort of its own sequence.
      this.finish({ didAbort: true, output: reason });
      this.cloudLogService.logError(`Clone home error: ${JSON.stringify(reason)}`);
    }
  }

  private async startSequence(): Promise<Params> {
    // Without a state from the parent the type is undefined, and the switch falls to its default.
    const parent = this.webViewMessagesService.processContextFromParentWebView();
    const { url = '', queryParams = {}, routesSequenceContext = {} } = parent ?? {};
    switch (parent?.routesSequenceType) {
      case SequenceType.training:
        return this.routesSequenceService.startTrainingSessionSequenceInCloneWithUrl(
          url,
          queryParams,
          parent.routesAssociatedKey,
          routesSequenceContext,
        );
      case SequenceType.singleTrainingTask:
        return this.routesSequenceService.startSingleTrainingTaskSequenceInCloneWitUrl(
          url,
          queryParams,
          routesSequenceContext,
        );
      default:
        // Caught in runSequence, so the parent gets an aborted outcome with an empty object as its
        // reason and doesn't go on waiting.
        throw {};
    }
  }

  private finish(outcome: Params & { didAbort: boolean }): void {
    // Read only now, since the game may ask for the removal at any time before its end.
    const { shouldRemoveFeedbackStep } = this;
    this.webViewMessagesService.notifyTrainingTaskFinished({
      ...outcome,
      shouldRemoveFeedbackStep,
    });
  }
}

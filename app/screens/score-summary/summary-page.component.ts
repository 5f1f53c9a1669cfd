/*
 * Frames the results of an assessment or a training session and holds the ways out of them. Each
 * action logs its click first. Going on is left to the running sequence of steps, or to the router
 * when none runs; the shop aborts a running sequence; sharing is passed to the child that draws
 * the score.
 */
import { ChangeDetectionStrategy, Component, inject, input, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { DeviceOrientationComponent } from '../../core/shell/device-orientation.component';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { IconComponent } from '../../elements/icon.component';
import { ShareCognitiveScoreComponent } from './share-cognitive-score.component';

/** Shows the figures placed inside, and leads on: to the shop, to friends, to the next step. */
@Component({
  selector: 'qrv-summary-page',
  imports: [
    ActivityOverlayComponent,
    DeviceOrientationComponent,
    IconComponent,
    ShareCognitiveScoreComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './summary-page.component.html',
  styleUrl: './summary-page.component.css',
})
export class SummaryPageComponent {
  readonly isTrainingSession = input.required<boolean>();
  readonly isLoading = input.required<boolean>();
  /** Empty until it is known, and for good when the server can't be asked. */
  readonly score = input.required<string>();

  readonly isShareButtonVisible = inject(MobileDeviceService).isDevice;

  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly router = inject(Router);
  /**
   * Required: reading it throws if the template doesn't hold the sharing component at that moment.
   */
  private readonly shareImage = viewChild.required(ShareCognitiveScoreComponent);

  /**
   * Read once, as the page is created, so a sequence that ends later doesn't change it. Undefined
   * when none is running.
   */
  protected readonly associatedKey = this.routesSequenceService.isRunningSequence
    ? this.routesSequenceService.associatedKey
    : undefined;

  /**
   * abort() isn't awaited. The timer has no delay, but fires only after the current task and the
   * promise callbacks already waiting.
   */
  goToShopSection(): void {
    this.logClick('GoShop');
    if (this.routesSequenceService.isRunningSequence) void this.routesSequenceService.abort();
    // What the aborted sequence leads to opens first: the shop has to come last.
    setTimeout(() => void this.router.navigate(['/solvaro-shop']));
  }

  /**
   * The sequence itself picks the next step, since the score screens may have taken the feedback
   * step out of it by now.
   */
  next(): void {
    this.logClick('GoNext');
    if (this.routesSequenceService.isRunningSequence) {
      void this.routesSequenceService.proceedToNextStep();
    } else {
      void this.router.navigate(['/training-sessions']);
    }
  }

  /**
   * Needs no error handling here, as the child logs its own failures.
   */
  sharePng(): void {
    this.logClick('Share');
    void this.shareImage().sharePng();
  }

  /**
   * Screen and action are joined without a separator, so `name` starts with a capital: GoNext
   * after a training session becomes trainingResultsGoNext, after an assessment
   * assessmentResultsGoNext.
   */
  private logClick(name: string): void {
    const screen = this.isTrainingSession() ? 'trainingResults' : 'assessmentResults';
    this.analyticsService.logClickWithName(screen + name);
  }
}

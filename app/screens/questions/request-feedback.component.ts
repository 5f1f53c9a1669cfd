import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatService } from '../../core/chat.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { SETTINGS } from '../../core/settings';
import { DeviceOrientationComponent } from '../../core/shell/device-orientation.component';
import { DataService } from '../../data/data.service';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { QuestionPageComponent } from './question-page.component';

/** Asks content users to rate the app in the store. */
@Component({
  selector: 'qrv-request-feedback',
  imports: [DeviceOrientationComponent, QuestionPageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-device-orientation allowedOrientation="natural" />
    <qrv-question-page [question]="'REQUEST_APP_REVIEW' | translate">
      <img picture src="assets/images/flowers.svg" alt="" />
      <button type="button" class="yard-button" (click)="rateAndReviewApp()">
        {{ 'RATE_QUORVANE_BUTTON_TITLE' | translate }}
      </button>
      <button type="button" class="yard-button yard-button--second" (click)="dismiss()">
        {{ 'NO_THANKS_BUTTON_TITLE' | translate }}
      </button>
    </qrv-question-page>
  `,
  styles: `
    img {
      width: 190px;
    }
  `,
})
export class RequestFeedbackComponent {
  private readonly dataService = inject(DataService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly routesSequenceService = inject(RoutesSequenceService);
  private readonly router = inject(Router);
  private readonly settings = inject(SETTINGS);

  constructor() {
    inject(ChatService).setupInDevice();
    // However the user leaves, the next question has to wait.
    void this.dataService.markFeedbackRequested();
  }

  /** Leaves first: from the store the user comes back to the next screen. */
  rateAndReviewApp(): void {
    void this.dataService.markUserHasRatedApp();
    this.dismiss();
    const { appStoreAppUrl, googlePlayAppUrl } = this.settings;
    void this.mobileDeviceService.openUrl(
      this.mobileDeviceService.isiOS ? `${appStoreAppUrl}?action=write-review` : googlePlayAppUrl,
    );
  }

  dismiss(): void {
    if (this.routesSequenceService.isRunningSequence) {
      void this.routesSequenceService.proceedToNextStep();
    } else {
      void this.router.navigate(['/']);
    }
  }
}

import {
  AfterContentInit,
  ChangeDetectionStrategy,
  Component,
  OnInit,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SETTINGS } from '../../core/settings';
import { DeviceOrientationComponent } from '../../core/shell/device-orientation.component';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { backNavigation } from '../shared/back-navigation-page';
import { CarouselComponent } from '../shared/carousel.component';
import { ErrorMessageComponent } from '../shared/error-message.component';
import { IconComponent } from '../../elements/icon.component';
import { StatusBarComponent } from '../../elements/status-bar.component';
import { WordMarkComponent } from '../shared/word-mark.component';
import { RegistrationCompletionPage } from './registration-completion-page';
import { RegistrationLegalFooterComponent } from './registration/registration-legal-footer.component';
import { registrationForms } from './registration/registration-forms';

/** The first screen of a user without a session: what the app is, and the ways in. */
@Component({
  selector: 'qrv-welcome',
  imports: [
    ActivityOverlayComponent,
    CarouselComponent,
    DeviceOrientationComponent,
    ErrorMessageComponent,
    IconComponent,
    RegistrationLegalFooterComponent,
    StatusBarComponent,
    TranslatePipe,
    WordMarkComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './welcome.component.html',
  styleUrl: './welcome.component.css',
})
export class WelcomeComponent
  extends RegistrationCompletionPage
  implements OnInit, AfterContentInit
{
  private static _instance: WelcomeComponent;

  readonly errorMessage = viewChild.required(ErrorMessageComponent);
  readonly slideIndex = signal(0);
  readonly numberOfSlides = 3;

  protected readonly slides = [
    { number: '001', picture: 'garden' },
    { number: '002', picture: 'garden-gym' },
    { number: '003', picture: 'garden-spa' },
  ];

  private readonly settings = inject(SETTINGS);

  constructor() {
    super();
    WelcomeComponent._instance = this;
    // Whoever comes back here has given up the registration, unless it has just been finished.
    this.routesSequenceService.destroySequence();
    registrationForms.clearAllValues();
    this.userLocaleService.resetToDeviceLocale();
  }

  override ngOnInit(): void {
    this.domService.addClassesToBody(['startFluid', 'greenFluid']);
  }

  ngAfterContentInit(): void {
    this.mobileDeviceService.runNativeBridgeFailsafe();
  }

  goForwardInCarousel(): void {
    if (this.slideIndex() < this.numberOfSlides - 1) this.slideIndex.update((index) => index + 1);
    else this.startRegistrationProcess();
  }

  goBackInCarousel(): void {
    this.slideIndex.update((index) => Math.max(index - 1, 0));
  }

  startRegistrationProcess(): void {
    const endStep = RoutesSequenceService.createSequenceEndStep(['/authentication']);
    this.routesSequenceService.startRegistrationSequence({ endStep }).then(
      () => WelcomeComponent._instance._processRegistrationSequenceComplete(),
      () => WelcomeComponent._instance._processRegistrationSequenceAbort(),
    );
    this.analyticsService.logSignUp();
  }

  goToSignIn(): void {
    const queryParams = backNavigation('authentication');
    void this.router.navigate(['/authenticate'], { queryParams });
  }

  openAppStore(): void {
    const { appStoreAppUrl, appStoreLinkPrefix, appStoreWebPrefix } = this.settings;
    openStorePage(appStoreAppUrl, appStoreLinkPrefix, appStoreWebPrefix);
  }

  openGooglePlay(): void {
    const { googlePlayAppUrl, googlePlayWebPrefix } = this.settings;
    openStorePage(googlePlayAppUrl, 'market://details?', googlePlayWebPrefix);
  }
}

/** Browsers can't follow the links that open a store's own app. */
function openStorePage(appLink: string, linkPrefix: string, webPrefix: string): void {
  window.open(appLink.toLowerCase().replace(linkPrefix, webPrefix), '_blank', 'noopener');
}

import { Directive, inject, Signal, signal } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsService } from '../../core/analytics.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { UserLocaleService } from '../../core/language/user-locale.service';
import { DomService } from '../../core/page/dom.service';
import { AccountRecord, HalvernService } from '../../data/halvern.service';
import { platformOf } from '../../data/origin';
import { UserSessionService } from '../../data/user-session.service';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { ErrorMessageComponent } from '../shared/error-message.component';
import { readFailure } from './shared/failure';

/** Titles of the alerts by the server's error code; each has a description beside it. */
const refusals: Record<number, string> = {
  1013: 'REGISTRATION_ERROR_EMAIL_NOT_FREE',
  1014: 'REGISTRATION_ERROR_EMAIL_NOT_CORRECT',
  1100: 'REGISTRATION_ERROR_EMAIL_DOMAIN_NOT_CORRECT',
};

/**
 * Base of the screens that start a registration. The steps lead back to a new instance of the same
 * screen, and there the account is created: each screen class keeps its latest one in `_instance`.
 */
@Directive()
export abstract class RegistrationCompletionPage extends BackNavigationPage {
  readonly showActivityOverlay = signal(false);
  abstract readonly errorMessage: Signal<ErrorMessageComponent>;

  protected readonly router = inject(Router);
  protected readonly routesSequenceService = inject(RoutesSequenceService);
  protected readonly halvernService = inject(HalvernService);
  protected readonly analyticsService = inject(AnalyticsService);
  protected readonly mobileDeviceService = inject(MobileDeviceService);
  protected readonly userLocaleService = inject(UserLocaleService);
  protected readonly domService = inject(DomService);
  private readonly userSessionService = inject(UserSessionService);

  /** Creates the account from what the steps have gathered, and enters the app with it. */
  async _processRegistrationSequenceComplete(): Promise<void> {
    console.log('*** fin del proceso de registro ***');
    this.showActivityOverlay.set(true);
    const { routesSequenceService, mobileDeviceService, userLocaleService } = this;
    routesSequenceService.addToContext({ locale: userLocaleService.localeIdentifier });
    try {
      const account = await this.halvernService.createAccountWithContextObject(
        routesSequenceService.context,
        platformOf(mobileDeviceService),
      );
      if (account) await this.enterWithNewAccount(account);
      else this.reportFailedSignUp('REGISTRATION_ERROR_UNCAUGHT');
    } catch (error) {
      const { code = -1 } = readFailure(error);
      this.reportFailedSignUp(refusals[code] ?? 'REQUEST_CONNECTION_ERROR', code);
    } finally {
      this.showActivityOverlay.set(false);
    }
  }

  _processRegistrationSequenceAbort(): void {
    this.showActivityOverlay.set(false);
    console.log('*** registro abortado ***');
  }

  protected openSession(account: AccountRecord): void {
    const { id, flags, isEmailValidated, accessToken, registrationDate } = account;
    this.userSessionService.openSession(id, flags, isEmailValidated, accessToken, registrationDate);
  }

  /** `title` is a text key that has a description beside it. */
  protected showAlert(title: string): void {
    this.errorMessage().showAlertMessage(title, `${title}_DESCRIPTION`);
  }

  private async enterWithNewAccount(account: AccountRecord): Promise<void> {
    this.openSession(account);
    this.halvernService
      .saveUserConfigurationValues({ USER_CREATED_IN_SPA: true })
      .catch(() => undefined); // Without it the home screen only offers its tutorial once more.
    await this.router.navigate(['/home']);
    this.domService.resetBodyClasses();
    this.analyticsService.logSuccessfulSignUp();
  }

  private reportFailedSignUp(title: string, code = -1): void {
    this.analyticsService.logFailedSignUpWithCode(code);
    this.showAlert(title);
  }
}

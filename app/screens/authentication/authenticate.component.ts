import {
  ChangeDetectionStrategy,
  Component,
  OnDestroy,
  OnInit,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { TranslateMarkupPipe } from '../../core/language/translate-markup.pipe';
import { LoginRecord } from '../../data/halvern.service';
import { RoutesSequenceService } from '../../tasks/sequence/routes-sequence.service';
import { backNavigation } from '../shared/back-navigation-page';
import { DialogComponent } from '../../elements/dialog.component';
import { ErrorMessageComponent } from '../shared/error-message.component';
import { openFullScreenDialog } from '../../elements/full-screen-dialog';
import { NavigationBarComponent, NavigationBarStyle } from '../shared/navigation-bar.component';
import { RegistrationCompletionPage } from './registration-completion-page';
import { registrationForms } from './registration/registration-forms';
import { EmailFieldComponent, newEmailControl } from './shared/email-field.component';
import { EntranceScreenComponent } from './shared/entrance-screen.component';
import { isConnectionFailure, readFailure } from './shared/failure';
import { PasswordFieldComponent } from './shared/password-field.component';

const wrongCredentials = 1301;
const onlyKnownToTheShop = 1600;

/** What the server knows of a customer of the shop who has no account here yet. */
interface ShopCustomer {
  avoidRegistrationSteps?: string[];
  availableValues?: Record<string, unknown>;
}

/** Sign-in. Customers of the shop who come for the first time go on with a shortened registration. */
@Component({
  selector: 'qrv-authenticate',
  imports: [
    EmailFieldComponent,
    EntranceScreenComponent,
    ErrorMessageComponent,
    NavigationBarComponent,
    PasswordFieldComponent,
    TranslateMarkupPipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './authenticate.component.html',
  styles: `
    .forgotten {
      justify-self: end;
    }
  `,
})
export class AuthenticateComponent extends RegistrationCompletionPage implements OnInit, OnDestroy {
  private static _instance: AuthenticateComponent;

  readonly errorMessage = viewChild.required(ErrorMessageComponent);
  protected readonly emailField = viewChild.required(EmailFieldComponent);
  protected readonly passwordField = viewChild.required<PasswordFieldComponent>('passwordField');

  readonly emailFormControl = newEmailControl();
  passwordFormControl = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.minLength(1)],
  });
  /** The server has refused what stands in the fields. */
  protected readonly isRefused = signal(false);
  protected readonly barStyle = NavigationBarStyle.dark;

  private readonly dialog = inject(MatDialog);

  constructor() {
    super();
    // By name: `this.constructor` would be the subclass.
    AuthenticateComponent._instance = this;
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.emailFormControl.setValue(registrationForms.stringWithKey('emailAddress') ?? '');
  }

  ngOnDestroy(): void {
    registrationForms.storeStringWithKey('emailAddress', this.emailFormControl.value);
  }

  get areInputsValid(): boolean {
    return this.emailFormControl.valid && this.passwordFormControl.valid;
  }

  protected trimEmailInput(): void {
    const { value } = this.emailFormControl;
    if (value !== value.trim()) this.emailFormControl.setValue(value.trim());
  }

  protected enablePasswordField(): void {
    this.passwordField().focus();
  }

  goToForgottenPassword(): void {
    const { url, queryParams } = this.route.snapshot;
    void this.router.navigate(['/forgotten-password'], {
      queryParams: backNavigation(url.map(({ path }) => path).join('/'), queryParams),
    });
  }

  async authenticate(): Promise<void> {
    this.emailField().blur();
    this.passwordField().blur();
    this.trimEmailInput();
    if (!this.areInputsValid || this.showActivityOverlay()) return;

    this.showActivityOverlay.set(true);
    try {
      const { emailFormControl, passwordFormControl } = this;
      const login = await this.halvernService.authenticateWithEmail(
        emailFormControl.value,
        passwordFormControl.value,
      );
      if (login) return await this.enterWithLogin(login);

      this.showAlert('REGISTRATION_ERROR_UNCAUGHT');
      this.analyticsService.logFailedSignWithInvalidCredentials();
    } catch (error) {
      this.reactToFailure(error);
    } finally {
      this.showActivityOverlay.set(false);
    }
  }

  /** Every way to close the question but the first button is a no. */
  async askForMarketingOptIn(): Promise<boolean> {
    const question = {
      body: 'REGISTRATION_OPT_IN_MODAL',
      button: 'AGREE_BUTTON',
      buttonTwo: 'OPT_OUT_BUTTON',
    };
    const dialog = openFullScreenDialog(this.dialog, DialogComponent, question, 'popupDiag_delete');
    return (await firstValueFrom(dialog.afterClosed())) === 1;
  }

  private async enterWithLogin(login: LoginRecord): Promise<void> {
    this.openSession(login);
    this.analyticsService.logSuccessfulSignIn();
    const { USER_CREATED_IN_SPA, GYM_TO_SPA_TUTORIAL_SHOWN } = login.configuration;
    const showTutorial = USER_CREATED_IN_SPA !== true && GYM_TO_SPA_TUTORIAL_SHOWN !== true;
    await this.router.navigate(['/home'], { queryParams: { showTutorial } });
  }

  private reactToFailure(error: unknown): void {
    const failure = readFailure(error);
    if (failure.code === onlyKnownToTheShop) {
      this.startRegistrationOfShopCustomer(error as ShopCustomer);
    } else if (failure.code === wrongCredentials) {
      this.isRefused.set(true);
      this.showAlert('REGISTRATION_ERROR_INCORRECT_AUTH');
      this.analyticsService.logFailedSignWithInvalidCredentials();
    } else if (isConnectionFailure(failure)) {
      this.showAlert('REQUEST_CONNECTION_ERROR');
      this.analyticsService.logFailedSignInWithCode(0);
    } else {
      this.showAlert('REGISTRATION_ERROR_UNCAUGHT');
      this.analyticsService.logFailedSignInWithCode(-1);
    }
  }

  private startRegistrationOfShopCustomer(customer: ShopCustomer): void {
    const { avoidRegistrationSteps, availableValues } = customer;
    const endStep = RoutesSequenceService.createSequenceEndStep(['/authenticate']);
    const registration = this.routesSequenceService.startRegistrationSequence({
      endStep,
      avoidRegistrationSteps,
      availableValues,
    });
    // At once: with every step left out, the sequence is over in a moment.
    this.routesSequenceService.addToContext({
      email: this.emailFormControl.value,
      password: this.passwordFormControl.value,
      alreadyInShopify: true,
    });
    registration.then(
      () => AuthenticateComponent._instance.finishRegistrationOfShopCustomer(),
      () => AuthenticateComponent._instance._processRegistrationSequenceAbort(),
    );
  }

  private async finishRegistrationOfShopCustomer(): Promise<void> {
    const optInApproval = await this.askForMarketingOptIn();
    this.routesSequenceService.addToContext({ optInApproval });
    void this._processRegistrationSequenceComplete();
    this.analyticsService.logSuccessfulBrekkelSignIn();
  }
}

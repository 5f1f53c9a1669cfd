import {
  ChangeDetectionStrategy,
  Component,
  OnDestroy,
  OnInit,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { passwordValidators } from '../../../core/password-rules';
import { backNavigation } from '../../shared/back-navigation-page';
import { ErrorMessageComponent } from '../../shared/error-message.component';
import { AuthenticateComponent } from '../authenticate.component';
import { EmailFieldComponent } from '../shared/email-field.component';
import { EntranceScreenComponent } from '../shared/entrance-screen.component';
import { isConnectionFailure, readFailure } from '../shared/failure';
import { PasswordFieldComponent } from '../shared/password-field.component';
import { PasswordRulesMessage } from '../shared/password-rules-message';
import { registrationForms } from './registration-forms';
import { RegistrationLegalFooterComponent } from './registration-legal-footer.component';
import { RegistrationStepsService } from './registration-steps.service';
import { SequenceBarComponent } from './sequence-bar.component';

const emailNotFree = 1502;

const newPasswordControl = () =>
  new FormControl('', { nonNullable: true, validators: passwordValidators });

/** The first step of the registration. It keeps email and consents when it is left, and no password. */
@Component({
  selector: 'qrv-registration-credentials',
  imports: [
    EmailFieldComponent,
    EntranceScreenComponent,
    ErrorMessageComponent,
    PasswordFieldComponent,
    RegistrationLegalFooterComponent,
    RouterLink,
    SequenceBarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './registration-credentials.component.html',
  styleUrl: './registration-credentials.component.css',
})
export class RegistrationCredentialsComponent
  extends AuthenticateComponent
  implements OnInit, OnDestroy
{
  override passwordFormControl = newPasswordControl();
  readonly confirmPasswordFormControl = newPasswordControl();
  readonly hasAcceptedTerms = signal(false);
  readonly hasAcceptedPrivacy = signal(false);
  readonly optInApproval = signal(false);

  /** The accept pages then lead back here with the answer, not on to the next step. */
  protected readonly queryParamsForTermsAndPrivacy = {
    ...backNavigation('registration-credentials', { showBackButtonText: true }),
    styleOverride: 'dark',
    ignoreSequence: true,
  };

  private readonly steps = inject(RegistrationStepsService);
  private readonly passwordRules = inject(PasswordRulesMessage);
  private readonly confirmPasswordField =
    viewChild.required<PasswordFieldComponent>('confirmPasswordField');

  override ngOnInit(): void {
    super.ngOnInit();
    const { acceptTermsAndConditions, acceptPrivacyPolicy } = this.routesSequenceService.context;
    this.hasAcceptedTerms.set(acceptTermsAndConditions === true);
    this.hasAcceptedPrivacy.set(acceptPrivacyPolicy === true);
    this.optInApproval.set(registrationForms.stringWithKey('optInApproval') !== undefined);
  }

  override ngOnDestroy(): void {
    if (this.optInApproval()) registrationForms.storeStringWithKey('optInApproval', 'checked');
    else registrationForms.clearValueWithKey('optInApproval');
    super.ngOnDestroy();
  }

  get isFormValid(): boolean {
    return (
      this.areInputsValid &&
      this.confirmPasswordFormControl.valid &&
      this.hasAcceptedTerms() &&
      this.hasAcceptedPrivacy()
    );
  }

  protected checkEmailFormat(): void {
    const { value, invalid } = this.emailFormControl;
    if (value && invalid) this.showAlert('REGISTRATION_ERROR_EMAIL_NOT_CORRECT');
  }

  protected checkPasswordFormat(): void {
    this.passwordRules.check(this.passwordFormControl, this.errorMessage());
  }

  protected updatePasswordErrorMessage(): void {
    this.passwordRules.update(this.passwordFormControl, this.errorMessage());
  }

  /** While both break the rules there is more to say than that they differ. */
  protected checkPasswordConfirmationFormat(): boolean {
    const [password, confirmation] = [this.passwordFormControl, this.confirmPasswordFormControl];
    if (password.invalid && confirmation.invalid) return true;
    if (password.valid && confirmation.valid && password.value === confirmation.value) return true;

    this.showAlert('REGISTRATION_PASSWORDS_DO_NOT_MATCH');
    return false;
  }

  protected enablePasswordConfirmationField(): void {
    this.confirmPasswordField().focus();
  }

  protected toggleHasAcceptedTerms(): void {
    this.hasAcceptedTerms.update((isAccepted) => !isAccepted);
    this.routesSequenceService.addToContext({ acceptTermsAndConditions: this.hasAcceptedTerms() });
  }

  protected toggleHasAcceptedPrivacy(): void {
    this.hasAcceptedPrivacy.update((isAccepted) => !isAccepted);
    this.routesSequenceService.addToContext({ acceptPrivacyPolicy: this.hasAcceptedPrivacy() });
  }

  protected toggleOptInApproval(): void {
    this.optInApproval.update((isApproved) => !isApproved);
  }

  async continueRegistrationFlow(): Promise<void> {
    // The checks of the field that is left speak first.
    this.emailField().blur();
    this.passwordField().blur();
    this.confirmPasswordField().blur();
    if (!this.steps.isRegistering() || !this.isFormValid || this.showActivityOverlay()) return;
    if (!this.checkPasswordConfirmationFormat()) return;

    const email = this.emailFormControl.value.trim();
    const password = this.passwordFormControl.value;
    if (password.toLowerCase().includes(email.toLowerCase())) {
      const title = 'REGISTRATION_ERROR_PASSWORD_FORMAT';
      return this.errorMessage().showAlertMessage(title, `${title}_EMAIL_PRESENT`);
    }
    if (!(await this.isEmailFree(email))) return;

    this.steps.completeStep({ email, password, optInApproval: this.optInApproval() });
    this.analyticsService.logSignUpCompletedCredentialsStep();
  }

  /** Says why when the address can't be used, or when nobody knows. */
  private async isEmailFree(email: string): Promise<boolean> {
    this.showActivityOverlay.set(true);
    try {
      const isFree = await this.halvernService.isEmailFree(email);
      if (!isFree) this.showAlert('REGISTRATION_ERROR_EMAIL_NOT_FREE');
      return isFree;
    } catch (error) {
      const failure = readFailure(error);
      if (isConnectionFailure(failure)) this.showAlert('REQUEST_CONNECTION_ERROR');
      else if (failure.code === emailNotFree) this.showAlert('REGISTRATION_ERROR_EMAIL_NOT_FREE');
      else this.showAlert('REGISTRATION_ERROR_UNCAUGHT');
      return false;
    } finally {
      this.showActivityOverlay.set(false);
    }
  }
}

/*
 * Changes the password after checking the three fields on the client. While the user types or
 * leaves a field, the rules and the match are checked and reported through the one error message
 * of the screen. Saving goes through stricter steps in a fixed order: all fields valid, both new
 * entries equal, new password different from the old one. Only then is the server called, under
 * the overlay of the base class. Success empties the fields; a failure leaves them filled for
 * another try.
 */
import { ChangeDetectionStrategy, Component, inject, viewChildren } from '@angular/core';
import { FormControl, ValidatorFn, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { passwordValidators } from '../../core/password-rules';
import { HalvernService } from '../../data/halvern.service';
import { readFailure } from '../authentication/shared/failure';
import { PasswordFieldComponent } from '../authentication/shared/password-field.component';
import { PasswordRulesMessage } from '../authentication/shared/password-rules-message';
import { ErrorMessageComponent } from '../shared/error-message.component';
import { AccountFormComponent } from './account-form.component';
import { AccountFormPage } from './account-form-page';
import { passwordAlertDescription } from './save-failures';

/**
 * With nonNullable, reset() goes back to the initial text instead of null, which the clearing
 * after a successful save relies on.
 */
const newPasswordControl = (validators: ValidatorFn | ValidatorFn[]) =>
  new FormControl('', { nonNullable: true, validators });

/** Replaces the password. The user stays signed in, and on the screen. */
@Component({
  selector: 'qrv-password',
  imports: [AccountFormComponent, ErrorMessageComponent, PasswordFieldComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-account-form
      [title]="'CHANGE_PASSWORD' | translate"
      [isBusy]="showActivityOverlay()"
      [backButtonPath]="backButtonPath"
      [backButtonQueryParams]="backButtonQueryParams"
      [canSave]="areInputsValid"
      (save)="doSavePassword()"
    >
      <qrv-error-message />
      <qrv-password-field
        labelAbove
        autocomplete="current-password"
        [control]="passwordOldFormControl"
        [label]="'PASSWORD_OLD' | translate"
        (entered)="newField.focus()"
      />
      <qrv-password-field
        #newField
        labelAbove
        autocomplete="new-password"
        [control]="passwordNewFormControl"
        [label]="'PASSWORD_NEW' | translate"
        (input)="updatePasswordErrorMessage()"
        (left)="checkPasswordFormat()"
        (entered)="repeatField.focus()"
      />
      <qrv-password-field
        #repeatField
        labelAbove
        autocomplete="new-password"
        [control]="passwordRepeatFormControl"
        [label]="'PASSWORD_NEW_REPEAT' | translate"
        (left)="checkPasswordMatch()"
        (entered)="doSavePassword()"
      />
    </qrv-account-form>
  `,
})
export class PasswordComponent extends AccountFormPage {
  readonly passwordOldFormControl = newPasswordControl(Validators.required);
  readonly passwordNewFormControl = newPasswordControl(passwordValidators);
  readonly passwordRepeatFormControl = newPasswordControl(passwordValidators);

  private readonly halvernService = inject(HalvernService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly passwordRules = inject(PasswordRulesMessage);
  private readonly fields = viewChildren(PasswordFieldComponent);

  /**
   * The order matters: doSavePassword takes the first two values by position as the old and the
   * new password.
   */
  private get controls() {
    return [
      this.passwordOldFormControl,
      this.passwordNewFormControl,
      this.passwordRepeatFormControl,
    ];
  }

  get areInputsValid(): boolean {
    return this.controls.every(({ valid }) => valid);
  }

  protected checkPasswordFormat(): void {
    this.passwordRules.check(this.passwordNewFormControl, this.errorMessage());
  }

  protected updatePasswordErrorMessage(): void {
    this.passwordRules.update(this.passwordNewFormControl, this.errorMessage());
  }

  /**
   * Leaving the repeated field uses the default title, saving passes its own. The alert is shown
   * here, so a caller only needs the result to decide whether to go on.
   */
  protected checkPasswordMatch(title = 'REGISTRATION_PASSWORDS_DO_NOT_MATCH'): boolean {
    const isSame = this.passwordNewFormControl.value === this.passwordRepeatFormControl.value;
    if (!isSame) this.showAlert('DETAILS_ERROR_INPUTS_PASSWORD_MISMATCH_DESCRIPTION', title);
    return isSame;
  }

  /**
   * Also reached by the enter key in the last field, whatever canSave says about the buttons, so
   * everything is checked again here.
   */
  async doSavePassword(): Promise<void> {
    // The check of the field that is left speaks first.
    this.fields().forEach((field) => field.blur());
    if (!this.areInputsValid) return this.showAlert('DETAILS_ERROR_INPUTS_DESCRIPTION');
    if (!this.checkPasswordMatch('DETAILS_ERROR_INPUTS')) return;

    const [oldPassword, newPassword] = this.controls.map(({ value }) => value);
    // Compared only after the new entries are known to match. An unchanged password is turned down
    // here and no request is sent.
    if (oldPassword === newPassword) {
      return this.showAlert('DETAILS_ERROR_INPUTS_PASSWORD_UNCHANGED_DESCRIPTION');
    }
    await this.updateUserPassword(oldPassword, newPassword);
  }

  private async updateUserPassword(oldPassword: string, newPassword: string): Promise<void> {
    try {
      // The try block holds the server call alone, so nothing that goes wrong after a successful
      // change is shown as a failed one.
      await this.awaitAnswer(this.halvernService.updateUserPassword(oldPassword, newPassword));
    } catch (error) {
      return this.showAlert(passwordAlertDescription(readFailure(error)));
    }
    // Takes the passwords off the screen, since the user stays on it. The old password is then
    // missing again, so areInputsValid is false and a second save needs new entries.
    this.controls.forEach((control) => control.reset());
    this.reportSaved();
    this.analyticsService.logPasswordUpdate();
  }
}

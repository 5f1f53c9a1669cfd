import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { HalvernService } from '../../data/halvern.service';
import { UserSessionService } from '../../data/user-session.service';
import { EntranceScreenComponent } from '../authentication/shared/entrance-screen.component';
import { ErrorMessageComponent } from '../shared/error-message.component';

/** Holds users until they have followed the link in our email; only its address leads here. */
@Component({
  selector: 'qrv-validate-email',
  imports: [EntranceScreenComponent, ErrorMessageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-entrance-screen [title]="'EMAIL_VALIDATION' | translate" [isBusy]="showActivityOverlay()">
      <p class="yard-soft">{{ 'EMAIL_VALIDATION_DESCRIPTION' | translate }}</p>
      <div class="yard-form">
        <qrv-error-message />
        <button type="button" class="yard-button" (click)="doValidationEmailCheck()">
          {{ 'EMAIL_VALIDATION_BUTTON' | translate }}
        </button>
        <button type="button" class="yard-button yard-button--link" (click)="doSendEmailAgain()">
          {{ 'EMAIL_VALIDATION_RESEND' | translate }}
        </button>
        <button
          type="button"
          class="yard-button yard-button--second"
          (click)="doCloseUserSession()"
        >
          {{ 'LOG_OUT' | translate }}
        </button>
      </div>
    </qrv-entrance-screen>
  `,
})
export class ValidateEmailComponent {
  readonly showActivityOverlay = signal(false);
  readonly errorMessage = viewChild.required(ErrorMessageComponent);

  private readonly router = inject(Router);
  private readonly halvernService = inject(HalvernService);
  private readonly userSessionService = inject(UserSessionService);

  constructor() {
    void this.doInitialValidationEmailCheck();
  }

  async doInitialValidationEmailCheck(): Promise<void> {
    this.showActivityOverlay.set(true);
    const { sessionIsOpen } = await this.userSessionService.isSessionOpen();
    if (sessionIsOpen) await this.leaveOnceValidated();
    this.showActivityOverlay.set(false);
  }

  async doValidationEmailCheck(): Promise<void> {
    this.showActivityOverlay.set(true);
    const isValidated = await this.leaveOnceValidated();
    this.showActivityOverlay.set(false);
    if (isValidated === false)
      this.showAlert('EMAIL_VALIDATION_ERROR', 'EMAIL_VALIDATION_ERROR_TEXT');
  }

  /** The server has no operation for this yet, so nothing may claim that an email is on its way. */
  protected doSendEmailAgain(): void {}

  protected doCloseUserSession(): void {
    void this.userSessionService.closeSession();
  }

  /** Answers nothing when the server gave no answer; the user has been told so. */
  private async leaveOnceValidated(): Promise<boolean | undefined> {
    try {
      const isValidated = await this.halvernService.isValidatedEmail();
      if (isValidated) {
        this.userSessionService.setValidatedEmail();
        await this.router.navigate(['/']);
      }
      return isValidated;
    } catch {
      const title = 'REGISTRATION_ERROR_UNCAUGHT';
      this.showAlert(title, `${title}_DESCRIPTION`);
      return undefined;
    }
  }

  private showAlert(title: string, description: string): void {
    this.errorMessage().showAlertMessage(title, description);
  }
}

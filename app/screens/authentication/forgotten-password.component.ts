import {
  ChangeDetectionStrategy,
  Component,
  OnInit,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../core/analytics.service';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { ErrorMessageComponent } from '../shared/error-message.component';
import { NavigationBarComponent, NavigationBarStyle } from '../shared/navigation-bar.component';
import { EmailFieldComponent, newEmailControl } from './shared/email-field.component';
import { EntranceScreenComponent } from './shared/entrance-screen.component';
import { ShopifyFrontstoreService } from './shopify-frontstore.service';

/** Asks the shop for an email by which the user sets a new password. */
@Component({
  selector: 'qrv-forgotten-password',
  imports: [
    EmailFieldComponent,
    EntranceScreenComponent,
    ErrorMessageComponent,
    NavigationBarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-entrance-screen [title]="'FORGOTTEN_PASSWORD' | translate">
      <qrv-navigation-bar
        bar
        [style]="barStyle"
        [destinationLink]="[backButtonPath]"
        [queryParams]="backButtonQueryParams"
      />
      <p
        class="yard-soft"
        aria-live="polite"
        [textContent]="
          (emailSent() ? 'FORGOTTEN_PASSWORD_SENT' : 'FORGOTTEN_PASSWORD_DESCRIPTION') | translate
        "
      ></p>
      @if (!emailSent()) {
        <form class="yard-form">
          <qrv-error-message />
          <qrv-email-field [control]="emailFormControl" autocomplete="email" />
          <button
            type="button"
            class="yard-button"
            [disabled]="!areInputsValid || isAsking()"
            (click)="doResetPassword()"
          >
            {{ 'FORGOTTEN_PASSWORD_RESET_PASSWORD' | translate }}
          </button>
        </form>
      }
    </qrv-entrance-screen>
  `,
})
export class ForgottenPasswordComponent extends BackNavigationPage implements OnInit {
  readonly emailFormControl = newEmailControl();
  readonly emailSent = signal(false);
  protected readonly isAsking = signal(false);
  protected readonly barStyle = NavigationBarStyle.dark;

  private readonly analyticsService = inject(AnalyticsService);
  private readonly shopifyFrontstoreService = inject(ShopifyFrontstoreService);
  private readonly emailField = viewChild(EmailFieldComponent);
  private readonly errorMessage = viewChild(ErrorMessageComponent);

  override ngOnInit(): void {
    super.ngOnInit();
    this.backButtonPath = '/authenticate';
  }

  get areInputsValid(): boolean {
    return this.emailFormControl.valid;
  }

  /** What the user reads afterwards must not tell whether the shop knows the address. */
  async doResetPassword(): Promise<void> {
    this.emailField()?.blur();
    if (!this.areInputsValid) return;

    this.isAsking.set(true);
    try {
      const email = this.emailFormControl.value.trim();
      const { error } = await this.shopifyFrontstoreService.resetPassword(email);
      if (Array.isArray(error)) return this.showAlert('REGISTRATION_ERROR_UNCAUGHT');

      this.emailSent.set(true);
      this.analyticsService.logSuccessfulPasswordReset();
    } catch {
      this.showAlert('REQUEST_CONNECTION_ERROR');
    } finally {
      this.isAsking.set(false);
    }
  }

  private showAlert(title: string): void {
    this.errorMessage()?.showAlertMessage(title, `${title}_DESCRIPTION`);
  }
}

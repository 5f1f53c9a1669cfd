import { Directive, signal, viewChild } from '@angular/core';
import { BackNavigationPage } from '../shared/back-navigation-page';
import { ErrorMessageComponent } from '../shared/error-message.component';

/** Base of the screens on which users change something about themselves. */
@Directive()
export abstract class AccountFormPage extends BackNavigationPage {
  readonly showActivityOverlay = signal(false);
  readonly errorMessage = viewChild.required(ErrorMessageComponent);

  /** Covers the screen until the server has answered. */
  protected async awaitAnswer<T>(answer: Promise<T>): Promise<T> {
    this.showActivityOverlay.set(true);
    try {
      return await answer;
    } finally {
      this.showActivityOverlay.set(false);
    }
  }

  protected reportSaved(): void {
    this.errorMessage().showInfoMessage('DETAILS_SUCCESS', 'DETAILS_SUCCESS_DESCRIPTION');
  }

  protected showAlert(description: string, title = 'DETAILS_ERROR_INPUTS'): void {
    this.errorMessage().showAlertMessage(title, description);
  }
}

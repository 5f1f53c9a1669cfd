import { inject, Injectable } from '@angular/core';
import { MatSnackBar, MatSnackBarRef } from '@angular/material/snack-bar';
import { TranslateService } from '@ngx-translate/core';

/**
 * Tells the user of results that go when the app is closed: the device has no room for them, and the
 * server can't be reached. It stays until it has been read or is no longer true, and lets a running game go on.
 */
@Injectable({ providedIn: 'root' })
export class LossWarning {
  private readonly snackBar = inject(MatSnackBar);
  private readonly translateService = inject(TranslateService);
  private shown?: MatSnackBarRef<unknown>;

  show(): void {
    const translate = (key: string): string => this.translateService.instant(key);
    this.shown = this.snackBar.open(translate('RESULTS_NOT_STORED'), translate('OK_BUTTON_TITLE'), {
      verticalPosition: 'top',
    });
  }

  hide(): void {
    this.shown?.dismiss();
  }
}

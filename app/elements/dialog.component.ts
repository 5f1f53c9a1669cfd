import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TranslateMarkupPipe } from '../core/language/translate-markup.pipe';

/** Texts may be translation keys or finished texts; the body may hold markup. */
export interface DialogData {
  title?: string;
  body: string;
  /** "" leaves the first button out. */
  button: string;
  buttonTwo?: string;
  /** The first button does what can't be undone: the keyboard starts at the second one. */
  isFinal?: boolean;
}

/** Message or question. Closes with 1 or 2 for the button pressed, with nothing in any other way. */
@Component({
  selector: 'qrv-dialog',
  imports: [TranslateMarkupPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="popupDiag">
      <div class="contentDiag taskDialog">
        <h2 class="popupTitle" id="dialogTitle">{{ titleText && (titleText | translate) }}</h2>
        <div
          class="popupText"
          id="dialogText"
          [innerHTML]="bodyText && (bodyText | translateMarkup)"
        ></div>
        <div class="popupBtDiv">
          @if (buttonText) {
            <button type="button" class="yard-button priBt" (click)="dialogRef.close(1)">
              {{ buttonText | translate }}
            </button>
          }
          @if (buttonTwoText) {
            <button
              type="button"
              class="yard-button yard-button--second priBt"
              [attr.cdkFocusInitial]="isFinal ? '' : null"
              (click)="dialogRef.close(2)"
            >
              {{ buttonTwoText | translate }}
            </button>
          }
        </div>
      </div>
    </div>
  `,
})
export class DialogComponent {
  protected readonly dialogRef = inject<MatDialogRef<DialogComponent, 1 | 2>>(MatDialogRef);
  private readonly data = inject<DialogData>(MAT_DIALOG_DATA);

  readonly titleText = this.data.title ?? '';
  readonly bodyText = this.data.body;
  readonly buttonText = this.data.button;
  readonly buttonTwoText = this.data.buttonTwo ?? '';
  protected readonly isFinal = this.data.isFinal;
}

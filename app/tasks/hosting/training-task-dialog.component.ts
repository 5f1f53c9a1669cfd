import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';

export interface TrainingTaskDialogData {
  title: string;
  /** May hold markup. */
  body: string;
  buttonTitles: readonly string[];
}

/** Shown while a game pauses. Closes with the index of the button, with nothing in any other way. */
@Component({
  selector: 'qrv-training-task-dialog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="popupDiag">
      <div class="contentDiag trainingTaskDialog">
        <h2 class="popupTitle" id="dialogTitle">{{ data.title }}</h2>
        <div class="popupText" id="dialogText" [innerHTML]="data.body"></div>
        <div class="popupBtDiv popupBtDivColum">
          @for (title of data.buttonTitles; track $index) {
            <button
              type="button"
              class="yard-button priBt"
              [class.yard-button--second]="!$first"
              (click)="buttonClicked($index)"
            >
              {{ title }}
            </button>
          }
        </div>
      </div>
    </div>
  `,
})
export class TrainingTaskDialogComponent {
  protected readonly data = inject<TrainingTaskDialogData>(MAT_DIALOG_DATA);
  private readonly dialogRef =
    inject<MatDialogRef<TrainingTaskDialogComponent, number>>(MatDialogRef);

  buttonClicked(index: number): void {
    this.dialogRef.close(index);
  }
}

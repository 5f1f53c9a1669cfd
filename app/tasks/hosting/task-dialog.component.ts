import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';

/** Finished texts: the task, or the screen around it, has translated them. */
export interface TaskDialogData {
  title: string;
  /** May hold markup. */
  body: string;
  buttonTitle: string;
}

/** A message of a running task. */
@Component({
  selector: 'qrv-task-dialog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="popupDiag">
      <div class="contentDiag taskDialog">
        <h2 class="popupTitle" id="dialogTitle">{{ data.title }}</h2>
        <div class="popupText" id="dialogText" [innerHTML]="data.body"></div>
        <div class="popupBtDiv">
          <button type="button" class="yard-button priBt" (click)="dismiss()">
            {{ data.buttonTitle }}
          </button>
        </div>
      </div>
    </div>
  `,
  styles: '.popupText { white-space: pre-line; }',
})
export class TaskDialogComponent {
  protected readonly data = inject<TaskDialogData>(MAT_DIALOG_DATA);
  private readonly dialogRef = inject(MatDialogRef);

  dismiss(): void {
    this.dialogRef.close();
  }
}

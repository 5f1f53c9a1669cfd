import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TaskDialogComponent } from './task-dialog.component';

/** Says how a game went: flowers have grown on its upper edge. */
@Component({
  selector: 'qrv-training-task-end-dialog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="popupDiag">
      <div class="contentDiag taskDialog">
        <img src="assets/images/flowers.svg" alt="" />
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
  styles: `
    .contentDiag {
      position: relative;
      margin-top: 92px;
    }
    img {
      position: absolute;
      bottom: 100%;
      left: calc(50% - 95px);
      width: 190px;
      height: 92px;
    }
  `,
})
export class TrainingTaskEndDialogComponent extends TaskDialogComponent {}

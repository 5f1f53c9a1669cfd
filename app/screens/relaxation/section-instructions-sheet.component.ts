import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_BOTTOM_SHEET_DATA, MatBottomSheetRef } from '@angular/material/bottom-sheet';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../elements/icon.component';
import { SpaSectionKey } from './spa-catalogue';

/** How to practise a section, in four steps. */
@Component({
  selector: 'qrv-section-instructions-sheet',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <header class="yard-header">
      <h2 class="yard-title">{{ 'HOW_TO_PRACTICE_TITLE' | translate }}</h2>
      <button
        type="button"
        class="yard-round"
        [attr.aria-label]="'Close' | translate"
        (click)="sheet.dismiss()"
      >
        <qrv-icon name="x" />
      </button>
    </header>
    <ol>
      @for (step of [1, 2, 3, 4]; track step) {
        <li>
          <h3 class="yard-card-title">{{ 'HOW_TO_STEP_' + step | translate }}</h3>
          <p>{{ 'SPA_HOW_TO_ITEM_' + step + '_' + sectionKey | translate }}</p>
        </li>
      }
    </ol>
  `,
  styles: `
    ol {
      display: grid;
      gap: var(--yard-5);
      max-width: 56ch;
      list-style: none;
      counter-reset: step;
    }
    li {
      display: grid;
      grid-template-columns: 32px 1fr;
      column-gap: var(--yard-4);
      counter-increment: step;
    }
    li::before {
      content: counter(step) / '';
      grid-row: span 2;
      width: 32px;
      height: 32px;
      border-radius: 50%;
      background: var(--yard-teal-tint);
      color: var(--yard-teal-deep);
      font: 700 1.0625rem/32px var(--yard-text);
      text-align: center;
    }
  `,
})
export class SectionInstructionsSheetComponent {
  protected readonly sectionKey = inject<SpaSectionKey>(MAT_BOTTOM_SHEET_DATA);
  protected readonly sheet = inject(MatBottomSheetRef);
}

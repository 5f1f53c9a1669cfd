/*
 * Wraps the content placed inside in a modal dialog: the focus moves in as it appears, Tab stays
 * within, and the focus goes back when the dialog is removed.
 */
import { CdkTrapFocus } from '@angular/cdk/a11y';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** Covers the whole app until whoever shows it takes it away. */
@Component({
  selector: 'qrv-window-overlay',
  imports: [CdkTrapFocus],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      class="yard-overlay popupDiag"
      role="dialog"
      aria-modal="true"
      [attr.aria-label]="label()"
      cdkTrapFocus
      cdkTrapFocusAutoCapture
    >
      <div class="contentDiag"><ng-content /></div>
    </div>
  `,
})
export class WindowOverlayComponent {
  /**
   * Names the dialog to screen readers; it is shown nowhere.
   */
  readonly label = input.required<string>();
}

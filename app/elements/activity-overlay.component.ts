import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Covers its container while something is awaited: the sun rises behind the two leaves. */
@Component({
  selector: 'qrv-activity-overlay',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div role="progressbar" [attr.aria-label]="'Loading' | translate">
      <svg viewBox="0 0 100 100" aria-hidden="true">
        <circle cx="50" cy="24" r="14" />
        <path class="left" d="M47 92C18 90 6 70 8 38C32 38 48 56 47 92Z" />
        <path class="right" d="M53 92C82 90 94 70 92 38C68 38 52 56 53 92Z" />
      </svg>
    </div>
  `,
  styleUrl: './activity-overlay.component.css',
  host: { '[class.opaque]': 'isOpaque()' },
})
export class ActivityOverlayComponent {
  readonly isOpaque = input(false);
}

/*
 * Shows one value with its translated title and description. On narrow screens they stack,
 * centred; from 600px on the figure has a column of its own and the text starts beside it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A large figure with what it means beside it. */
@Component({
  selector: 'qrv-score-figure',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <strong class="yard-figure">{{ value() }}</strong>
    <div>
      <h2 class="yard-card-title">{{ title() | translate }}</h2>
      <p class="yard-small yard-soft">{{ description() | translate }}</p>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      text-align: center;
    }
    @media (min-width: 600px) {
      :host {
        grid-template-columns: minmax(min(8.875rem, 45%), auto) 1fr;
        align-items: center;
        gap: var(--yard-5);
      }
      div {
        text-align: start;
      }
    }
    p {
      margin-top: 3px;
    }
  `,
})
export class ScoreFigureComponent {
  /**
   * Text and not a number, so that an empty string can stand for a figure that isn't known yet.
   */
  readonly value = input.required<string>();
  /** Translation keys. */
  readonly title = input.required<string>();
  /**
   * Goes through the translate pipe as well, so callers pass a key and no finished text.
   */
  readonly description = input.required<string>();
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One question on a card. What stands in the slot "picture" stands on its upper edge. */
@Component({
  selector: 'qrv-question-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-screen">
      <div class="yard-board">
        <ng-content select="[picture]" />
        <div class="yard-card yard-unread">
          <h1 class="yard-title">{{ question() }}</h1>
          <ng-content />
        </div>
      </div>
    </div>
  `,
  styles: `
    .yard-board {
      display: grid;
      /* Otherwise a low screen cuts the card's last button off rather than scroll to it. */
      grid-auto-rows: max-content;
      align-content: safe center;
      justify-items: center;
    }
    .yard-card {
      display: grid;
      gap: var(--yard-3);
      max-width: 440px;
      padding: var(--yard-8) var(--yard-6);
      text-align: center;
    }
    h1 {
      margin-bottom: var(--yard-3);
    }
  `,
})
export class QuestionPageComponent {
  /** Finished text. */
  readonly question = input.required<string>();
}

import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ActivityOverlayComponent } from '../../../elements/activity-overlay.component';
import { WordMarkComponent } from '../../shared/word-mark.component';
import { ScrollGuardDirective } from './scroll-guard.directive';

/**
 * Dark screen with one form: a bar in the slot "bar", then the title and what else is placed inside.
 * The garden fills what the form leaves free; on a desktop it stands beside it.
 */
@Component({
  selector: 'qrv-entrance-screen',
  imports: [ActivityOverlayComponent, ScrollGuardDirective, WordMarkComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (isBusy()) {
      <qrv-activity-overlay />
    }
    <div class="on-teal screen" [class.blurLayer]="isBusy()" [inert]="isBusy()">
      <div class="garden"><qrv-word-mark /></div>
      <div class="yard-screen">
        <ng-content select="[bar]" />
        <div class="board" qrvScrollGuard>
          <div class="content yard-unread">
            <h1 class="yard-display">{{ title() }}</h1>
            <ng-content />
          </div>
          <div class="hills"></div>
        </div>
      </div>
    </div>
  `,
  styleUrl: './entrance-screen.component.css',
})
export class EntranceScreenComponent {
  /** Finished text. */
  readonly title = input.required<string>();
  readonly isBusy = input(false);
}

import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { Params } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ScrollGuardDirective } from '../authentication/shared/scroll-guard.directive';
import { ActivityOverlayComponent } from '../../elements/activity-overlay.component';
import { NavigationBarComponent } from '../shared/navigation-bar.component';

/** Screen around the fields placed inside it: the way back, the title, and buttons that save. */
@Component({
  selector: 'qrv-account-form',
  imports: [ActivityOverlayComponent, NavigationBarComponent, ScrollGuardDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './account-form.component.html',
  styleUrl: './first-action.css',
  styles: `
    /* Room for a message, which lies over the title. */
    h1 {
      margin-bottom: var(--yard-6);
    }
  `,
})
export class AccountFormComponent {
  /** Finished text. */
  readonly title = input.required<string>();
  readonly isBusy = input(false);
  readonly backButtonPath = input<string>();
  readonly backButtonQueryParams = input<Params>();
  readonly hasSaveButtons = input(true);
  readonly canSave = input(false);
  /** Names of fields without which nothing can be saved, as a finished text. */
  readonly missingFields = input('');
  readonly save = output<void>();
}

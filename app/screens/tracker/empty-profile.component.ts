import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AssessmentType } from '../../core/model/programmes';
import { backNavigation } from '../shared/back-navigation-page';

/** Invites users without scores to the personal assessment. */
@Component({
  selector: 'qrv-empty-profile',
  imports: [RouterLink, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-empty">
      <img src="assets/images/flower-reasoning.svg" alt="" />
      <p>{{ 'EMPTY_PROFILE_PARAGRAPH' | translate }}</p>
      <a
        class="yard-button"
        [routerLink]="['/assessment', assessmentType.key]"
        [queryParams]="wayBack"
        >{{ 'START_PERSONAL_ASSESSMENT' | translate }}</a
      >
    </div>
  `,
})
export class EmptyProfileComponent {
  protected readonly assessmentType = AssessmentType.initial;
  protected readonly wayBack = backNavigation('user-profile');
}

import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../../core/analytics.service';
import { EntranceScreenComponent } from '../shared/entrance-screen.component';
import { Gender, genders } from '../shared/genders';
import { RegistrationLegalFooterComponent } from './registration-legal-footer.component';
import { RegistrationStepsService } from './registration-steps.service';
import { SequenceBarComponent } from './sequence-bar.component';

/** One tap answers and moves on. Also a step for users whose account lacks the answer. */
@Component({
  selector: 'qrv-registration-gender',
  imports: [
    EntranceScreenComponent,
    RegistrationLegalFooterComponent,
    SequenceBarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-entrance-screen [title]="'GENDER' | translate">
      <qrv-sequence-bar bar [isPartOfSequence]="!updatingUserData" />
      <p class="yard-soft">{{ 'CREATE_ACCOUNT_GENDER_DESCRIPTION' | translate }}</p>
      <div class="choices">
        @for (choice of choices; track choice.gender) {
          <div>
            <img [src]="'assets/images/flower-' + choice.flower + '.svg'" alt="" />
            <button type="button" class="yard-button" (click)="choose(choice.gender)">
              {{ genders.values[choice.gender].t | translate }}
            </button>
          </div>
        }
      </div>
      <button
        type="button"
        class="yard-button yard-button--second"
        (click)="choose(Gender.unknown)"
      >
        {{ genders.values[Gender.unknown].t | translate }}
      </button>
      @if (!updatingUserData) {
        <qrv-registration-legal-footer />
      }
    </qrv-entrance-screen>
  `,
  styles: `
    .choices {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--yard-4);
      margin-block: var(--yard-4) var(--yard-2);
    }
    .choices > div {
      display: grid;
      gap: var(--yard-4);
    }
    img {
      width: 100%;
      /* On a phone that lies the answers are in sight, too. */
      max-width: min(132px, 20dvh);
      margin-inline: auto;
    }
  `,
})
export class RegistrationGenderComponent {
  protected readonly Gender = Gender;
  protected readonly genders = genders;
  /** Neither flower means anything: they keep the two answers equal. */
  protected readonly choices = [
    { gender: Gender.female, flower: 'reasoning' },
    { gender: Gender.male, flower: 'motor' },
  ];
  readonly updatingUserData =
    inject(ActivatedRoute).snapshot.queryParams['updatingUserData'] === 'true';

  private readonly analyticsService = inject(AnalyticsService);
  private readonly steps = inject(RegistrationStepsService);

  continueRegistrationFlowWithGender(gender: Gender): void {
    if (!this.steps.isRegistering()) return;

    this.steps.completeStep({ gender: genders.values[gender].v });
    this.analyticsService.logSignUpCompletedGenderStep();
  }

  protected choose(gender: Gender): void {
    this.continueRegistrationFlowWithGender(gender);
    this.analyticsService.logClickWithName('signUpGender');
  }
}

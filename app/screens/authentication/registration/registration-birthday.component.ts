import {
  ChangeDetectionStrategy,
  Component,
  OnDestroy,
  OnInit,
  computed,
  inject,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../../core/analytics.service';
import { ageOn, toLocalDay } from '../../../core/dates';
import { ErrorMessageComponent } from '../../shared/error-message.component';
import { BirthdayFieldComponent } from '../shared/birthday-field.component';
import { EntranceScreenComponent } from '../shared/entrance-screen.component';
import { registrationForms } from './registration-forms';
import { RegistrationLegalFooterComponent } from './registration-legal-footer.component';
import { RegistrationStepsService } from './registration-steps.service';
import { SequenceBarComponent } from './sequence-bar.component';

/** Also a step for users whose account lacks a birthday; `updatingUserData` tells so in the address. */
@Component({
  selector: 'qrv-registration-birthday',
  imports: [
    BirthdayFieldComponent,
    EntranceScreenComponent,
    ErrorMessageComponent,
    RegistrationLegalFooterComponent,
    SequenceBarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-entrance-screen [title]="(updatingUserData ? 'UPDATE_ACCOUNT' : 'BIRTHDAY') | translate">
      <qrv-sequence-bar bar [isPartOfSequence]="!updatingUserData" />
      <p class="yard-soft">{{ 'CREATE_ACCOUNT_BIRTHDAY_DESCRIPTION' | translate }}</p>
      <p class="age" aria-live="polite">
        <span class="yard-title">{{ 'AGE_TITLE' | translate }}</span>
        <span translate="no" class="yard-figure">{{ age() }}</span>
      </p>
      <form class="yard-form">
        <qrv-error-message #banner />
        <qrv-birthday-field
          [control]="birthdayFormControl"
          [label]="'DATE_OF_BIRTH_PLACEHOLDER' | translate"
          [banner]="banner"
        />
        <button
          type="button"
          class="yard-button"
          [disabled]="!areInputsValid"
          (click)="continueRegistrationFlow(); analyticsService.logClickWithName('signUpBirthday')"
        >
          {{ 'CONTINUE' | translate }}
        </button>
      </form>
      @if (!updatingUserData) {
        <qrv-registration-legal-footer />
      }
    </qrv-entrance-screen>
  `,
  styles: `
    .age {
      display: flex;
      align-items: last baseline;
      gap: var(--yard-4);
      min-height: 4rem;
    }
    .yard-figure {
      font-size: 3.5rem;
      line-height: 4rem;
      color: var(--yard-coral-light);
    }
  `,
})
export class RegistrationBirthdayComponent implements OnInit, OnDestroy {
  readonly birthdayFormControl = new FormControl<Date | null>(null, Validators.required);
  readonly updatingUserData =
    inject(ActivatedRoute).snapshot.queryParams['updatingUserData'] === 'true';

  protected readonly analyticsService = inject(AnalyticsService);
  private readonly birthday = toSignal(this.birthdayFormControl.valueChanges);
  readonly age = computed(() => {
    const birthday = this.birthday();
    return birthday ? ageOn(new Date(), birthday) : undefined;
  });

  private readonly steps = inject(RegistrationStepsService);
  private readonly birthdayField = viewChild.required(BirthdayFieldComponent);

  ngOnInit(): void {
    this.birthdayFormControl.setValue(registrationForms.birthdayWithKey('birthday') ?? null);
  }

  ngOnDestroy(): void {
    const { value } = this.birthdayFormControl;
    if (value) registrationForms.storeBirthdayWithKey('birthday', value);
    else registrationForms.clearValueWithKey('birthday');
  }

  get areInputsValid(): boolean {
    return this.birthdayFormControl.valid;
  }

  continueRegistrationFlow(): void {
    if (!this.steps.isRegistering()) return;
    const { value } = this.birthdayFormControl;
    if (!value || !this.birthdayField().checkIsValid()) return;

    this.steps.completeStep({ birthday: toLocalDay(value) });
    this.analyticsService.logSignUpCompletedBirthdayStep();
  }
}

import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  OnDestroy,
  OnInit,
  inject,
  viewChild,
} from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsService } from '../../../core/analytics.service';
import { EntranceScreenComponent } from '../shared/entrance-screen.component';
import { PreValidationInputNameAcceptedCharacters } from '../shared/name-filter.directive';
import { registrationForms } from './registration-forms';
import { RegistrationLegalFooterComponent } from './registration-legal-footer.component';
import { RegistrationStepsService } from './registration-steps.service';
import { SequenceBarComponent } from './sequence-bar.component';

const newNameControl = () =>
  new FormControl('', { nonNullable: true, validators: Validators.required });

@Component({
  selector: 'qrv-registration-name',
  imports: [
    EntranceScreenComponent,
    PreValidationInputNameAcceptedCharacters,
    ReactiveFormsModule,
    RegistrationLegalFooterComponent,
    SequenceBarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <qrv-entrance-screen [title]="'CREATE_ACCOUNT' | translate">
      <qrv-sequence-bar bar />
      <p class="yard-soft">{{ 'CREATE_ACCOUNT_NAME_DESCRIPTION' | translate }}</p>
      <form class="yard-form">
        <div class="yard-field">
          <input
            #firstNameField
            PreValidationInputNameAcceptedCharacters
            autocomplete="given-name"
            autocapitalize="words"
            [placeholder]="'FIRST_NAME' | translate"
            [attr.aria-label]="'FIRST_NAME' | translate"
            [formControl]="firstNameFormControl"
            (keyup.enter)="enableLastNameField()"
          />
        </div>
        <div class="yard-field">
          <input
            #lastNameField
            PreValidationInputNameAcceptedCharacters
            autocomplete="family-name"
            autocapitalize="words"
            [placeholder]="'LAST_NAME' | translate"
            [attr.aria-label]="'LAST_NAME' | translate"
            [formControl]="lastNameFormControl"
            (keyup.enter)="continueRegistrationFlow()"
          />
        </div>
        <button
          type="button"
          class="yard-button"
          [disabled]="!areInputsValid"
          (click)="continueRegistrationFlow(); analyticsService.logClickWithName('signUpName')"
        >
          {{ 'CONTINUE' | translate }}
        </button>
      </form>
      <qrv-registration-legal-footer />
    </qrv-entrance-screen>
  `,
})
export class RegistrationNameComponent implements OnInit, OnDestroy {
  readonly firstNameFormControl = newNameControl();
  readonly lastNameFormControl = newNameControl();

  protected readonly analyticsService = inject(AnalyticsService);
  private readonly steps = inject(RegistrationStepsService);
  private readonly firstNameField =
    viewChild.required<ElementRef<HTMLInputElement>>('firstNameField');
  private readonly lastNameField =
    viewChild.required<ElementRef<HTMLInputElement>>('lastNameField');

  /** The first key is spelt so wherever these forms are kept. */
  private readonly storedControls = {
    fistName: this.firstNameFormControl,
    lastName: this.lastNameFormControl,
  };

  ngOnInit(): void {
    for (const [key, control] of Object.entries(this.storedControls)) {
      control.setValue(registrationForms.stringWithKey(key) ?? '');
    }
  }

  ngOnDestroy(): void {
    for (const [key, control] of Object.entries(this.storedControls)) {
      if (control.valid) registrationForms.storeStringWithKey(key, control.value);
      else registrationForms.clearValueWithKey(key);
    }
  }

  get areInputsValid(): boolean {
    return this.firstNameFormControl.valid && this.lastNameFormControl.valid;
  }

  protected enableLastNameField(): void {
    this.lastNameField().nativeElement.focus();
  }

  continueRegistrationFlow(): void {
    this.firstNameField().nativeElement.blur();
    this.lastNameField().nativeElement.blur();
    if (!this.steps.isRegistering() || !this.areInputsValid) return;

    this.steps.completeStep({
      firstName: this.firstNameFormControl.value,
      lastName: this.lastNameFormControl.value,
    });
    this.analyticsService.logSignUpCompletedNameStep();
  }
}

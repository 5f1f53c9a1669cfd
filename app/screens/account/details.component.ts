/*
 * Loads the user's details into five form controls and sends them back as one record. Loading
 * starts with the component: an answer fills the controls, while a failure shows a dialog and then
 * leaves the screen. Saving first checks the birthday field, then all controls, and only then
 * calls the server. Both calls run under the activity overlay of the base class. After a
 * successful save the details also go to session storage and the locale is applied; a failed save
 * changes neither and keeps the user on the screen with an alert.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatDialog } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { AnalyticsService } from '../../core/analytics.service';
import { fromLocalDay, toLocalDay } from '../../core/dates';
import { UserLocaleService } from '../../core/language/user-locale.service';
import { ChangedUserDetails, HalvernService, UserDetails } from '../../data/halvern.service';
import { meansNoConnection } from '../../data/http/error-record';
import { BirthdayFieldComponent } from '../authentication/shared/birthday-field.component';
import { DomainSessionStorage } from '../authentication/shared/domain-session-storage';
import { EmailFieldComponent } from '../authentication/shared/email-field.component';
import { readFailure } from '../authentication/shared/failure';
import { genders } from '../authentication/shared/genders';
import { PreValidationInputNameAcceptedCharacters } from '../authentication/shared/name-filter.directive';
import { SensitiveFieldDirective } from '../authentication/shared/sensitive-field.directive';
import { DialogComponent } from '../../elements/dialog.component';
import { ErrorMessageComponent } from '../shared/error-message.component';
import { openFullScreenDialog } from '../../elements/full-screen-dialog';
import { IconComponent } from '../../elements/icon.component';
import { AccountFormComponent } from './account-form.component';
import { AccountFormPage } from './account-form-page';
import { detailsAlert } from './save-failures';

/**
 * With nonNullable the value is typed as a string, never null, so it can go into the saved record
 * as it is. The required validator makes a control invalid as long as it holds no text.
 */
const newTextControl = () =>
  new FormControl('', { nonNullable: true, validators: Validators.required });

/** The user's personal details, read from the server and changed there. */
@Component({
  selector: 'qrv-details',
  imports: [
    AccountFormComponent,
    BirthdayFieldComponent,
    EmailFieldComponent,
    ErrorMessageComponent,
    IconComponent,
    PreValidationInputNameAcceptedCharacters,
    ReactiveFormsModule,
    SensitiveFieldDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './details.component.html',
  styles: `
    .labelled {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--yard-1);
    }
  `,
})
export class DetailsComponent extends AccountFormPage implements OnInit {
  /** Set by what the user does, and when something is missing from the start. */
  readonly showSaveButton = signal(false);
  readonly firstNameFormControl = newTextControl();
  readonly lastNameFormControl = newTextControl();
  readonly emailFormControl = newTextControl();
  readonly genderFormControl = newTextControl();
  readonly dobFormControl = new FormControl<Date | null>(null, Validators.required);
  protected readonly genders = genders.values;

  private readonly destroyRef = inject(DestroyRef);
  private readonly dialog = inject(MatDialog);
  private readonly router = inject(Router);
  private readonly halvernService = inject(HalvernService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly userLocaleService = inject(UserLocaleService);
  private readonly translateService = inject(TranslateService);
  private readonly savedDetails = new DomainSessionStorage('qrv-details-*');
  private readonly birthdayField = viewChild.required(BirthdayFieldComponent);

  override ngOnInit(): void {
    super.ngOnInit();
    void this.loadDetails();
  }

  /**
   * Validity is derived from the list of names, so the save check and the names shown to the user
   * cannot disagree.
   */
  get areInputsValid(): boolean {
    return this.missingFields === '';
  }

  /** Their names, as the user reads them. */
  protected get missingFields(): string {
    const controls = {
      FIRST_NAME: this.firstNameFormControl,
      LAST_NAME: this.lastNameFormControl,
      EMAIL: this.emailFormControl,
      GENDER: this.genderFormControl,
      BIRTHDAY: this.dobFormControl,
    };
    // The keys above are translation keys, and their order is the order in the text. If only
    // gender and birthday are invalid, the result is the translations of GENDER and BIRTHDAY
    // joined by a comma. The text is built anew at each read, because the controls are not
    // signals.
    return Object.entries(controls)
      .filter(([, { invalid }]) => invalid)
      .map(([name]) => this.translateService.instant(name))
      .join(', ');
  }

  async doSaveData(): Promise<void> {
    // Stops without an alert from this method; the general alert below is for the case that the
    // birthday passes but another control is invalid.
    if (!this.birthdayField().checkIsValid()) return;

    const birthday = this.dobFormControl.value;
    // The required validator already makes a missing date invalid. Testing birthday as well
    // narrows its type from Date or null to the Date that toLocalDay gets.
    if (!this.areInputsValid || !birthday) {
      return this.showAlert('DETAILS_ERROR_INPUTS_DESCRIPTION');
    }
    await this.updateUserDetails({
      firstName: this.firstNameFormControl.value,
      lastName: this.lastNameFormControl.value,
      email: this.emailFormControl.value,
      gender: this.genderFormControl.value,
      dob: toLocalDay(birthday),
      locale: this.userLocaleService.localeIdentifier,
    });
  }

  private async loadDetails(): Promise<void> {
    try {
      const details = await this.awaitAnswer(this.halvernService.getUserDetails());
      if (details) this.fillIn(details);
    } catch (error) {
      console.error('The details could not be loaded', error);
      // The answer can fail after the user has left. Without this test a dialog would open over
      // another screen and then navigate away from it.
      if (!this.destroyRef.destroyed) await this.leaveAfterFailure(readFailure(error).status);
    }
  }

  private fillIn({ firstName, lastName, emailId, Gender, dob }: UserDetails): void {
    this.firstNameFormControl.setValue(firstName);
    this.lastNameFormControl.setValue(lastName);
    this.emailFormControl.setValue(emailId);
    this.genderFormControl.setValue(Gender);
    // What is no day leaves the field empty, and has to be picked before anything is saved.
    this.dobFormControl.setValue(fromLocalDay(dob) ?? null);
    // This has to follow an await: the required view child cannot be read during ngOnInit, before
    // the view exists.
    this.birthdayField().checkIsValid();
    // Comes after all five values are set, since any control still empty would count as missing. A
    // record without a usable birthday therefore shows the button from the start, a complete one
    // hides it.
    this.showSaveButton.set(!this.areInputsValid);
  }

  /**
   * Picks the text by the status, waits until the dialog is closed, and only then navigates.
   * Without a connection the body key ends in 598, for any other failure in GENERIC. If the page
   * has no path to go back to, the start page is the target.
   */
  private async leaveAfterFailure(status: number | undefined): Promise<void> {
    const reason = meansNoConnection(status) ? '598' : 'GENERIC';
    const dialog = openFullScreenDialog(this.dialog, DialogComponent, {
      title: 'WARNING_MESSAGE_TITLE',
      body: `DETAILS_ERROR_DESCRIPTION_${reason}`,
      button: 'OK_BUTTON_TITLE',
    });
    await firstValueFrom(dialog.afterClosed());
    // The user can also leave by the browser's own button, which closes the dialog.
    if (this.destroyRef.destroyed) return;
    const queryParams = this.backButtonQueryParams;
    await this.router.navigate([this.backButtonPath ?? '/'], { queryParams });
  }

  private async updateUserDetails(details: ChangedUserDetails): Promise<void> {
    try {
      const userId = await this.awaitAnswer(this.halvernService.updateUserDetails(details));
      // An answer without a user id counts as a failure although the call itself succeeded, and
      // takes the same path as a rejected one.
      if (!userId) return this.reportFailure({ error: userId });
    } catch (error) {
      return this.reportFailure(error);
    }
    // Runs outside the try block, so an error in these steps is not reported as a failed save: the
    // server has already accepted the details. Each one is stored under its property name, such as
    // firstName or dob.
    Object.entries(details).forEach(([name, text]) =>
      this.savedDetails.storeStringWithKey(name, text),
    );
    this.userLocaleService.switchToLocaleWithIdentifier(details.locale);
    this.showSaveButton.set(false);
    this.reportSaved();
    this.analyticsService.logDetailsUpdate();
  }

  private reportFailure(error: unknown): void {
    const failure = readFailure(error);
    const { title, description } = detailsAlert(failure);
    this.showAlert(description, title);
    // The first value that is neither null nor undefined is logged. Without a code, status 503
    // logs 503; without both, -1 is logged; a code of 0 would be kept.
    this.analyticsService.logFailedDetailsUpdateWithCode(failure.code ?? failure.status ?? -1);
  }
}

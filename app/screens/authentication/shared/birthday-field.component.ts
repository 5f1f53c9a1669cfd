import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { DateAdapter, provideNativeDateAdapter } from '@angular/material/core';
import { MatDatepicker, MatDatepickerModule } from '@angular/material/datepicker';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { MobileDeviceService } from '../../../core/device/mobile-device.service';
import { UserLocaleService } from '../../../core/language/user-locale.service';
import { SETTINGS } from '../../../core/settings';
import { ErrorMessageComponent } from '../../shared/error-message.component';
import { IconComponent } from '../../../elements/icon.component';
import { birthdayFormats, earliestBirthday, latestBirthday, toBirthday } from './birthday';
import { SensitiveFieldDirective } from './sensitive-field.directive';

/** A birthday, picked in the device's own picker or in a calendar, and checked against the minimum age. */
@Component({
  selector: 'qrv-birthday-field',
  imports: [
    IconComponent,
    MatDatepickerModule,
    ReactiveFormsModule,
    SensitiveFieldDirective,
    TranslatePipe,
  ],
  providers: [provideNativeDateAdapter(birthdayFormats)],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <!-- The calendar's dialog takes its name from here, too. -->
    <span id="birthdayLabel" hidden>{{ label() }}</span>
    <div class="yard-field">
      <input
        qrvSensitiveField
        readonly
        autocomplete="bday"
        [placeholder]="label()"
        aria-labelledby="birthdayLabel"
        [formControl]="control()"
        [matDatepicker]="picker"
        [min]="minDate"
        (focus)="onFocus($event)"
        (click)="showDatePicker()"
        (keydown.enter)="showDatePicker()"
        (dateChange)="onPicked()"
      />
      @if (isToggleVisible) {
        <button
          #toggle
          type="button"
          class="yard-field-button"
          [attr.aria-label]="'Open calendar' | translate"
          (click)="showDatePicker()"
        >
          <qrv-icon name="calendar-blank" />
        </button>
      }
    </div>
    <!--
      Focus given back to the field would open the calendar again. And where a browser has translated the calendar,
      its title would stay what it was.
    -->
    <mat-datepicker
      #picker
      panelClass="notranslate"
      startView="multi-year"
      [startAt]="maxDate"
      [restoreFocus]="false"
      (closed)="toggle()?.nativeElement?.focus()"
    />
  `,
})
export class BirthdayFieldComponent {
  readonly control = input.required<FormControl<Date | null>>();
  /** Finished text: placeholder and name for screen readers. */
  readonly label = input.required<string>();
  /** Where a user who is too young is told so. */
  readonly banner = input.required<ErrorMessageComponent>();
  /** The user has picked a day, which may be too late. */
  readonly picked = output<void>();

  private readonly device = inject(MobileDeviceService);
  private readonly translateService = inject(TranslateService);
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly minimumAge = inject(SETTINGS).minimumRegistrationAge;

  readonly minDate = earliestBirthday;
  readonly maxDate = latestBirthday(this.minimumAge);
  protected readonly isToggleVisible = !this.device.shouldUseNativeDatePicker;

  protected readonly toggle = viewChild<ElementRef<HTMLButtonElement>>('toggle');
  private readonly picker = viewChild.required(MatDatepicker);
  private isNativePickerOpen = false;

  constructor() {
    inject(DateAdapter).setLocale(inject(UserLocaleService).localeIdentifier);
  }

  /** Says so in the banner when the birthday is too late; no birthday is no fault here. */
  checkIsValid(): boolean {
    const birthday = this.control().value;
    if (!birthday || birthday <= this.maxDate) return true;

    const title = 'REGISTRATION_ERROR_BIRTHDAY';
    this.banner().showAlertMessage(title, `${title}_DESCRIPTION`, {}, { p: this.minimumAge });
    return false;
  }

  /** Whoever tabs back from the button behind the field wants to pass it. */
  protected onFocus({ relatedTarget }: FocusEvent): void {
    const toggle = this.toggle()?.nativeElement;
    if (!toggle || relatedTarget !== toggle) this.showDatePicker();
  }

  /** A tap gives the field the focus as well, and so asks twice. */
  protected showDatePicker(): void {
    if (!this.device.shouldUseNativeDatePicker) this.picker().open();
    else if (!this.isNativePickerOpen) void this.showNativeDatePicker();
  }

  protected onPicked(): void {
    this.checkIsValid();
    this.picked.emit();
  }

  private async showNativeDatePicker(): Promise<void> {
    this.isNativePickerOpen = true;
    try {
      const answer = await this.device.showNativeDatePickerWithDate(
        this.control().value,
        this.minDate,
        this.maxDate,
        this.translateService.instant('DONE'),
        this.translateService.instant('CANCEL'),
      );
      const birthday = toBirthday(answer);
      if (!birthday) return;

      this.control().setValue(birthday);
      this.changeDetector.markForCheck();
      this.onPicked();
    } catch (error) {
      console.error(`showNativeDatePicker error: ${JSON.stringify(error)}`);
    } finally {
      this.isNativePickerOpen = false;
    }
  }
}

import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { MobileDeviceService } from '../../../core/device/mobile-device.service';
import { IconComponent } from '../../../elements/icon.component';
import { isFilledInWrongly } from './filled-in-wrongly';
import { SensitiveFieldDirective } from './sensitive-field.directive';

/** A password with an eye to read it by. It can neither be copied out nor pasted in. */
@Component({
  selector: 'qrv-password-field',
  imports: [IconComponent, ReactiveFormsModule, SensitiveFieldDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (labelAbove()) {
      <span class="yard-small" aria-hidden="true">{{ label() }}</span>
    }
    <div class="yard-field">
      <input
        #field
        qrvSensitiveField
        [type]="hidePassword() ? 'password' : 'text'"
        [autocomplete]="autocomplete()"
        autocapitalize="none"
        spellcheck="false"
        [placeholder]="labelAbove() ? '' : label()"
        [attr.aria-label]="label()"
        [attr.aria-invalid]="isInvalid() || isFilledInWrongly(control()) || null"
        [formControl]="control()"
        (change)="resynchPasswordFieldAndForm()"
        (blur)="resynchPasswordFieldAndForm(); left.emit()"
        (keyup.enter)="entered.emit()"
        (copy)="preventEvent()"
        (paste)="preventEvent()"
      />
      <button
        type="button"
        class="yard-field-button"
        [attr.aria-label]="'Show password' | translate"
        [attr.aria-pressed]="!hidePassword()"
        (mousedown)="preventEvent()"
        (click)="hidePassword.set(!hidePassword())"
      >
        <qrv-icon [name]="hidePassword() ? 'visibility_off' : 'visibility'" />
      </button>
    </div>
  `,
  styles: `
    .yard-small {
      display: block;
      margin-bottom: var(--yard-1);
    }
  `,
})
export class PasswordFieldComponent {
  readonly control = input.required<FormControl<string>>();
  /** Finished text: placeholder and name for screen readers. */
  readonly label = input.required<string>();
  /** Where several passwords stand together, dots alone don't tell which is which. */
  readonly labelAbove = input(false, { transform: booleanAttribute });
  readonly autocomplete = input.required<'current-password' | 'new-password'>();
  readonly isInvalid = input(false);
  /** The Enter key was released in the field. */
  readonly entered = output<void>();
  /** The field has lost the focus. */
  readonly left = output<void>();

  readonly hidePassword = signal(true);

  private readonly device = inject(MobileDeviceService);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  focus(): void {
    this.field().nativeElement.focus();
  }

  blur(): void {
    this.field().nativeElement.blur();
  }

  /** The iOS key chain fills the field without an input event. */
  protected resynchPasswordFieldAndForm(): void {
    const { value } = this.field().nativeElement;
    if (this.device.isiOS && value !== this.control().value) this.control().setValue(value);
  }

  protected readonly isFilledInWrongly = isFilledInWrongly;

  protected preventEvent(): boolean {
    return false;
  }
}

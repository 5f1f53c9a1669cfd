import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { isFilledInWrongly } from './filled-in-wrongly';
import { SensitiveFieldDirective } from './sensitive-field.directive';

export function newEmailControl(): FormControl<string> {
  return new FormControl('', {
    nonNullable: true,
    // The second rule would do with "name@server"; addresses of the wide world have a dot as well.
    validators: [Validators.required, Validators.email, Validators.pattern('^(.)*@(.)*\\.(.)*$')],
  });
}

/** An email address, which can't be copied out. */
@Component({
  selector: 'qrv-email-field',
  imports: [ReactiveFormsModule, SensitiveFieldDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="yard-field">
      <input
        #field
        qrvSensitiveField
        type="email"
        [autocomplete]="autocomplete()"
        autocapitalize="none"
        spellcheck="false"
        [placeholder]="'EMAIL' | translate"
        [attr.aria-label]="'EMAIL' | translate"
        [attr.aria-invalid]="isInvalid() || isFilledInWrongly(control()) || null"
        [formControl]="control()"
        (blur)="left.emit()"
        (keyup.enter)="entered.emit()"
        (copy)="preventEvent()"
      />
    </div>
  `,
})
export class EmailFieldComponent {
  readonly control = input.required<FormControl<string>>();
  /** "username" beside a password, so that password managers keep the two together. */
  readonly autocomplete = input<'username' | 'email'>('username');
  readonly isInvalid = input(false);
  /** The Enter key was released in the field. */
  readonly entered = output<void>();
  /** The field has lost the focus. */
  readonly left = output<void>();

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  blur(): void {
    this.field().nativeElement.blur();
  }

  protected readonly isFilledInWrongly = isFilledInWrongly;

  protected preventEvent(): boolean {
    return false;
  }
}

import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { acceptsNameKey, cleanName, straightenApostrophes } from './name-characters';

/** A pasted text lands in the field only after its event. */
const cleanUpDelayMs = 100;

/** Keeps a text field to the characters of personal names. */
@Directive({
  // eslint-disable-next-line @angular-eslint/directive-selector -- called like its class
  selector: 'input[PreValidationInputNameAcceptedCharacters]',
  host: {
    '(keypress)': 'onKeyPress($event)',
    '(input)': 'onInput()',
    '(paste)': 'blockPaste()',
    '(blur)': 'onBlur()',
  },
})
export class PreValidationInputNameAcceptedCharacters {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;
  /** A stored name may hold letters that can't be typed here: it stays whole until it is changed. */
  private hasBeenChanged = false;
  private cleanUpTimer = 0;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.cleanUpTimer));
  }

  onKeyPress(event: KeyboardEvent): boolean {
    return acceptsNameKey(event.key);
  }

  onInput(): void {
    this.hasBeenChanged = true;
    const { value, selectionEnd } = this.field;
    const straightened = straightenApostrophes(value);
    if (straightened === value) return;
    this.setText(straightened);
    this.field.setSelectionRange(selectionEnd, selectionEnd);
  }

  blockPaste(): void {
    this.validateFields();
  }

  onBlur(): void {
    if (this.hasBeenChanged) this.validateFields();
  }

  private validateFields(): void {
    clearTimeout(this.cleanUpTimer);
    this.cleanUpTimer = window.setTimeout(() => {
      this.setText(cleanName(this.field.value));
    }, cleanUpDelayMs);
  }

  /** The event tells the field's form control. */
  private setText(text: string): void {
    this.field.value = text;
    this.field.dispatchEvent(new Event('input'));
  }
}

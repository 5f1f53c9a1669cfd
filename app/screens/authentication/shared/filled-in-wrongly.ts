import { AbstractControl } from '@angular/forms';

/** Whether a field deserves its red edge: not while it is empty or still being filled in for the first time. */
export function isFilledInWrongly({ touched, invalid, value }: AbstractControl): boolean {
  return touched && invalid && !!value;
}

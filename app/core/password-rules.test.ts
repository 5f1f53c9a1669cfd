/*
 * Runs the whole list of validators on a form control and compares the names of the failed rules,
 * in their order.
 */
import { FormControl } from '@angular/forms';
import { expect, it } from 'vitest';
import { passwordValidators, specialPasswordCharacters } from './password-rules';

const failuresOf = (password: string) =>
  Object.keys(new FormControl(password, passwordValidators).errors ?? {});

// The empty password doesn't fail 'minlength', because Angular's length rule skips empty values.
// The last one is long enough, but its letters and digits lie outside A-Z, a-z and 0-9.
it.each([
  { password: 'Sunflower-1', failures: [] },
  { password: '', failures: ['required', 'UpperCase', 'LowerCase', 'HasNumber', 'HasNonLetter'] },
  { password: 'Short-1', failures: ['minlength'] },
  { password: 'Sunflower-1'.padEnd(41, 'x'), failures: ['maxlength'] },
  { password: 'ÄÖÜäöü٣٣ §', failures: ['UpperCase', 'LowerCase', 'HasNumber', 'HasNonLetter'] },
])('"$password" fails $failures', ({ password, failures }) => {
  expect(failuresOf(password)).toEqual(failures);
});

it('takes each of the 34 special characters, and only those', () => {
  // Character codes 32 to 126.
  const printable = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)).join('');
  // 'Sunflower1' meets every other rule, so only the added character decides.
  const accepted = [...`${printable}£€§`].filter((c) => failuresOf(`Sunflower1${c}`).length === 0);
  expect(accepted.sort()).toEqual([...specialPasswordCharacters].sort());
  expect(accepted).toHaveLength(34);
});

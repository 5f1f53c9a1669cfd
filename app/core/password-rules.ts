import { ValidatorFn, Validators } from '@angular/forms';

export const minimumPasswordLength = 8;
export const maximumPasswordLength = 40;

/** No other character counts as special. */
export const specialPasswordCharacters = '!@#$£€%^&*()_+|~-=\\`{}[]:";\'<>?,./';

/** What the messages about a password are named after. */
export const passwordRuleNames = [
  'length',
  'UpperCase',
  'LowerCase',
  'HasNumber',
  'HasNonLetter',
] as const;

const specialCharacter = new RegExp(
  `[${specialPasswordCharacters.replace(/[\\\]^-]/g, String.raw`\$&`)}]`,
);

/** For every field that takes a new password, in the order in which the messages name the rules. */
export const passwordValidators: ValidatorFn[] = [
  Validators.required,
  Validators.minLength(minimumPasswordLength),
  Validators.maxLength(maximumPasswordLength),
  mustContain('UpperCase', /[A-Z]/),
  mustContain('LowerCase', /[a-z]/),
  mustContain('HasNumber', /[0-9]/),
  mustContain('HasNonLetter', specialCharacter),
];

/** Angular's own pattern rule lets an empty field pass and doesn't say which rule has failed. */
function mustContain(name: string, pattern: RegExp): ValidatorFn {
  return ({ value }) => {
    const actualValue = String(value ?? '');
    if (pattern.test(actualValue)) return null;
    return { [name]: { requiredPattern: String(pattern), actualValue } };
  };
}

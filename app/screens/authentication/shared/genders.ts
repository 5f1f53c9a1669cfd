/** The numbers are positions in `genders`. */
export enum Gender {
  female,
  male,
  unknown,
}

/** `v` is the server's word, `t` the key of the text that users read. */
export const genders = {
  values: [
    { v: 'Female', t: 'GENDER_FEMALE' },
    { v: 'Male', t: 'GENDER_MALE' },
    { v: 'DidnotSpecify', t: 'GENDER_DIDNOTSPECIFY' },
  ],
} as const;

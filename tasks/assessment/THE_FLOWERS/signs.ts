/** The pictures that the places can show. Their names are older than the flowers. */
export const SIGNS = ['stop', 'forbidden', 'change', 'works', '30'] as const;
export type Sign = (typeof SIGNS)[number];

/** At rest, lit up, and marked as wrong. */
export const LOOKS = ['shadow', 'normal', 'wrong'] as const;
export type Look = (typeof LOOKS)[number];

export const frameOf = (sign: Sign, look: Look) => `sign_${sign}_${look}.png`;

/** The figures of the clock, in pixels of the panel. */
export const CLOCK = { fontSize: 100, height: 84, digit: 60, colon: 26 };

/** Some games open only so many days after the registration, in this order. */
export const unlockDays = new Map([
  ['BREAKOUT', 3],
  ['SNAKE', 7],
  ['MATH_LINES', 20],
  ['SLICE_AND_DROP', 30],
  ['TWIST_IT', 45],
]);

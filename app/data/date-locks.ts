/** Some games open only so many days after the registration. */
const lockedDays = new Map([
  ['BREAKOUT', 3],
  ['SNAKE', 7],
  ['MATH_LINES', 20],
  ['SLICE_AND_DROP', 30],
  ['TWIST_IT', 45],
]);
const dayMs = 24 * 60 * 60 * 1000;

export function isTaskDateLocked(key: string, registrationDate: Date, now = new Date()): boolean {
  const days = Math.floor((now.getTime() - registrationDate.getTime()) / dayMs);
  return days < (lockedDays.get(key) ?? -Infinity);
}

export function dateWhenTaskWillBeUnlocked(key: string, registrationDate: Date): Date {
  const days = lockedDays.get(key);
  return days === undefined ? new Date() : new Date(registrationDate.getTime() + days * dayMs);
}

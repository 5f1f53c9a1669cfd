import { addDays } from '../core/dates';
import { unlockDays } from '../core/model/unlock-days';

export function isTaskDateLocked(key: string, registrationDate: Date, now = new Date()): boolean {
  return unlockDays.has(key) && now < dateWhenTaskWillBeUnlocked(key, registrationDate);
}

export function dateWhenTaskWillBeUnlocked(key: string, registrationDate: Date): Date {
  const days = unlockDays.get(key);
  return days === undefined ? new Date() : addDays(registrationDate, days);
}

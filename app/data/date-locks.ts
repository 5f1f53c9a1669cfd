import { unlockDays } from '../core/model/unlock-days';

const dayMs = 24 * 60 * 60 * 1000;

export function isTaskDateLocked(key: string, registrationDate: Date, now = new Date()): boolean {
  const days = Math.floor((now.getTime() - registrationDate.getTime()) / dayMs);
  return days < (unlockDays.get(key) ?? -Infinity);
}

export function dateWhenTaskWillBeUnlocked(key: string, registrationDate: Date): Date {
  const days = unlockDays.get(key);
  return days === undefined ? new Date() : new Date(registrationDate.getTime() + days * dayMs);
}

/*
 * Declares what this layer asks of others as interfaces, each with an injection token. Every token
 * has a root factory, so injecting one works even where no service has been provided for it. These
 * defaults stand for "nobody is signed in and nothing is running": reads give empty values, and
 * writes resolve without doing anything. A caller therefore can't tell from a resolved promise of
 * the account port that something was saved.
 */
import { InjectionToken } from '@angular/core';
import { NEVER, Observable } from 'rxjs';
import { NotificationRecord } from './model/notification-record';

// What this layer needs of the layers above it. app.config.ts puts the real services in place.

export interface UserSessionPort {
  readonly userId: string;
  readonly userId$: Observable<string>;
  readonly currentSessionStartDate: Date;
  readonly registrationDate: Date;
  isSessionOpen(): Promise<{ sessionIsOpen: boolean; hasValidatedEmail: boolean }>;
}

export interface UserAccountPort {
  saveUserConfigurationValues(values: Record<string, unknown>): Promise<unknown>;
  addToEventCount(name: string, amount?: number): Promise<unknown>;
  registerDeviceToken(token: string): Promise<unknown>;
  deleteDeviceToken(): Promise<unknown>;
}

export interface NotificationStorePort {
  getNotifications(): Promise<NotificationRecord[]>;
  /** False when the device has no room for it. */
  storeNotification(record: NotificationRecord): Promise<boolean>;
  markNotificationAsHandled(record: NotificationRecord): Promise<void>;
}

export interface StepSequencePort {
  readonly isRunningSequence: boolean;
  readonly canAbortAtStart: boolean;
  /**
   * Undefined in the default, where no sequence runs.
   */
  readonly pathOfCurrentStep: string | undefined;
  readonly allowedPathsForCurrentStep: readonly string[];
  abort(reason?: unknown): unknown;
}

export const USER_SESSION = new InjectionToken<UserSessionPort>('user session', {
  providedIn: 'root',
  // NEVER neither emits nor completes, so subscribers to userId$ simply wait, and code that awaits
  // its first value stays pending. Both dates are the start of 1970, which makes a registration
  // look long past, not new.
  factory: () => ({
    userId: '_NO_SESSION_',
    userId$: NEVER,
    currentSessionStartDate: new Date(0),
    registrationDate: new Date(0),
    isSessionOpen: async () => ({ sessionIsOpen: false, hasValidatedEmail: false }),
  }),
});

export const USER_ACCOUNT = new InjectionToken<UserAccountPort>('user account', {
  providedIn: 'root',
  factory: () => ({
    saveUserConfigurationValues: async () => undefined,
    addToEventCount: async () => undefined,
    registerDeviceToken: async () => undefined,
    deleteDeviceToken: async () => undefined,
  }),
});

export const NOTIFICATION_STORE = new InjectionToken<NotificationStorePort>('notification store', {
  providedIn: 'root',
  factory: () => ({
    getNotifications: async () => [],
    // False tells the caller that the record was not kept, in line with getNotifications, which
    // stays empty.
    storeNotification: async () => false,
    markNotificationAsHandled: async () => undefined,
  }),
});

export const STEP_SEQUENCE = new InjectionToken<StepSequencePort>('step sequence', {
  providedIn: 'root',
  factory: () => ({
    isRunningSequence: false,
    canAbortAtStart: false,
    pathOfCurrentStep: undefined,
    allowedPathsForCurrentStep: [],
    abort: () => undefined,
  }),
});

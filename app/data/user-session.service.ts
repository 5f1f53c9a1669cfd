import { inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { CloudLogService } from '../core/cloud-log.service';
import { fromLocalDay, toLocalDay } from '../core/dates';
import { readLocal, removeLocal, writeLocal } from '../core/local-storage';
import { SETTINGS } from '../core/settings';
import { AccessTokenService } from './access-token.service';
import { CurrentUser } from './current-user';
import { StoredDocument, storeErrorAsJson } from './document-store';
import { NonPersonalUserDetails, StatsFlags } from './halvern.service';
import { LocalDatabaseService } from './local-database.service';
import { SignOuts } from './sign-outs';
import { noSession, storageKey } from './storage-keys';
import { UserMustUpdateInfoList } from './user-must-update-info-list';

/** Holds the access token: never log it. */
interface SessionRecord {
  userId: string;
  statsAllowed?: boolean;
  finishedInitialAssessment: boolean;
  finishedInitialAssessmentInDevice: boolean;
  isEmailValidated: boolean;
  accessToken: string;
  /** "YYYY-MM-DD" */
  registrationDate: string;
  /** Start of the session in milliseconds. */
  timestamp: number;
}

type StoredSession = SessionRecord & StoredDocument;

const sessionId = storageKey('userSession');

/**
 * In local storage, which is written at once: sessions that began by then are over. The store may be slow or refuse, and
 * then still holds one of them.
 */
const lastSignOut = 'lastSignOut';

/** Who is signed in, across restarts of the app. */
@Injectable({ providedIn: 'root' })
export class UserSessionService {
  readonly userMustUpdateInfoList = new UserMustUpdateInfoList();

  private readonly settings = inject(SETTINGS);
  private readonly router = inject(Router);
  private readonly cloudLog = inject(CloudLogService);
  private readonly database = inject(LocalDatabaseService);
  private readonly accessToken = inject(AccessTokenService);
  private readonly signOuts = inject(SignOuts);
  private readonly user = inject(CurrentUser);

  private readonly userIds = new Subject<string>();
  /** Each change of the user. All that belongs to a user has been switched when it emits. */
  readonly userId$ = this.userIds.asObservable();

  /** The record stays the same object for as long as it is open; each change of it tells, too. */
  private readonly session = signal<SessionRecord | undefined>(undefined, { equal: () => false });
  /** Set once a session was opened or closed: what the store remembers is out of date then. */
  private hasChanged = false;
  private saving: Promise<void> = Promise.resolve();
  private readonly restored = this.restore();

  constructor() {
    this.accessToken.renewed$.subscribe((accessToken) => this.update({ accessToken }));
  }

  get userId(): string {
    return this.user.id;
  }

  get hasAccessToStats(): boolean {
    const statsAllowed = this.session()?.statsAllowed;
    if (typeof statsAllowed !== 'boolean') return false;
    return (
      statsAllowed || this.hasFinishedInitialAssessment || this.hasFinishedInitialAssessmentInDevice
    );
  }

  get hasFinishedInitialAssessment(): boolean {
    return this.session()?.finishedInitialAssessment ?? false;
  }

  get hasFinishedInitialAssessmentInDevice(): boolean {
    return this.session()?.finishedInitialAssessmentInDevice ?? false;
  }

  get hasAccessToTestFeatures(): boolean {
    return !this.settings.production;
  }

  get currentSessionStartDate(): Date {
    return new Date(this.session()?.timestamp ?? 0);
  }

  /** 1970 when it isn't known. */
  get registrationDate(): Date {
    const start = this.currentSessionStartDate;
    const told = this.session()?.registrationDate ?? '';
    // Servers tell the day by UTC. Signing up begins the session, which knows the user's own day.
    const text = told === start.toISOString().slice(0, 10) ? toLocalDay(start) : told;
    const day = text.length === 'YYYY-MM-DD'.length ? fromLocalDay(text) : undefined;
    day?.setSeconds(1);
    return day ?? new Date(0);
  }

  /** Waits for the stored session; always answers. */
  async isSessionOpen(): Promise<{ sessionIsOpen: boolean; hasValidatedEmail: boolean }> {
    await this.restored;
    return {
      sessionIsOpen: this.userId !== noSession,
      hasValidatedEmail: this.session()?.isEmailValidated ?? false,
    };
  }

  openSession(
    userId: string,
    flags: StatsFlags,
    isEmailValidated: boolean,
    accessToken: string,
    registrationDate: string,
  ): void {
    this.hasChanged = true;
    const timestamp = Date.now();
    // A clock that has been set back since must not end the new session.
    if (isOver(timestamp)) removeLocal(lastSignOut);
    this.enter({
      userId,
      statsAllowed: flags.statsAllowed ?? false,
      finishedInitialAssessment: flags.finishedAssessment ?? false,
      finishedInitialAssessmentInDevice: false,
      isEmailValidated,
      accessToken,
      registrationDate,
      timestamp,
    });
    void this.save();
  }

  /** The details may arrive after a sign-out, or under the next user. */
  updateNonPersonalDetails(details: NonPersonalUserDetails): void {
    const { id, statsAllowedFlags, createdAt } = details;
    if (id !== undefined && String(id) !== this.userId) return;

    this.update({
      ...(statsAllowedFlags?.statsAllowed === true && { statsAllowed: true }),
      ...(typeof createdAt === 'string' && { registrationDate: createdAt }),
    });
  }

  userHasFinishedInitialAssessmentInDevice(): void {
    this.update({ finishedInitialAssessmentInDevice: true });
  }

  /** Not stored: the next start asks the server again. */
  setValidatedEmail(): void {
    const session = this.session();
    if (session) session.isEmailValidated = true;
  }

  async closeSession(): Promise<void> {
    const session = this.session();
    this.beginSignOut('logout');
    if (session) await this.signOuts.end(session.accessToken);
    if (this.session() === session) await this.leave();
  }

  async closeSessionAfterDeleteUser(): Promise<void> {
    this.beginSignOut('delete & logout');
    await this.leave();
  }

  /** The server knows the session no more. One that has begun since, in another tab, stays open. */
  async closeForgottenSession(): Promise<void> {
    const noOther = 0;
    this.beginSignOut('session forgotten', noOther);
    await this.leave();
  }

  /** The next start finds this session over, and all others that began by `time`, whatever becomes of this page. */
  endForNextStart(time = Date.now()): void {
    // A clock may have been ahead when the session began, and has been set right since.
    const ownTime = this.session()?.timestamp ?? 0;
    writeLocal(lastSignOut, String(Math.max(time, ownTime, Number(readLocal(lastSignOut)))));
  }

  private async restore(): Promise<void> {
    try {
      const stored = await this.database.store.get<StoredSession>(sessionId);
      if (this.hasChanged || !stored?.userId || !stored.accessToken) return;
      if (!isOver(stored.timestamp)) return this.enter(stored);
      void this.signOuts.end(stored.accessToken).then(() => this.save());
    } catch (error) {
      console.error('Could not read the stored session:', storeErrorAsJson(error));
    }
  }

  private enter(session: SessionRecord): void {
    this.session.set(session);
    this.accessToken.setToken(session.accessToken);
    this.user.id = session.userId;
    this.cloudLog.setUserId(session.userId);
    if (!isSecondWebView()) void this.database.releaseItemsBeingSynced();
    this.userIds.next(session.userId);
  }

  private beginSignOut(farewell: string, time?: number): void {
    this.endForNextStart(time);
    this.cloudLog.logUserJourney(farewell);
    this.cloudLog.setUserId(noSession);
  }

  private async leave(): Promise<void> {
    this.hasChanged = true;
    this.session.set(undefined);
    this.accessToken.forgetToken();
    this.user.id = noSession;
    await this.save();
    if (this.session()) return; // Somebody has signed in meanwhile.
    this.userIds.next(noSession);
    await this.router.navigate(['authentication']);
  }

  private update(changes: Partial<SessionRecord>): void {
    const session = this.session();
    if (!session) return;
    this.session.set(Object.assign(session, changes));
    void this.save();
  }

  /** Brings the store to what is in memory by then, one write after the other. Newer sessions of other tabs stay. */
  private save(): Promise<void> {
    this.saving = this.saving.then(async () => {
      const session = this.session();
      try {
        const { store } = this.database;
        if (session) {
          if (isOver(session.timestamp)) return;
          await store.upsert(sessionId, (stored) => {
            Object.assign(stored, session, { _rev: stored._rev });
          });
        } else {
          const stored = await store.get<StoredSession>(sessionId);
          if (stored && isOver(stored.timestamp)) await store.delete(sessionId);
        }
      } catch (error) {
        console.error('Could not store the session:', storeErrorAsJson(error));
      }
    });
    return this.saving;
  }
}

/** Of a session that began then. */
function isOver(timestamp: number): boolean {
  const signOut = readLocal(lastSignOut);
  return signOut !== null && !(timestamp > Number(signOut));
}

/** The second web view works on results that the first one has taken. */
function isSecondWebView(): boolean {
  return /web-view-clone-home|training-task-direct/.test(location.href);
}

/*
 * Plays the life of a session through reloads, sign-outs, lost connections, failing storage, wrong
 * clocks and a second tab. A reload builds all services anew while the document store and local
 * storage stay, so what a new page finds is what the last one managed to save. Saving runs in the
 * background, which is why tests wait for the stored document before they reload. The variables
 * below are set afresh before each test and changed inside it.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { AccessTokenService } from './access-token.service';
import { DocumentStore } from './document-store';
import { LocalDatabaseService } from './local-database.service';
import { browserProviders, CloudLogDouble, ServerDouble } from './testing/server-double';
import { UserSessionService } from './user-session.service';

let cloudLog: CloudLogDouble;
/**
 * Navigations and, where a test subscribes, user ids, in the order in which they happen.
 */
let steps: string[];
let logout: () => Promise<{ status?: number }>;
let server: ServerDouble;

/** The page as it stands after a reload: all services anew, over the same store. */
function reload(): UserSessionService {
  TestBed.resetTestingModule();
  const navigate = (path: string[]) => steps.push(`navigate to ${path.join('/')}`);
  TestBed.configureTestingModule({
    providers: [browserProviders(cloudLog), { provide: Router, useValue: { navigate } }],
  });
  return TestBed.inject(UserSessionService);
}

const open = (session: UserSessionService, userId = '7', flags = {}) =>
  session.openSession(userId, flags, true, `token-${userId}`, '2024-02-03');

/**
 * Asks the services of the latest reload, so call it after reload().
 */
const stored = () => TestBed.inject(LocalDatabaseService).store.get('userSession_v1.1');

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // The database outlives a test; a session left in it would be open in the next.
  await new DocumentStore().delete('userSession_v1.1');
  cloudLog = new CloudLogDouble();
  steps = [];
  logout = async () => ({});
  // Wrapped in a function, so that a test can replace `logout` after the server has been made.
  server = new ServerDouble({ 'user/logout': () => logout() });
  vi.stubGlobal('fetch', server.fetch);
});

describe('a session', () => {
  it('is open at once, with its token in place, and again after a reload', async () => {
    const session = reload();
    expect(await session.isSessionOpen()).toMatchObject({ sessionIsOpen: false });

    session.userId$.subscribe((id) => {
      // Read inside the subscription: whoever hears of the new user can send requests with the
      // right token at once.
      const { Authorization } = TestBed.inject(AccessTokenService).authorization();
      steps.push(`${id} with ${Authorization}`);
    });
    open(session);
    expect(session.userId).toBe('7');
    // A single entry, so subscribing alone sends nothing; the id comes with the change.
    expect(steps).toEqual(['7 with Bearer token-7']);
    await vi.waitFor(async () => expect(await stored()).toBeDefined());

    const restored = reload();
    expect(await restored.isSessionOpen()).toEqual({
      sessionIsOpen: true,
      hasValidatedEmail: true,
    });
    expect(restored.userId).toBe('7');
    // The day becomes a local date, one second past midnight.
    expect(restored.registrationDate).toEqual(new Date(2024, 1, 3, 0, 0, 1));
  });

  it('that opens while the stored one is being read stays', async () => {
    open(reload());
    await vi.waitFor(async () => expect(await stored()).toBeDefined());

    const session = reload();
    // Comes before the stored session of user 7 has been read, which must not replace user 8
    // afterwards.
    open(session, '8');

    await session.isSessionOpen();
    expect(session.userId).toBe('8');
  });

  it.each([
    { how: 'ended by the server', answer: async () => ({}) },
    { how: 'ended offline', answer: () => Promise.reject(new TypeError('Failed to fetch')) },
    { how: 'ended while the server is silent', answer: () => new Promise<never>(() => undefined) },
  ])('$how is gone from the device', async ({ answer }) => {
    logout = answer;
    const session = reload();
    open(session);
    session.userId$.subscribe((id) => steps.push(id));

    // Just the timers of the time limit are faked; the database goes on working in real time.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const closing = session.closeSession();
    // As long as SignOuts waits for the server. The third case gets no answer at all and goes on
    // only through this.
    await vi.advanceTimersByTimeAsync(3000);
    vi.useRealTimers();
    await closing;

    // The user is gone before the page changes, so the next page doesn't start with the old one.
    expect(steps).toEqual(['_NO_SESSION_', 'navigate to authentication']);
    // Logged under user 7, so the line is written before the log learns of another user.
    expect(cloudLog.lines).toEqual(['7: logout']);
    expect(await stored()).toBeUndefined();
    expect(await reload().isSessionOpen()).toMatchObject({ sessionIsOpen: false });
  });

  it.each([
    { moment: 'connection', come: () => window.dispatchEvent(new Event('online')) },
    { moment: 'start', come: reload },
  ])('ended offline ends at the server with the next $moment', async ({ come }) => {
    const session = reload();
    open(session);
    logout = () => Promise.reject(new TypeError('Failed to fetch'));
    await session.closeSession();
    const { store } = TestBed.inject(LocalDatabaseService);
    // Covers every id that begins with 'signOut', whatever random part follows.
    const left = () => store.range('signOut', 'signOut\uFFF0');
    expect(await left()).not.toEqual([]);

    logout = async () => ({});
    // Forgets the failed attempt, so that the first request found below is the repeated one.
    server.requests.length = 0;
    come();
    await vi.waitFor(async () => expect(await left()).toEqual([]));
    expect(server.to('user/logout')[0].authorization).toBe('Bearer token-7');
  });

  it('is over for the next start, too, when the store has refused to forget it', async () => {
    const session = reload();
    open(session);
    await vi.waitFor(async () => expect(await stored()).toBeDefined());
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // Fails once: the sign-out can't delete the session, but the next start can.
    vi.spyOn(DocumentStore.prototype, 'delete').mockRejectedValueOnce(new Error('closed'));
    await session.closeSession();
    // Makes sure that the document did survive, or the rest would prove nothing.
    expect(await stored()).toBeDefined();

    server.requests.length = 0;
    expect(await reload().isSessionOpen()).toMatchObject({ sessionIsOpen: false });
    await vi.waitFor(async () => expect(await stored()).toBeUndefined());
    // The leftover document still holds the token, and the new start sends it to the server once
    // more.
    expect(server.to('user/logout')[0].authorization).toBe('Bearer token-7');
  });

  it('that a start without the store could not find is open at the next one', async () => {
    open(reload());
    await vi.waitFor(async () => expect(await stored()).toBeDefined());
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // Hits the second page, whose session never gets stored. The document of the first page must
    // outlast that failure, as the third page lives on it.
    vi.spyOn(DocumentStore.prototype, 'upsert').mockRejectedValueOnce(new Error('missing'));
    open(reload());

    expect(await reload().isSessionOpen()).toMatchObject({ sessionIsOpen: true });
  });

  it('stays open though the clock was set back after the last sign-out', async () => {
    // The sign-out happens an hour ahead of the real time, so the session opened afterwards seems
    // older than it. Comparing the two times alone would call it ended.
    vi.useFakeTimers({ now: Date.now() + 3_600_000, toFake: ['Date'] });
    await reload().closeSession();
    vi.useRealTimers();

    open(reload());
    await vi.waitFor(async () => expect(await stored()).toBeDefined());
    expect(await reload().isSessionOpen()).toMatchObject({ sessionIsOpen: true });
  });

  it('is over though the clock was ahead when it began', async () => {
    // The reverse case: the session bears a time an hour ahead of its own end, and still has to
    // count as ended.
    vi.useFakeTimers({ now: Date.now() + 3_600_000, toFake: ['Date'] });
    const session = reload();
    open(session);
    vi.useRealTimers();
    await vi.waitFor(async () => expect(await stored()).toBeDefined());

    session.endForNextStart(); // And the page is closed at once.
    expect(await reload().isSessionOpen()).toMatchObject({ sessionIsOpen: false });
  });

  it.each([
    {
      what: 'renews its token',
      // Both actions run in the first tab, whose services are the ones in TestBed at that point.
      act: () => TestBed.inject(AccessTokenService).takeRenewed('x', '7'),
    },
    {
      what: 'finds its session forgotten',
      act: () => TestBed.inject(UserSessionService).closeForgottenSession(),
    },
  ])('of another tab stays when this one $what', async ({ act }) => {
    const tab = reload();
    open(tab);
    await vi.waitFor(async () => expect(await stored()).toBeDefined());
    // The other tab signs out and in again.
    const later = Date.now() + 1000;
    // Plays the other tab through the shared storage alone: a sign-out one second from now, then a
    // session one second younger than that.
    localStorage.setItem('lastSignOut', String(later));
    const newSession = { userId: '7', accessToken: 'newer', timestamp: later + 1000 };
    const { store } = TestBed.inject(LocalDatabaseService);
    await store.upsert('userSession_v1.1', (document) => void Object.assign(document, newSession));

    await act();
    // Waits for the private pending write, or the check below might run before the tab has done
    // any damage.
    await tab['saving'];
    // Neither the token 'x' nor a deletion may reach a session that this tab didn't open.
    expect(await stored()).toMatchObject(newSession);
    expect(await reload().isSessionOpen()).toMatchObject({ sessionIsOpen: true });
  });

  it('opened while the last one is still ending stays open', async () => {
    const session = reload();
    open(session);
    // User 8 signs in while the server is still answering the logout of user 7; the rest of
    // closeSession must leave the new session alone.
    logout = async () => {
      open(session, '8');
      return {};
    };

    await session.closeSession();

    expect(session.userId).toBe('8');
  });
});

// 02:00 UTC on the 6th is 21:00 on the 5th in New York, and 21:00 UTC on the 5th is 06:00 on the
// 6th in Tokyo. In both cases the local day differs from the UTC day.
it.each([
  { zone: 'America/New_York', signedUp: '2026-12-06T02:00Z', day: 5 },
  { zone: 'Asia/Tokyo', signedUp: '2026-12-05T21:00Z', day: 6 },
])('knows the day of registration by the clock in $zone', ({ zone, signedUp, day }) => {
  vi.stubEnv('TZ', zone);
  vi.useFakeTimers({ now: new Date(signedUp), toFake: ['Date'] });
  const session = reload();
  // Hands over the first ten characters, which is the day in UTC.
  session.openSession('7', {}, true, 'token', signedUp.slice(0, 10));

  // Two weeks on, so that the day can't simply be taken from the clock at the time of reading.
  vi.setSystemTime(new Date('2026-12-20T12:00Z'));
  expect(session.registrationDate).toEqual(new Date(2026, 11, day, 0, 0, 1));
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

describe('details of the user', () => {
  it.each([
    { details: { id: 7, statsAllowedFlags: { statsAllowed: true } }, hasAccess: true },
    { details: { id: 8, statsAllowedFlags: { statsAllowed: true } }, hasAccess: false },
    { details: { statsAllowedFlags: { statsAllowed: false } }, hasAccess: false },
  ])('$details open the statistics: $hasAccess', ({ details, hasAccess }) => {
    const session = reload();
    open(session);
    // A computed value is cached until a signal it has read changes. Reading it before and after
    // the update proves that the session tells its readers of the change.
    const shown = computed(() => session.hasAccessToStats);
    expect(shown()).toBe(false);

    session.updateNonPersonalDetails(details);

    // Details with another user's id, 8 instead of 7, leave the access closed although their flag
    // allows it.
    expect(shown()).toBe(hasAccess);
  });

  it('that arrive after a sign-out store no session', async () => {
    const session = reload();
    open(session);
    await session.closeSession();

    // Details can come from a request that was under way during the sign-out; saving them would
    // bring a session document back.
    session.updateNonPersonalDetails({ createdAt: '2024-02-03' });
    await TestBed.inject(LocalDatabaseService).store.open();

    expect(await stored()).toBeUndefined();
  });
});

it('keeps a renewed access token', async () => {
  const session = reload();
  open(session);
  TestBed.inject(AccessTokenService).takeRenewed('new', '7');

  // The session may first be stored with its old token, so the check repeats until the new one is
  // there.
  await vi.waitFor(async () => expect(await stored()).toMatchObject({ accessToken: 'new' }));
});

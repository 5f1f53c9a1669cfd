import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { EngineService } from './engine.service';
import { LocalDatabaseService } from './local-database.service';
import { browserProviders, CloudLogDouble, ServerDouble } from './testing/server-double';
import { TokensService } from './tokens.service';
import { UserSessionService } from './user-session.service';

const anHourMs = 3_600_000;

let server: ServerDouble;
let cloudLog: CloudLogDouble;
let engine: EngineService;
let session: UserSessionService;

const signIn = (userId: string) => session.openSession(userId, {}, true, `token-${userId}`, '');

function start(answers: ConstructorParameters<typeof ServerDouble>[0] = {}): void {
  server = new ServerDouble({
    'user/quorvane-auth': () => ({ body: { sessionId: 'session' } }),
    getServerTime: () => ({ body: { serverTime: Date.now() + anHourMs } }),
    saveUserDistressTime: () => ({}),
    ...answers,
  });
  vi.stubGlobal('fetch', server.fetch);
}

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  cloudLog = new CloudLogDouble();
  // The real store would still be writing the session when the test's page has gone.
  const store = { get: async () => undefined, upsert: async () => ({}) };
  const database = { store, releaseItemsBeingSynced: async () => undefined };
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      browserProviders(cloudLog),
      provideRouter([]),
      { provide: LocalDatabaseService, useValue: database },
    ],
  });
  engine = TestBed.inject(EngineService);
  session = TestBed.inject(UserSessionService);
  start();
  signIn('7');
});

it('signs in once for several requests, and gives each a token of its own', async () => {
  const saved = [1, 2].map((seconds) => firstValueFrom(engine.addTimeSpentInSpa(seconds)));
  expect(await Promise.all(saved)).toEqual([true, true]);

  expect(server.to('user/quorvane-auth')).toHaveLength(1);
  const [first, second] = server.to('saveUserDistressTime').map(({ body }) => body);
  // They are encrypted side by side: either may be sent first.
  expect([first.distressTime, second.distressTime].sort()).toEqual([1, 2]);
  expect(first.sessionId).not.toBe(second.sessionId);
  expect(cloudLog.lines).toContain('7: saveUserDistressTime save success: 1s added');
});

it("takes over the server's clock", async () => {
  await firstValueFrom(engine.addTimeSpentInSpa(1));

  const driftMs = TestBed.inject(TokensService).date.getTime() - Date.now();
  expect(Math.abs(driftMs - anHourMs)).toBeLessThan(1000);
});

it('signs in anew after a 401 and repeats the request once', async () => {
  const answer = vi.fn().mockReturnValueOnce({ status: 401 }).mockReturnValue({});
  start({ saveUserDistressTime: answer });

  expect(await firstValueFrom(engine.addTimeSpentInSpa(5))).toBe(true);
  expect(server.to('user/quorvane-auth')).toHaveLength(2);
  expect(server.to('saveUserDistressTime').map(({ body }) => body.distressTime)).toEqual([5, 5]);
});

it("never repeats one user's result in the next one's session", async () => {
  start({
    saveUserDistressTime: () => {
      signIn('8');
      return { status: 401 };
    },
  });

  await expect(firstValueFrom(engine.addTimeSpentInSpa(5))).rejects.toMatchObject({ status: 401 });
  expect(server.to('saveUserDistressTime')).toHaveLength(1);
});

it('counts an answer with an error as refused, and logs no token', async () => {
  start({ saveUserDistressTime: () => ({ body: { error: 'too long' } }) });

  const saved = firstValueFrom(engine.addTimeSpentInSpa(5));

  await expect(saved).rejects.toMatchObject({ error: 'too long' });
  expect(cloudLog.lines).toContain(
    '7: saveUserDistressTime fail: {"status":200,"statusText":"OK","error":"too long"} with: {"distressTime":5}',
  );
});

it.each(['', 'true', '"ok"'])('takes no "%s" with status 200 for a saved result', async (body) => {
  start({ saveUserDistressTime: () => ({ body }) });
  await expect(firstValueFrom(engine.addTimeSpentInSpa(5))).rejects.toMatchObject({ status: 200 });
});

it.each([
  { answer: { steps: [{ taskKey: 'THE_BALL', finished: true }] }, isRead: true },
  { answer: {}, isRead: false },
  { answer: { steps: 'none' }, isRead: false },
])('reads the steps in $answer: $isRead', async ({ answer, isRead }) => {
  start({ getAssessmentSteps: () => ({ body: answer }) });

  const steps = firstValueFrom(engine.getAssessmentSteps('INITIAL'));

  if (isRead) expect(await steps).toEqual(answer.steps);
  else await expect(steps).rejects.toMatchObject({ status: 200 });
});

it('sends at the call, for everyone who listens later', async () => {
  const saved = engine.addTimeSpentInSpa(5);
  await vi.waitFor(() => expect(server.to('saveUserDistressTime')).toHaveLength(1));

  expect([await firstValueFrom(saved), await firstValueFrom(saved)]).toEqual([true, true]);
  expect(server.to('saveUserDistressTime')).toHaveLength(1);
});

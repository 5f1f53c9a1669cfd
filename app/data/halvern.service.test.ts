import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { AccessTokenService } from './access-token.service';
import { CurrentUser } from './current-user';
import { HalvernService } from './halvern.service';
import { browserProviders, SeenRequest, ServerDouble } from './testing/server-double';

const renewal = 'user?nopersonal=true&initSession=1';

let server: ServerDouble;
let halvern: HalvernService;
let accessToken: AccessTokenService;
let user: CurrentUser;

function start(answers: ConstructorParameters<typeof ServerDouble>[0]): void {
  server = new ServerDouble(answers);
  vi.stubGlobal('fetch', server.fetch);
}

/** Takes only the token "new", as a server does when "old" has expired. */
const withNewToken = ({ authorization }: SeenRequest) =>
  authorization === 'Bearer new' ? { body: { id: 7 } } : { status: 401 };

beforeEach(() => {
  TestBed.resetTestingModule().configureTestingModule({ providers: browserProviders() });
  halvern = TestBed.inject(HalvernService);
  accessToken = TestBed.inject(AccessTokenService);
  user = TestBed.inject(CurrentUser);
  user.id = '7';
  accessToken.setToken('old');
});

describe('an expired access token', () => {
  it('is renewed once for all requests that it fails', async () => {
    start({ user: withNewToken, [renewal]: () => ({ body: { accessToken: 'new' } }) });
    const announced = vi.fn();
    accessToken.renewed$.subscribe(announced);

    const answers = await Promise.all([halvern.getUserDetails(), halvern.removeUserAccount()]);

    expect(answers).toEqual([{ id: 7 }, true]);
    expect(server.to(renewal)).toHaveLength(1);
    expect(announced.mock.calls).toEqual([['new']]);
  });

  it('fails a request with its own error when it is not renewed', async () => {
    start({ user: withNewToken, [renewal]: () => ({ status: 401 }) });

    await expect(halvern.getUserDetails()).rejects.toMatchObject({ status: 401, error: null });
    expect(server.to('user')).toHaveLength(1);
  });

  it('is not repeated for ever when the new one is refused, too', async () => {
    start({ user: () => ({ status: 401 }), [renewal]: () => ({ body: { accessToken: 'new' } }) });

    await expect(halvern.getUserDetails()).rejects.toMatchObject({ status: 401 });
    expect(server.to('user')).toHaveLength(2);
  });

  it("never carries one user's request with the next one's token", async () => {
    const signInOther = () => {
      user.id = '8';
      accessToken.setToken('other');
    };
    start({
      user: () => ({ status: 401 }),
      [renewal]: () => {
        signInOther();
        return { body: { accessToken: 'new' } };
      },
    });

    await expect(halvern.removeUserAccount()).rejects.toMatchObject({ status: 401 });
    expect(server.to('user')).toHaveLength(1);
    expect(accessToken.authorization()).toEqual({ Authorization: 'Bearer other' });
  });
});

describe('a failure', () => {
  it.each([
    {
      told: 'by status',
      status: 400,
      body: { error: 1301 },
      expected: { error: 1301, status: 400 },
    },
    {
      told: 'with status 200',
      status: 200,
      body: { error: 1301 },
      expected: { error: 1301, status: 200 },
    },
    { told: 'without a code', status: 500, body: 'oops', expected: { error: null, status: 500 } },
    { told: "by a hotspot's page", status: 200, body: '<html>', expected: { status: 598 } },
  ])('told $told is an error record', async ({ status, body, expected }) => {
    start({ 'user/login': () => ({ status, body }) });

    await expect(halvern.authenticateWithEmail('a@b.test', 'secret')).rejects.toMatchObject(
      expected,
    );
  });

  it('keeps the fields that the API adds to a code', async () => {
    const body = { error: 1600, avoidRegistrationSteps: ['requestNameStep'] };
    start({ 'user/login': () => ({ status: 400, body }) });

    await expect(halvern.authenticateWithEmail('a@b.test', 'secret')).rejects.toMatchObject(body);
  });

  it('of the connection tells neither address nor token nor body', async () => {
    start({});

    const error = await halvern.updateUserPassword('secret', 'secret2').catch((e: unknown) => e);

    expect(error).toMatchObject({ status: 598, error: expect.stringMatching(/./) });
    expect(JSON.stringify(error)).not.toMatch(/secret|old|https/);
  });
});

it('sends a request whose outcome nobody reads', async () => {
  start({ 'user/event-count': () => ({ status: 500 }) });

  void halvern.addToEventCount('PersonalAssessmentProgress');
  await vi.waitFor(() => expect(server.requests).toHaveLength(1));

  // An unhandled rejection would fail the run.
  expect(server.requests[0].body).toEqual({ name: 'PersonalAssessmentProgress', amount: 1 });
});

it('turns a numeric user id into text at sign-in', async () => {
  start({
    'user/login': () => ({
      body: {
        id: 7,
        statsAllowedFlags: { statsAllowed: true },
        accessToken: 't',
        createdAt: '2024-02-03',
      },
    }),
  });

  expect(await halvern.authenticateWithEmail('a@b.test', 'secret')).toMatchObject({
    id: '7',
    flags: { statsAllowed: true },
    accessToken: 't',
    registrationDate: '2024-02-03',
    configuration: {},
  });
});

import { randomBytes } from 'node:crypto';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { toLocalResultDate, toResultDate } from '../app/core/dates';
import { scoringToken, startServices } from './testing';

const assessment = 'ASSESSMENT_AmPOr';
const test = (taskKey: string, calculate = false, accuracy = 90) => ({
  taskKey,
  assessmentKey: assessment,
  data: [{ key: 'ACC_ALL_063', value: accuracy }],
  timePlayed: 100,
  calculate,
  assessmentDate: '05/03/2026 10:00:00',
});

describe('an assessment', () => {
  it('goes on step by step and ends with a score and open steps', async () => {
    const { play, account, options } = await startServices();
    const ask = await play();
    const finished = async () =>
      (await ask('getAssessmentSteps', { assessmentKey: assessment })).body.steps
        .filter((step: { finished: boolean }) => step.finished)
        .map((step: { taskKey: string }) => step.taskKey);

    await ask('saveAssessmentTaskResult', test('THE_BLUE_SHAPE'));
    expect(await finished()).toEqual(['THE_BLUE_SHAPE']);
    expect((await ask('getUserStats')).body.userScoreAndSkills.overallScore).toBe(0);

    await ask('saveAssessmentTaskResult', test('THE_NUMBERS', true));
    expect(await finished()).toEqual([]);
    const { overallScore, scientificSkills } = (await ask('getUserStats')).body.userScoreAndSkills;
    expect(overallScore).toBe(648);
    expect(scientificSkills).toHaveLength(26);

    const { email, password } = options.account;
    const login = await account('POST', 'user/login', { emailId: email, password });
    expect(login.body.statsAllowedFlags).toEqual({ statsAllowed: true, finishedAssessment: true });
  });

  it('counts a result that comes twice once', async () => {
    const ask = await (await startServices()).play();
    const last = test('THE_NUMBERS', true);
    for (const result of [last, last, { ...last, assessmentDate: '05/03/2026 11:00:00' }]) {
      expect(await ask('saveAssessmentTaskResult', result)).toEqual({ status: 200, body: {} });
    }
    const points = (await ask('getScoreEvolution', { numberOfPoints: 10 })).body.scores;
    expect(points.map((point: { date: string }) => point.date.slice(11, 13))).toEqual(['11', '10']);
  });
});

it.each([
  { taskKey: 'THE_BALL_AND_THE_COLORS', right: { ACC021: 100, ACC021B: 1 }, wrong: { ACC021: 0 } },
  { taskKey: 'FAST_AND_SLOW', right: { Efficiency126: 900 }, wrong: { Efficiency126: 28_000 } },
])('scores a faultless $taskKey high and a failed one low', async ({ taskKey, right, wrong }) => {
  const scoreOf = async (values: object) => {
    const ask = await (await startServices()).play();
    const data = Object.entries(values).map(([key, value]) => ({ key, value }));
    await ask('saveAssessmentTaskResult', { ...test(taskKey, true), data });
    return (await ask('getUserStats')).body.userScoreAndSkills.overallScore;
  };
  expect(await scoreOf(right)).toBeGreaterThan(740);
  expect(await scoreOf(wrong)).toBe(0);
});

it('closes the circle of a training session', async () => {
  const ask = await (await startServices()).play();
  const steps = async () =>
    (await ask('getTrainingSteps', { trainingKey: 'SOLVARO_MEMORY_TRAINING' })).body.steps;
  const first = await steps();
  expect(first).toHaveLength(3);
  expect(await steps()).toEqual(first);

  const now = Date.now();
  await ask('saveTrainingTaskResult/recalculate', {
    ...test(first[2].taskKey, true),
    trainingKey: 'SOLVARO_MEMORY_TRAINING',
    trainingDate: toResultDate(new Date(now)),
  });
  expect((await ask('getUserStats')).body.numberOfSessions).toBe(1);

  // Thirteen hours ahead of UTC or eleven behind it: the session was played on the user's today.
  for (const hours of [13, 0, -11]) {
    const userDate = toResultDate(new Date(now + hours * 3600 * 1000));
    const streak = (await ask('getWeeklyStreak', { userDate })).body;
    expect(streak).toEqual([...Array(7).fill(false), true]);
  }
});

it('counts a session before midnight for that day, also when the clocks have changed since', async () => {
  vi.stubEnv('TZ', 'America/New_York');
  vi.useFakeTimers({ now: new Date('2026-03-08T12:00'), toFake: ['Date'] }); // Summer time began at 2:00.
  onTestFinished(() => void vi.useRealTimers().unstubAllEnvs());
  const ask = await (await startServices()).play();
  await ask('saveTrainingTaskResult/recalculate', {
    ...test('THE_BALL', true),
    trainingKey: 'NORMAL',
    trainingDate: toResultDate(new Date('2026-03-07T23:30')),
  });
  const userDate = toLocalResultDate(new Date());
  expect((await ask('getWeeklyStreak', { userDate })).body.slice(-2)).toEqual([true, false]);
});

it.each([
  { day: '2026-05-16', age: 41 },
  { day: '2026-05-17', age: 42 }, // The ready-made account's birthday.
])('tells the age by the calendar: $age on $day', async ({ day, age }) => {
  vi.useFakeTimers({ now: new Date(`${day}T12:00`), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const ask = await (await startServices()).play();
  expect((await ask('getUserStats')).body.userAge).toBe(age);
});

it("keeps a game's newest state, whatever order results come in", async () => {
  const ask = await (await startServices()).play();
  const state = async () => (await ask('getGameState', { gameKey: 'MAHJONG' })).body.gameStateData;
  expect(await state()).toMatchObject({ level: 1, sublevel: 0, score: 0 });

  for (const [level, day] of [
    [4, '02'],
    [3, '01'],
  ]) {
    const result = { gameKey: 'MAHJONG', level, sublevel: 2, score: 50 };
    await ask('saveGameResult', {
      gameStateData: { ...result, gameDate: `${day}/03/2026 10:00:00` },
      data: [],
    });
  }
  expect(await state()).toMatchObject({ level: 4, sublevel: 2, gameDate: '02/03/2026 10:00:00' });
});

it('lets in only living sessions under the shared key and near its own clock', async () => {
  const { account, ask, options } = await startServices({ clockOffsetSeconds: 3600 });
  const { email, password } = options.account;
  const { accessToken } = (await account('POST', 'user/login', { emailId: email, password })).body;
  const { sessionId } = (await account('POST', 'user/quorvane-auth', undefined, accessToken)).body;
  const { serverTime } = (await ask('POST', '/KVRRestService/getServerTime', {})).body;

  const minute = 60 * 1000;
  const cases = [
    { token: scoringToken(sessionId, serverTime - 9 * minute), status: 200 },
    { token: scoringToken(sessionId, serverTime - 11 * minute), status: 401 },
    { token: scoringToken(sessionId, Date.now()), status: 401 },
    { token: scoringToken(sessionId, NaN), status: 401 },
    { token: scoringToken('made-up', serverTime), status: 401 },
    { token: scoringToken(sessionId, serverTime, randomBytes(32).toString('base64')), status: 401 },
    { token: sessionId, status: 401 },
  ];
  for (const { token, status } of cases) {
    const answer = await ask('POST', '/KVRRestService/getUserStats', { sessionId: token });
    expect(answer.status).toBe(status);
  }
});

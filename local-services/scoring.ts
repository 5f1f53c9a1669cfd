import type { FastifyInstance } from 'fastify';
import { ageOn, fromLocalDay, fromResultDate, toResultDate } from '../app/core/dates';
import { flag, listOf, number, record, Schema, SchemaTypes, text } from './bodies';
import { Context, Refusal } from './context';
import { initialAssessment } from './programmes';
import { Progress } from './progress';
import { averageScore, cognitiveAge } from './scores';
import { Sessions } from './sessions';

const streakDays = 8;

/** The server that keeps results and makes scores, steps and statistics from them. */
export function scoringServer(server: FastifyInstance, context: Context) {
  const { store, options } = context;
  const sessions = new Sessions(context);
  const now = () => Date.now() + options.clockOffsetSeconds * 1000;
  const timeOf = (resultDate: string) => fromResultDate(resultDate)?.getTime() ?? now();
  const api = server.withTypeProvider<SchemaTypes>();

  const userOf = (body: { sessionId: string }) =>
    sessions.userOfScoringToken(body.sessionId, now());
  const progressOf = (body: { sessionId: string }) => new Progress(store, userOf(body));

  /** A body with these fields and the token that every request but the one for the time carries. */
  const body = <F extends Record<string, Schema<unknown>>>(fields: F) => ({
    schema: { body: record({ sessionId: text, ...fields }) },
  });

  api.post('/getServerTime', async () => ({ serverTime: now() }));

  const anyValue: Schema<unknown> = {};
  const test = {
    taskKey: text,
    data: listOf(record({ key: text, value: anyValue })),
    calculate: flag,
  };

  api.post(
    '/saveAssessmentTaskResult',
    body({ ...test, assessmentKey: text, assessmentDate: text }),
    async ({ body: { sessionId, ...result } }) => {
      const progress = progressOf({ sessionId });
      progress.count('assessment', result, () => {
        const { taskKey, assessmentKey, assessmentDate } = result;
        progress.finishTest(taskKey, result.data);
        progress.finishStep(assessmentKey, taskKey);
        if (result.calculate) {
          progress.finishAssessment(assessmentKey, timeOf(assessmentDate));
        }
      });
      return {};
    },
  );

  api.post(
    '/saveTrainingTaskResult/recalculate',
    body({ ...test, trainingKey: text, trainingDate: text }),
    async ({ body: { sessionId, ...result } }) => {
      const progress = progressOf({ sessionId });
      progress.count('training session', result, () => {
        progress.finishTest(result.taskKey, result.data);
        if (result.calculate) {
          const playedAt = timeOf(result.trainingDate);
          progress.finishTrainingSession(result.trainingKey, playedAt);
        }
      });
      return {};
    },
  );

  const game = { gameKey: text, level: number, sublevel: number, score: number, gameDate: text };
  api.post(
    '/saveGameResult',
    body({ gameStateData: record(game, { outReasonKey: text }) }),
    async ({ body: { sessionId, ...result } }) => {
      const progress = progressOf({ sessionId });
      progress.count('game', result, () => {
        const { gameKey, gameDate, outReasonKey, ...state } = result.gameStateData;
        const playedAt = timeOf(gameDate);
        const reachedTarget = outReasonKey === 'TARGET_SCORE_REACHED';
        progress.finishGame(gameKey, { ...state, playedAt }, reachedTarget);
      });
      return {};
    },
  );

  // Nothing follows from these two but the check of the session.
  for (const path of ['/saveGameStart', '/saveGameLaunch']) {
    api.post(path, body({}), async (request) => {
      userOf(request.body);
      return {};
    });
  }

  api.post('/saveUserDistressTime', body({ distressTime: number }), async (request) => {
    store
      .prepare('UPDATE users SET relaxation_seconds = relaxation_seconds + ? WHERE id = ?')
      .run(Math.round(request.body.distressTime), userOf(request.body));
    return {};
  });

  const keyed = record({ key: text });
  api.post(
    '/saveQuestions',
    body({ questions: listOf(record({ question: keyed, options: listOf(keyed) })) }),
    async (request) => {
      const userId = userOf(request.body);
      const write = store.prepare('INSERT OR REPLACE INTO answers VALUES (?, ?, ?)');
      for (const { question, options: chosen } of request.body.questions) {
        if (chosen.length) write.run(userId, question.key, chosen[0].key);
      }
      return {};
    },
  );

  api.post('/getQuestionsAnswers', body({ questionKeys: listOf(text) }), async (request) => {
    const userId = userOf(request.body);
    const read = store.prepare(
      'SELECT option_key FROM answers WHERE user_id = ? AND question_key = ?',
    );
    const questions = request.body.questionKeys.flatMap((key) => {
      const row = read.get(userId, key) as { option_key: string } | undefined;
      return row ? [{ question: { key }, options: [{ key: row.option_key }] }] : [];
    });
    return { questions };
  });

  api.post('/getUserStats', body({}), async (request) => {
    const userId = userOf(request.body);
    const progress = new Progress(store, userId);
    const user = store
      .prepare('SELECT birthday, relaxation_seconds FROM users WHERE id = ?')
      .get(userId) as { birthday: string; relaxation_seconds: number };
    const birthday = fromLocalDay(user.birthday);
    const age = birthday ? ageOn(new Date(now()), birthday) : 40;
    const overallScore = progress.scorePoints(1)[0]?.value ?? 0;
    const { areas, skills } = progress.profile;
    return {
      userAge: age,
      ageOverallScore: { value: cognitiveAge(overallScore, age) },
      numberOfSessions: progress.sessionTimes.length,
      userScoreAndSkills: {
        overallScore,
        topScore: progress.topScore,
        scientificSkillsByCategory: asList(areas),
        scientificSkills: asList(skills),
      },
      distressTime: user.relaxation_seconds,
      groupComparisonToolData: asList({
        USA_SCORE: averageScore(40),
        GENDER_SCORE: averageScore(38),
        AGE_SCORE: averageScore(age),
      }),
    };
  });

  api.post('/getWeeklyStreak', body({ userDate: text }), async (request) => {
    const localTime = timeOf(request.body.userDate);
    return progressOf(request.body).streak(streakDays, now(), localTime);
  });

  api.post('/getAssessmentSteps', body({ assessmentKey: text }), async (request) => {
    const { key, taskKeys } = initialAssessment;
    const finished = progressOf(request.body).finishedSteps(key);
    if (request.body.assessmentKey !== key) throw new Refusal(400, { error: 'Unknown assessment' });
    return { steps: taskKeys.map((taskKey) => ({ taskKey, finished: finished.has(taskKey) })) };
  });

  api.post('/getTrainingSteps', body({ trainingKey: text }), async (request) => {
    const taskKeys = progressOf(request.body).trainingSteps(request.body.trainingKey);
    return { steps: taskKeys.map((taskKey) => ({ taskKey })) };
  });

  api.post('/getGameState', body({ gameKey: text }), async (request) => {
    const { gameKey } = request.body;
    const { playedAt, level, sublevel, score } = progressOf(request.body).gameState(gameKey);
    const gameDate = toResultDate(new Date(playedAt));
    return { gameStateData: { gameKey, level, sublevel, score, gameDate } };
  });

  api.post('/getScoreEvolution', body({ numberOfPoints: number }), async (request) => {
    const points = progressOf(request.body).scorePoints(Math.floor(request.body.numberOfPoints));
    return {
      scores: points.map((point) => ({ ...point, date: new Date(point.date).toISOString() })),
    };
  });
}

const asList = (table: Record<string, number>) =>
  Object.entries(table).map(([key, value]) => ({ key, value }));

import type { Store } from './database';
import { drawTrainingSteps, skillsOfArea, skillsOfTask } from './programmes';
import {
  afterGame,
  afterTest,
  profileOf,
  ResultVariable,
  scoreOfTest,
  SkillScores,
} from './scores';
import { hashOf } from './secrets';

const dayMs = 24 * 3600 * 1000;

/** What this machine's clock shows, counted as if it were UTC. */
const timeOnClock = (time: number) => time - new Date(time).getTimezoneOffset() * 60_000;

export interface GameState {
  level: number;
  sublevel: number;
  score: number;
  playedAt: number;
}

/** What one user has played, and what follows from it. */
export class Progress {
  constructor(
    private readonly store: Store,
    private readonly userId: number,
  ) {}

  /**
   * Stores a result and runs what follows from it, both or neither. The app sends a result again when
   * it didn't see the answer: the repeat is known by its equal content and changes nothing.
   */
  count(kind: string, content: object, follow: () => void) {
    this.store.transaction(() => {
      const body = JSON.stringify(content);
      const { changes } = this.store
        .prepare('INSERT OR IGNORE INTO results VALUES (?, ?, ?, ?, ?)')
        .run(this.userId, hashOf(`${kind} ${body}`), kind, body, Date.now());
      if (changes) follow();
    })();
  }

  finishTest(taskKey: string, variables: readonly ResultVariable[]) {
    this.skillScores = afterTest(this.skillScores, skillsOfTask(taskKey), scoreOfTest(variables));
  }

  finishStep(assessmentKey: string, taskKey: string) {
    this.store
      .prepare('INSERT OR IGNORE INTO finished_steps VALUES (?, ?, ?)')
      .run(this.userId, assessmentKey, taskKey);
  }

  /** All its steps are open again afterwards. */
  finishAssessment(assessmentKey: string, playedAt: number) {
    this.addScorePoint(playedAt);
    this.store
      .prepare('DELETE FROM finished_steps WHERE user_id = ? AND assessment_key = ?')
      .run(this.userId, assessmentKey);
    this.store.prepare('UPDATE users SET finished_assessment = 1 WHERE id = ?').run(this.userId);
  }

  finishTrainingSession(trainingKey: string, playedAt: number) {
    this.addScorePoint(playedAt);
    this.store.prepare('INSERT INTO finished_sessions VALUES (?, ?)').run(this.userId, playedAt);
    this.store
      .prepare('DELETE FROM training_steps WHERE user_id = ? AND training_key = ?')
      .run(this.userId, trainingKey);
  }

  finishGame(gameKey: string, state: GameState, reachedTarget: boolean) {
    this.skillScores = afterGame(this.skillScores, skillsOfTask(gameKey), reachedTarget);
    // Results that waited in the app may come after newer ones.
    this.store
      .prepare(
        `INSERT INTO game_states VALUES (?, ?, ?, ?, ?, ?)
         ON CONFLICT DO UPDATE SET level = excluded.level, sublevel = excluded.sublevel,
           score = excluded.score, played_at = excluded.played_at
         WHERE excluded.played_at >= played_at`,
      )
      .run(this.userId, gameKey, state.level, state.sublevel, state.score, state.playedAt);
  }

  gameState(gameKey: string): GameState {
    const row = this.store
      .prepare(
        `SELECT level, sublevel, score, played_at AS playedAt FROM game_states
         WHERE user_id = ? AND game_key = ?`,
      )
      .get(this.userId, gameKey) as GameState | undefined;
    return row ?? { level: 1, sublevel: 0, score: 0, playedAt: 0 };
  }

  finishedSteps(assessmentKey: string): Set<string> {
    const rows = this.store
      .prepare('SELECT task_key FROM finished_steps WHERE user_id = ? AND assessment_key = ?')
      .all(this.userId, assessmentKey) as { task_key: string }[];
    return new Set(rows.map((row) => row.task_key));
  }

  /** A drawn session stays the same until it has been finished. */
  trainingSteps(trainingKey: string): string[] {
    const row = this.store
      .prepare('SELECT task_keys FROM training_steps WHERE user_id = ? AND training_key = ?')
      .get(this.userId, trainingKey) as { task_keys: string } | undefined;
    if (row) return row.task_keys.split(' ');

    const { created_at: registered } = this.store
      .prepare('SELECT created_at FROM users WHERE id = ?')
      .get(this.userId) as { created_at: number };
    const taskKeys = drawTrainingSteps(trainingKey, new Date(registered));
    this.store
      .prepare('INSERT INTO training_steps VALUES (?, ?, ?)')
      .run(this.userId, trainingKey, taskKeys.join(' '));
    return taskKeys;
  }

  /** Newest first. */
  scorePoints(limit: number): { id: number; value: number; date: number }[] {
    const rows = this.store
      .prepare(
        'SELECT id, value, date FROM score_points WHERE user_id = ? ORDER BY id DESC LIMIT ?',
      )
      .all(this.userId, limit) as { id: number; value: number; date: number }[];
    return rows;
  }

  get topScore(): number {
    const { top } = this.store
      .prepare('SELECT coalesce(max(value), 0) AS top FROM score_points WHERE user_id = ?')
      .get(this.userId) as { top: number };
    return top;
  }

  /** Scores show from the first whole assessment or session on. */
  get profile() {
    return profileOf(this.scorePoints(1).length ? this.skillScores : {}, skillsOfArea);
  }

  get sessionTimes(): number[] {
    const rows = this.store
      .prepare('SELECT played_at FROM finished_sessions WHERE user_id = ?')
      .all(this.userId) as { played_at: number }[];
    return rows.map((row) => row.played_at);
  }

  /**
   * For each of the last days, today last, whether a session was finished then. The user's clock is taken
   * to change on the same days as this machine's.
   */
  streak(numberOfDays: number, now: number, localTime: number): boolean[] {
    const ahead = localTime - timeOnClock(now);
    const dayOf = (time: number) => Math.floor((timeOnClock(time) + ahead) / dayMs);
    const days = new Set(this.sessionTimes.map(dayOf));
    const first = dayOf(now) - numberOfDays + 1;
    return Array.from({ length: numberOfDays }, (_, index) => days.has(first + index));
  }

  private addScorePoint(date: number) {
    const { overall } = profileOf(this.skillScores, skillsOfArea);
    this.store
      .prepare('INSERT INTO score_points (user_id, value, date) VALUES (?, ?, ?)')
      .run(this.userId, overall, date);
  }

  private get skillScores(): SkillScores {
    const rows = this.store
      .prepare('SELECT skill, score FROM skill_scores WHERE user_id = ?')
      .all(this.userId) as { skill: string; score: number }[];
    return Object.fromEntries(rows.map(({ skill, score }) => [skill, score]));
  }

  private set skillScores(scores: SkillScores) {
    const write = this.store.prepare('INSERT OR REPLACE INTO skill_scores VALUES (?, ?, ?)');
    for (const [skill, score] of Object.entries(scores)) write.run(this.userId, skill, score);
  }
}

import Database from 'libsql';
import { accessSync, constants, mkdirSync } from 'node:fs';
import { join } from 'node:path';

export type Store = Database.Database;

/** Each entry brings a database from the version of its index to the next. Add, never change. */
const versions = [
  `
  CREATE TABLE users (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    email TEXT NOT NULL UNIQUE COLLATE NOCASE,
    password TEXT NOT NULL,
    first_name TEXT NOT NULL DEFAULT '',
    last_name TEXT NOT NULL DEFAULT '',
    birthday TEXT NOT NULL DEFAULT '',
    gender TEXT NOT NULL DEFAULT '',
    locale TEXT NOT NULL DEFAULT '',
    opt_in INTEGER NOT NULL DEFAULT 0,
    origin TEXT NOT NULL DEFAULT '',
    created_at INTEGER NOT NULL,
    finished_assessment INTEGER NOT NULL DEFAULT 0,
    relaxation_seconds INTEGER NOT NULL DEFAULT 0,
    configuration TEXT NOT NULL DEFAULT '{}',
    device_token TEXT
  );

  -- Tokens are kept as hashes. The tokens of one sign-in share its number and end together.
  CREATE TABLE access_tokens (
    hash TEXT PRIMARY KEY,
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    sign_in TEXT NOT NULL,
    expires_at INTEGER NOT NULL
  );
  CREATE TABLE scoring_sessions (
    hash TEXT PRIMARY KEY,
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    expires_at INTEGER NOT NULL
  );

  CREATE TABLE event_counts (
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    name TEXT NOT NULL,
    amount INTEGER NOT NULL,
    PRIMARY KEY (user_id, name)
  );

  -- Everything that was played, as it came. The hash of the content tells a repeat.
  CREATE TABLE results (
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    hash TEXT NOT NULL,
    kind TEXT NOT NULL,
    body TEXT NOT NULL,
    received_at INTEGER NOT NULL,
    PRIMARY KEY (user_id, hash)
  );

  CREATE TABLE skill_scores (
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    skill TEXT NOT NULL,
    score REAL NOT NULL,
    PRIMARY KEY (user_id, skill)
  );
  CREATE TABLE score_points (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    value INTEGER NOT NULL,
    date INTEGER NOT NULL
  );
  CREATE TABLE finished_sessions (
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    played_at INTEGER NOT NULL
  );

  CREATE TABLE finished_steps (
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    assessment_key TEXT NOT NULL,
    task_key TEXT NOT NULL,
    PRIMARY KEY (user_id, assessment_key, task_key)
  );
  CREATE TABLE training_steps (
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    training_key TEXT NOT NULL,
    task_keys TEXT NOT NULL,
    PRIMARY KEY (user_id, training_key)
  );
  CREATE TABLE game_states (
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    game_key TEXT NOT NULL,
    level INTEGER NOT NULL,
    sublevel INTEGER NOT NULL,
    score INTEGER NOT NULL,
    played_at INTEGER NOT NULL,
    PRIMARY KEY (user_id, game_key)
  );
  CREATE TABLE answers (
    user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
    question_key TEXT NOT NULL,
    option_key TEXT NOT NULL,
    PRIMARY KEY (user_id, question_key)
  );
  `,
];

export function openDatabase(folder: string): Store {
  mkdirSync(folder, { recursive: true });
  accessSync(folder, constants.W_OK); // The database would tell it in words that help nobody.
  // Other processes write, too: scripts, or a second server.
  const database = new Database(join(folder, 'mindyard.sqlite'), { timeout: 5000 });
  database.exec('PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON;');

  const { user_version: version } = database.prepare('PRAGMA user_version').get() as {
    user_version: number;
  };
  if (version > versions.length) {
    throw new Error(`The data in ${folder} come from a newer version of these services.`);
  }
  for (const [index, statements] of versions.entries()) {
    if (index < version) continue;
    database.exec(`BEGIN; ${statements} PRAGMA user_version = ${index + 1}; COMMIT;`);
  }
  return database;
}

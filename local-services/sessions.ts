import { Context, Refusal } from './context';
import { hashOf, newToken, readSessionToken } from './secrets';

const dayMs = 24 * 3600 * 1000;
const allowedClockErrorMs = 10 * 60 * 1000;

/** Who is signed in: access tokens for the user-account API, session ids for the scoring server. */
export class Sessions {
  constructor(private readonly context: Context) {}

  /** A renewed token belongs to the same sign-in as the one before. */
  newAccessToken(userId: number, signIn = newToken()): string {
    const token = newToken();
    const { store, options } = this.context;
    // An expired token can still be renewed, so it is kept for a while.
    store.prepare('DELETE FROM access_tokens WHERE expires_at < ?').run(Date.now() - 90 * dayMs);
    store
      .prepare('INSERT INTO access_tokens VALUES (?, ?, ?, ?)')
      .run(hashOf(token), userId, signIn, Date.now() + options.accessTokenSeconds * 1000);
    return token;
  }

  /** The user and sign-in of an "Authorization" header. */
  ofAccessToken(header = '', { evenExpired = false } = {}): { userId: number; signIn: string } {
    const row = this.context.store
      .prepare('SELECT user_id, sign_in, expires_at FROM access_tokens WHERE hash = ?')
      .get(hashOf(header.replace(/^Bearer /, ''))) as
      { user_id: number; sign_in: string; expires_at: number } | undefined;
    if (!row || (row.expires_at <= Date.now() && !evenExpired)) throw new Refusal(401, {});
    return { userId: row.user_id, signIn: row.sign_in };
  }

  end(signIn: string) {
    this.context.store.prepare('DELETE FROM access_tokens WHERE sign_in = ?').run(signIn);
  }

  newScoringSession(userId: number): string {
    const id = newToken();
    const { store, options } = this.context;
    store.prepare('DELETE FROM scoring_sessions WHERE expires_at < ?').run(Date.now());
    store
      .prepare('INSERT INTO scoring_sessions VALUES (?, ?, ?)')
      .run(hashOf(id), userId, Date.now() + options.sessionIdSeconds * 1000);
    return id;
  }

  /** The user of the token that every request to the scoring server carries. */
  userOfScoringToken(token: string, serverTime: number): number {
    const content = readSessionToken(token);
    const row =
      content &&
      (this.context.store
        .prepare('SELECT user_id FROM scoring_sessions WHERE hash = ? AND expires_at > ?')
        .get(hashOf(content.sessionId), Date.now()) as { user_id: number } | undefined);
    // Written so that a time that is no number is refused, too.
    if (!row || !(Math.abs(content.time - serverTime) <= allowedClockErrorMs)) {
      throw new Refusal(401, {});
    }
    return row.user_id;
  }
}

import { createDecipheriv, createHash, randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { scoringServerTokenKey } from '../settings/development-keys';

const derive = promisify<string, Buffer, number, Buffer>(scrypt);

export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16);
  const hash = await derive(password, salt, 64);
  return `${salt.toString('base64')}:${hash.toString('base64')}`;
}

export async function isPassword(password: string, stored: string): Promise<boolean> {
  const [salt, hash] = stored.split(':').map((part) => Buffer.from(part, 'base64'));
  return timingSafeEqual(await derive(password, salt, 64), hash);
}

export const newToken = () => randomBytes(32).toString('base64url');

export const hashOf = (text: string) => createHash('sha256').update(text).digest('base64url');

/** Reads "<session id>|<milliseconds>" out of a token, or nothing when it wasn't made with the shared key. */
export function readSessionToken(token: string): { sessionId: string; time: number } | undefined {
  const bytes = Buffer.from(token, 'base64');
  try {
    const key = Buffer.from(scoringServerTokenKey, 'base64');
    const decipher = createDecipheriv('aes-256-cbc', key, bytes.subarray(0, 16));
    const content = decipher.update(bytes.subarray(16), undefined, 'utf8') + decipher.final('utf8');
    const [sessionId, time] = content.split('|');
    return { sessionId, time: Number(time) };
  } catch {
    return undefined;
  }
}

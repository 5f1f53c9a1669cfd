/*
 * Makes tokens with and without the browser's own encryption and decrypts both with Node's, which
 * proves that the two ways give the same format.
 */
import { webcrypto } from 'node:crypto';
import { afterEach, expect, it, vi } from 'vitest';
import { makeSessionIdToken } from './session-id-token';

/**
 * 32 bytes make it an AES-256 key.
 */
const key = webcrypto.getRandomValues(new Uint8Array(32));
const keyText = Buffer.from(key).toString('base64');

async function decrypt(token: string): Promise<string> {
  const bytes = Buffer.from(token, 'base64');
  const aesKey = await webcrypto.subtle.importKey('raw', key, 'AES-CBC', false, ['decrypt']);
  // The first 16 bytes are the initial vector, the rest is cipher text.
  const algorithm = { name: 'AES-CBC', iv: bytes.subarray(0, 16) };
  return Buffer.from(
    await webcrypto.subtle.decrypt(algorithm, aesKey, bytes.subarray(16)),
  ).toString();
}

afterEach(() => vi.unstubAllGlobals());

it.each([
  { page: 'secure', subtle: webcrypto.subtle },
  { page: 'not secure', subtle: undefined },
])('the server reads session id and time out of a token made on a $page page', async (page) => {
  // Called on another object, getRandomValues would throw, so it stays bound to its own.
  const getRandomValues = webcrypto.getRandomValues.bind(webcrypto);
  vi.stubGlobal('crypto', { subtle: page.subtle, getRandomValues });
  const tokens = [1, 2].map(() =>
    makeSessionIdToken('session-7', new Date(1234567890123), keyText),
  );

  const [first, second] = await Promise.all(tokens);

  expect(await decrypt(first)).toBe('session-7|1234567890123');
  // Same session, time and key: the random initial vector alone makes them differ.
  expect(first).not.toBe(second);
});

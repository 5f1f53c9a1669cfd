import type { InjectOptions } from 'fastify';
import { createCipheriv, randomBytes } from 'node:crypto';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { onTestFinished } from 'vitest';
import { scoringServerTokenKey } from '../settings/development-keys';
import { Options, readOptions } from './options';
import { createServer } from './server';
import type { BuildTask } from './task-builds';

/** A folder that goes with the test. */
export function temporaryFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'mindyard-'));
  onTestFinished(() => {
    try {
      rmSync(folder, { recursive: true, force: true });
    } catch (error) {
      // A database stays open until its statements are collected, and Windows deletes no open file.
      if (process.platform !== 'win32') throw error;
    }
  });
  return folder;
}

/** The services without a port, with a way to talk to them as the app does. */
export async function startServices(changes: Partial<Options> = {}, buildTask?: BuildTask) {
  const folder = temporaryFolder();
  const options = {
    ...readOptions({}),
    dataDir: join(folder, 'data'),
    siteDir: folder,
    archivesDir: folder,
    ...changes,
  };
  const lines: string[] = [];
  const server = await createServer(options, { print: (line) => lines.push(line), buildTask });
  onTestFinished(() => server.close());

  const ask = async (
    method: 'GET' | 'POST' | 'PUT' | 'DELETE',
    path: string,
    body?: object,
    token = '',
  ) => {
    const request: InjectOptions = { method, url: path, payload: body };
    if (token) request.headers = { authorization: `Bearer ${token}` };
    const answer = await server.inject(request);
    return { status: answer.statusCode, body: answer.json() };
  };
  const account = (
    method: Parameters<typeof ask>[0],
    path: string,
    body?: object,
    token?: string,
  ) => ask(method, `/solvaro-shopify-api/${path}`, body, token);

  /** Signs in with the ready-made account and gives a way to ask the scoring server. */
  const play = async () => {
    const { email, password } = options.account;
    const login = await account('POST', 'user/login', { emailId: email, password });
    const { body } = await account('POST', 'user/quorvane-auth', undefined, login.body.accessToken);
    return (path: string, fields: object = {}) =>
      ask('POST', `/KVRRestService/${path}`, {
        ...fields,
        sessionId: scoringToken(body.sessionId, Date.now()),
      });
  };
  return { server, lines, ask, account, play, options };
}

export function scoringToken(sessionId: string, time: number, key = scoringServerTokenKey): string {
  const vector = randomBytes(16);
  const cipher = createCipheriv('aes-256-cbc', Buffer.from(key, 'base64'), vector);
  return Buffer.concat([vector, cipher.update(`${sessionId}|${time}`), cipher.final()]).toString(
    'base64',
  );
}

import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CloudLogService } from './cloud-log.service';
import { SETTINGS } from './settings';

let lines: string[];

function startLog(production = true): CloudLogService {
  const settings = { production, cloudLogUrl: 'https://log.test', cloudLogToken: 'key' };
  TestBed.configureTestingModule({ providers: [{ provide: SETTINGS, useValue: settings }] });
  return TestBed.inject(CloudLogService);
}

beforeEach(() => {
  lines = [];
  vi.stubGlobal('fetch', async (_url: string, { body }: { body: string }) => {
    lines.push(JSON.parse(body).line);
    throw new TypeError('Failed to fetch');
  });
});
afterEach(() => vi.unstubAllGlobals());

it('writes only while a user is signed in', () => {
  const log = startLog();
  log.logMessage('too early');
  log.setUserId('7');
  log.logMessage('hello');
  log.setUserId('_NO_SESSION_');
  log.logError('too late');

  expect(lines).toEqual(['u7: Web [LOG] hello']);
});

it('sends a long text in numbered pieces', () => {
  const log = startLog();
  log.setUserId('7');
  log.logError('a'.repeat(2000) + 'b');

  expect(lines).toEqual([`u7: Web [ERROR] [1] ${'a'.repeat(2000)}`, 'u7: Web [ERROR] [2] b']);
});

it('sends long texts to their end, though a browser keeps only 64 KiB alive beyond the page', () => {
  let keptAlive = 0;
  vi.stubGlobal('fetch', async (_url: string, { body, keepalive }: RequestInit) => {
    const { size } = new Blob([body as string]);
    if (keepalive && (keptAlive += size) > 64 * 1024) throw new TypeError('Failed to fetch');
    lines.push(JSON.parse(body as string).line);
    return new Promise(() => undefined);
  });
  const log = startLog();
  log.setUserId('7');
  log.logMessage('short');
  log.logError('€'.repeat(100_000));

  expect(keptAlive).toBeGreaterThan(0);
  expect(lines).toHaveLength(51);
});

it('takes any value without throwing', () => {
  const log = startLog();
  log.setUserId('7');
  const circle: Record<string, unknown> = Object.create(null);
  circle['self'] = circle;
  [{ status: 500 }, undefined, new Error('Broken'), circle].forEach((value) => log.logError(value));

  expect(lines.map((line) => line.replace('u7: Web [ERROR] ', ''))).toEqual([
    '{"status":500}',
    'undefined',
    'Error: Broken',
    '[object Object]',
  ]);
});

it.each([
  { production: true, expected: 0 },
  { production: false, expected: 1 },
])('debug lines, production $production: $expected', ({ production, expected }) => {
  const log = startLog(production);
  log.setUserId('7');
  log.logDebugMessage('detail');
  expect(lines).toHaveLength(expected);
});

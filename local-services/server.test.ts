import { once } from 'node:events';
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { brotliDecompressSync } from 'node:zlib';
import { expect, it } from 'vitest';
import { cloudLogToken, storefrontAccessToken } from '../settings/development-keys';
import { startServices, temporaryFolder } from './testing';

it('serves the site as a real server would', async () => {
  const siteDir = temporaryFolder();
  mkdirSync(join(siteDir, 'assets'));
  writeFileSync(join(siteDir, 'index.html'), '<qrv-app-root></qrv-app-root>');
  writeFileSync(join(siteDir, 'main-ABCDEFGH.js'), 'start()');
  writeFileSync(join(siteDir, 'assets/rain.mp3'), '0123456789');
  const { server } = await startServices({ siteDir });
  const get = (url: string, headers = {}) => server.inject({ url, headers });

  const page = await get('/home?a=b.c', { accept: 'text/html,*/*' });
  expect([page.body, page.headers['cache-control']]).toEqual([
    '<qrv-app-root></qrv-app-root>',
    'no-cache',
  ]);
  const script = await get('/main-ABCDEFGH.js', { 'accept-encoding': 'gzip, br' });
  expect(script.headers['cache-control']).toContain('immutable');
  expect(brotliDecompressSync(script.rawPayload).toString()).toBe('start()');

  const part = await get('/assets/rain.mp3', { range: 'bytes=2-4', 'accept-encoding': 'br' });
  expect([part.statusCode, part.body]).toEqual([206, '234']);
  // A missing file must not come as the page with status 200.
  expect((await get('/assets/none.json', { accept: 'text/html' })).statusCode).toBe(404);
  expect((await get('/%2e%2e/%2e%2e/etc/passwd')).statusCode).not.toBe(200);
});

it('waits while somebody else writes to the database', async () => {
  const { play, options } = await startServices();
  const ask = await play();
  const other = new Worker(
    `const { parentPort, workerData } = require('node:worker_threads');
     const database = new (require('libsql'))(workerData);
     database.exec('BEGIN IMMEDIATE');
     parentPort.postMessage('writing');
     setTimeout(() => database.exec('COMMIT'), 300);`,
    { eval: true, workerData: join(options.dataDir, 'mindyard.sqlite') },
  );
  await once(other, 'message');
  expect((await ask('saveUserDistressTime', { distressTime: 60 })).status).toBe(200);
});

it('lets those who open a task or a relaxation item wait until it is built, and nobody else', async () => {
  const siteDir = temporaryFolder();
  const script = 'assets/tasks/training/SNAKE/js/Task.min.js';
  mkdirSync(dirname(join(siteDir, script)), { recursive: true });
  let finish = (_isBuilt: boolean) => {};
  const built = new Promise<boolean>((resolve) => (finish = resolve));
  const asked: string[] = [];
  const { server } = await startServices({ siteDir }, (kind, key) => {
    asked.push(`${kind}/${key}`);
    return key === 'SNAKE' ? built : Promise.resolve(false);
  });

  const snake = Promise.resolve(server.inject(script));
  const exists = 'exists?directory=application&path=www%2Fassets%2Ftasks%2Ftraining%2FSNAKE';
  const onPhone = Promise.resolve(server.inject(`/trial-device/phone1/${exists}`));
  expect((await server.inject('/app/assessment/THE_BALL.tar')).statusCode).toBe(503);
  expect((await server.inject('/app/spa/SOUNDSCAPES/RAIN.tar')).statusCode).toBe(503);
  expect(
    (await server.inject('/assets/spa/BREATHING/4-7-8_BREATHING/Portrait.mp4')).statusCode,
  ).toBe(503);
  const atOnce = [
    '/remote-config',
    '/spa/soundscapes/NATURE/WIND',
    '/assets/spa/SOUNDSCAPES/RAIN/Icon@2x.png',
  ];
  for (const url of atOnce) expect((await server.inject(url)).statusCode).not.toBe(503);

  writeFileSync(join(siteDir, script), 'snake');
  finish(true);
  expect((await snake).body).toBe('snake');
  await onPhone;
  expect(asked).toEqual([
    ...['training/SNAKE', 'training/SNAKE', 'assessment/THE_BALL'],
    ...['spa/RAIN', 'spa/4-7-8_BREATHING'],
  ]);
});

it('tells the size of an archive', async () => {
  const archivesDir = temporaryFolder();
  mkdirSync(join(archivesDir, 'training'));
  writeFileSync(join(archivesDir, 'training/SNAKE.tar'), 'x'.repeat(1024));
  const { server } = await startServices({ archivesDir });
  const head = await server.inject({ method: 'HEAD', url: '/app/training/SNAKE.tar' });
  expect([head.statusCode, head.headers['content-length']]).toEqual([200, '1024']);
  expect((await server.inject('/app/training/NONE.tar')).statusCode).toBe(404);
});

it.each([
  { email: 'robin@example.com', answer: { data: { customerRecover: { customerUserErrors: [] } } } },
  {
    email: 'no"body\\@example.com',
    answer: {
      data: { customerRecover: { customerUserErrors: [{ code: 'UNIDENTIFIED_CUSTOMER' }] } },
    },
  },
  { email: 'error-graphql@example.com', answer: { errors: [{ message: 'Throttled' }] } },
])('answers the password request of $email as the shop does', async ({ email, answer }) => {
  const { server } = await startServices();
  const ask = (token: string) =>
    server.inject({
      method: 'POST',
      url: '/api/graphql',
      headers: {
        'content-type': 'application/graphql',
        'x-shopify-storefront-access-token': token,
      },
      payload: `mutation { customerRecover(email: ${JSON.stringify(email)}) { customerUserErrors { code } } }`,
    });
  expect((await ask(storefrontAccessToken)).json()).toMatchObject(answer);
  expect((await ask('another')).statusCode).toBe(403);
});

it('prints log lines of the app only', async () => {
  const { server, lines } = await startServices();
  const log = (token: string, line: string) =>
    server.inject({
      method: 'POST',
      url: '/log',
      headers: { 'content-type': 'text/plain' },
      payload: JSON.stringify({ token, line }),
    });
  expect((await log(cloudLogToken, 'u1: Web [LOG] \u001b[2Jhello')).statusCode).toBe(204);
  expect((await log('another', 'no')).statusCode).toBe(403);
  expect(lines).toEqual(['u1: Web [LOG]  [2Jhello']);
});

it('fails where the start options say so', async () => {
  const { ask, server } = await startServices({
    faults: { '/KVRRestService/getServerTime': '503', '/remote-config': 'page' },
  });
  expect((await ask('POST', '/KVRRestService/getServerTime', {})).status).toBe(503);
  expect((await server.inject('/remote-config')).body).toContain('<!doctype html>');
  expect((await ask('GET', '/description/versions/minimum-device-versions')).body).toEqual([]);
});

import { execFileSync } from 'node:child_process';
import { mkdirSync, symlinkSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { expect, it } from 'vitest';
import { startServices, temporaryFolder } from './testing';

async function startDevice() {
  const siteDir = temporaryFolder();
  const { server, options } = await startServices({ siteDir });
  const ask = async (
    operation: string,
    values: Record<string, string>,
    payload?: Buffer | string,
  ) => {
    const answer = await server.inject({
      method: 'POST',
      url: `/trial-device/phone1/${operation}?${new URLSearchParams(values)}`,
      headers: { 'content-type': 'application/octet-stream' },
      payload,
    });
    return answer.body.startsWith('{"error"') ? answer.json().error : answer.body;
  };
  const fileOfSite = (path: string) => {
    mkdirSync(join(siteDir, dirname(path)), { recursive: true });
    writeFileSync(join(siteDir, path), 'content');
  };
  return { server, ask, fileOfSite, devices: join(options.dataDir, 'devices') };
}

it('keeps files as a phone does, and gives them addresses', async () => {
  const { server, ask } = await startDevice();
  const staging = { directory: 'cache', path: 'decoded' };
  const file = { ...staging, path: 'decoded/a b.txt', replace: 'true' };

  expect(await ask('write', file, 'text')).toMatch(/^NOT_FOUND_ERR/); // Nobody has made the folder.
  await ask('createFolder', staging);
  await ask('write', file, 'text');
  await ask('append', file, '|local');
  await ask('move', { ...staging, toDirectory: 'data', toPath: 'ondemand^GAME' });
  expect(await ask('exists', staging)).toMatch(/^NOT_FOUND_ERR/);

  const address = '/_app_file_/phone1/data/ondemand%5EGAME/a%20b.txt';
  expect((await server.inject(address)).body).toBe('text|local');

  await ask('createFolder', staging);
  await ask('write', file, 'text');
  const onFilledFolder = { ...staging, toDirectory: 'data', toPath: 'ondemand^GAME' };
  expect(await ask('move', onFilledFolder)).toMatch(/^INVALID_MODIFICATION_ERR/);
});

it('carries only the scripts of tasks that are downloaded', async () => {
  const { ask, fileOfSite } = await startDevice();
  fileOfSite('assets/tasks/training/SNAKE/js/Task.min.js');
  fileOfSite('assets/tasksCode/training/SNAKE/js/Task.min.js');
  fileOfSite('assets/tasks/training/MAHJONG/js/Task.min.js');
  const isShipped = async (path: string) =>
    (await ask('exists', { directory: 'application', path: `www/assets/${path}` })) === 'true';

  expect(await isShipped('tasks/training/MAHJONG')).toBe(true);
  expect(await isShipped('tasks/training/SNAKE')).toBe(false);
  expect(await isShipped('tasksCode/training/SNAKE/js')).toBe(true);

  const file = { directory: 'application', path: 'www/index.html', replace: 'true' };
  expect(await ask('write', file, 'text')).toBe('No directory');
});

it('runs the commands that unpack an archive, below its own folder only', async () => {
  const { ask } = await startDevice();
  const folder = temporaryFolder();
  writeFileSync(join(folder, 'one.txt'), 'one');
  const archive = execFileSync('tar', ['-cf', '-', '-C', folder, './one.txt']);
  await ask('write', { directory: 'externalCache', path: 'GAME.1.tar', replace: 'true' }, archive);

  const run = async (line: string) => JSON.parse(await ask('shell', {}, line));
  const cache = '/trial/phone1/externalCache/';
  expect(await run(`tar -tf "${cache}GAME.1.tar"`)).toEqual({
    exitStatus: 0,
    output: './one.txt\n',
  });
  expect(await run(`tail -c 512 "${cache}GAME.1.tar" | tr -d '\\0' | wc -c`)).toEqual({
    exitStatus: 0,
    output: '0\n',
  });
  const unpack = `mkdir -p "${cache}new/GAME" ; tar -voxf "${cache}GAME.1.tar" -C "${cache}new/GAME"`;
  expect(await run(unpack)).toMatchObject({ exitStatus: 0 });
  expect(await ask('read', { directory: 'externalCache', path: 'new/GAME/one.txt' })).toBe('one');

  expect(await run('rm -r /')).toMatchObject({ exitStatus: 127 });
  expect(await ask('shell', {}, 'tar -tf "/trial/phone1/../../x.tar"')).toMatch(/lies outside/);
});

// Windows lets few people make links.
it.skipIf(process.platform === 'win32')('is led out of its folder by no link', async () => {
  const { server, ask, devices } = await startDevice();
  const outside = temporaryFolder();
  writeFileSync(join(outside, 'secret.txt'), 'secret');
  symlinkSync(outside, join(outside, 'link'));
  const archive = execFileSync('tar', ['-cf', '-', '-C', outside, 'link']);
  await ask('write', { directory: 'cache', path: 'GAME.tar', replace: 'true' }, archive);

  const cache = '/trial/phone1/cache/';
  const unpack = `mkdir -p "${cache}GAME" ; tar -voxf "${cache}GAME.tar" -C "${cache}GAME"`;
  expect(JSON.parse(await ask('shell', {}, unpack))).toMatchObject({ exitStatus: 1 });
  expect(await ask('exists', { directory: 'cache', path: 'GAME/link' })).toMatch(/^NOT_FOUND_ERR/);

  // Nor by one that is there already.
  symlinkSync(outside, join(devices, 'phone1/cache/GAME/link'));
  const file = { directory: 'cache', path: 'GAME/link/secret.txt', replace: 'true' };
  expect(await ask('read', file)).toMatch(/lies outside/);
  expect(await ask('write', file, 'changed')).toMatch(/lies outside/);
  const address = '/_app_file_/phone1/cache/GAME/link/secret.txt';
  expect((await server.inject(address)).statusCode).toBe(404);
});

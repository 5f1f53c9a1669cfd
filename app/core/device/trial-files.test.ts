/*
 * Checks that TrialFiles moves a folder with its contents and rejects with a device's error names.
 * No fetch is stubbed here, so the tests need something that answers under /trial-device.
 */
import { Blob } from 'node:buffer';
import { afterAll, expect, it, vi } from 'vitest';
import { TrialFiles } from './trial-files';

// The test page's own can't be read.
vi.stubGlobal('Blob', Blob);
afterAll(() => vi.unstubAllGlobals());

const read = async (files: TrialFiles, path: string) =>
  new TextDecoder().decode(await files.readBytes('data', path));

it('moves a folder with all that lies in it', async () => {
  const files = new TrialFiles();
  await files.createFolder('cache', 'decoded/GAME');
  await files.write('cache', 'decoded/GAME/js/Task.js', 'code', true);
  await files.move('cache', 'decoded/GAME', 'data', 'GAME');
  await files.append('data', 'GAME/js/Task.js', '!');

  expect(await read(files, 'GAME/js/Task.js')).toBe('code!');
  // A path that is gone makes exists reject; it doesn't resolve to false.
  await expect(files.exists('cache', 'decoded/GAME')).rejects.toThrow('NOT_FOUND_ERR');
});

it('names its errors as a device does', async () => {
  const files = new TrialFiles();
  await files.write('data', 'A/one', '1', true);
  await files.write('data', 'B/two', '2', true);

  await expect(files.readBytes('data', 'C')).rejects.toThrow('NOT_FOUND_ERR');
  await expect(files.move('data', 'A', 'data', 'B')).rejects.toThrow('INVALID_MODIFICATION_ERR');
  // A refused move must leave its source where it was.
  expect(await read(files, 'A/one')).toBe('1');
});

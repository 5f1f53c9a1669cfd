import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, it } from 'vitest';
import { writeTar } from './tar';

const folder = mkdtempSync(join(tmpdir(), 'tar-'));
afterEach(() => rmSync(folder, { recursive: true }));

it('writes archives that the system unpacks, with folders before their files', () => {
  const long = `assets/${'deep-folder/'.repeat(9)}picture.png`;
  const files = new Map([
    ['assets/xml/levelsConfig.xml', Buffer.from('<levels/>')],
    [long, Buffer.alloc(1025, 7)],
    ['timestamp.txt', Buffer.alloc(0)],
  ]);
  const archive = writeTar(files, new Date(0));

  const listed = execFileSync('tar', ['-tf', '-'], { input: archive }).toString().split(/\r?\n/);
  expect(listed.indexOf('assets/xml/')).toBeLessThan(listed.indexOf('assets/xml/levelsConfig.xml'));
  execFileSync('tar', ['-xf', '-', '-C', folder], { input: archive });
  for (const [path, content] of files) expect(readFileSync(join(folder, path))).toEqual(content);

  const tooLong = new Map([['x'.repeat(101), Buffer.alloc(0)]]);
  expect(() => writeTar(tooLong, new Date(0))).toThrow('too long');
});

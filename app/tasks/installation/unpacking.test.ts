import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { CloudLogDouble } from '../../data/testing/server-double';
import { readTar } from './tar-reader';
import { Phone } from './testing/phone';
import { decodeDownloadedArchive, unpackTarBuffer } from './unpacking';

const deep = `assets/${'a-long-folder-name/'.repeat(6)}picture.png`;
const game = { 'timestamp.txt': '1|a', 'assets/xml/levelsConfig.xml': '<levels/>', [deep]: 'p' };

/** Packs files with the system's own program. `options` come before the names. */
function makeTar(
  files: Record<string, string>,
  { names = ['.'], options = [] as string[] } = {},
): Uint8Array<ArrayBuffer> {
  const folder = mkdtempSync(join(tmpdir(), 'archive-'));
  try {
    const inner = join(folder, 'content');
    for (const [path, text] of Object.entries(files)) {
      mkdirSync(join(inner, dirname(path)), { recursive: true });
      writeFileSync(join(inner, path), text);
    }
    return Uint8Array.from(
      execFileSync('tar', ['--format=ustar', '-C', inner, ...options, '-cf', '-', ...names]),
    );
  } finally {
    rmSync(folder, { recursive: true });
  }
}

beforeEach(() => {
  for (const name of ['log', 'error'] as const) {
    vi.spyOn(console, name).mockImplementation(() => undefined);
  }
});

async function unpack(archive: Uint8Array<ArrayBuffer>) {
  const phone = new Phone();
  const progress: number[] = [];
  const report = (percent: number) => progress.push(percent);
  const outcome = await unpackTarBuffer(
    archive.buffer,
    'cache',
    'new/GAME',
    report,
    phone.files,
  ).then(() => 'unpacked', String);
  return { phone, progress, outcome };
}

it.each([
  { from: 'the folder', names: ['.'] },
  { from: 'its entries', names: ['assets', 'timestamp.txt'] },
])('unpacks what the system has packed from $from, long paths included', async ({ names }) => {
  const { phone, outcome } = await unpack(makeTar(game, { names }));

  expect(outcome).toBe('unpacked');
  for (const [path, text] of Object.entries(game)) {
    expect(phone.textOf(`cache/new/GAME/${path}`)).toBe(text);
  }
});

it('reports each entry, and leaves out links and the extras of macOS', async () => {
  const files = { 'a.txt': 'a', '._a.txt': 'extra' };
  const archive = makeTar(files, {
    names: ['./a.txt', './._a.txt'],
  });
  const { phone, progress } = await unpack(archive);

  expect(progress).toEqual([50, 100]);
  expect(phone.pathsIn('cache/new/GAME')).toEqual(['a.txt']);
});

const whole = makeTar(game);
const damaged = whole.slice();
damaged[3] ^= 1;

const brokenArchives = [
  {
    what: 'an archive with a way out of its folder',
    archive: makeTar(game, { names: ['.', '../content/timestamp.txt'], options: ['-P'] }),
    error: /names a path outside/,
  },
  { what: 'one cut short', archive: whole.slice(0, 1800), error: /ends too early/ },
  { what: 'one cut between two files', archive: whole.slice(0, 512), error: /ends too early/ },
  { what: 'an empty one', archive: new Uint8Array(10_240), error: /is empty/ },
  { what: 'a damaged one', archive: damaged, error: /no archive/ },
  {
    what: 'one with an entry that leads backwards',
    archive: withFirstSize(whole, '-0000001000'),
    error: /impossible size/,
  },
  {
    what: 'the web page of a hotel network',
    archive: new TextEncoder().encode('<html>Welcome!</html>'.repeat(50)),
    error: /no archive/,
  },
];

/** `size` is the text in the archive's first header, whose checksum stays right. */
function withFirstSize(archive: Uint8Array<ArrayBuffer>, size: string): Uint8Array<ArrayBuffer> {
  const changed = archive.slice();
  changed.set(new TextEncoder().encode(size), 124);
  changed.fill(32, 148, 156);
  const sum = changed.subarray(0, 512).reduce((total, byte) => total + byte, 0);
  changed.set(new TextEncoder().encode(`${sum.toString(8).padStart(6, '0')}\0`), 148);
  return changed;
}

it.each(brokenArchives)('refuses $what whole', async ({ archive, error }) => {
  const { phone, outcome } = await unpack(archive);

  expect(outcome).toMatch(error);
  expect(phone.entries.size).toBe(0);
});

it('tells the two fields of a long path apart', () => {
  const entry = readTar(makeTar(game).buffer).find(({ name }) => name.endsWith('picture.png'))!;
  expect(`${entry.namePrefix}/${entry.name}`).toBe(`./${deep}`);
});

describe.skipIf(process.platform === 'win32')('on Android, whose own programs do it,', () => {
  const root = mkdtempSync(join(tmpdir(), 'phone-'));
  const staging = join(root, 'decoded_task/SNAKE');
  afterAll(() => rmSync(root, { recursive: true }));

  const run = async (line: string) => {
    const { status, stdout, stderr } = spawnSync('sh', ['-c', line], { encoding: 'utf8' });
    return { exitStatus: status ?? 1, output: stdout + stderr };
  };
  const decode = (archive: Uint8Array) => {
    writeFileSync(join(root, 'SNAKE.1.tar'), archive);
    const { bridge, files } = new Phone();
    files.addressOf = () => `file://${root}`;
    window.nativeBridge = { ...bridge, platformId: 'android', shell: { run } };
    return decodeDownloadedArchive({
      directory: 'externalCache',
      fileName: 'SNAKE.1.tar',
      folder: 'decoded_task/SNAKE',
      cloudLog: new CloudLogDouble() as never,
      onDecoding: () => undefined,
      onProgress: () => undefined,
    });
  };

  it.each(brokenArchives)('refuses $what whole', async ({ archive }) => {
    await expect(decode(archive)).rejects.toBeTruthy();
    expect(existsSync(staging)).toBe(false);
  });

  it('puts the files into the staging folder', async () => {
    await decode(whole);
    expect(readFileSync(join(staging, deep), 'utf8')).toBe('p');
  });
});

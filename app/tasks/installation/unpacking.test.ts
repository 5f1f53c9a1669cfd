import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { beforeEach, describe, expect, it, vi } from 'vitest';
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

describe('refuses whole, and writes nothing of,', () => {
  const whole = makeTar(game);
  const damaged = whole.slice();
  damaged[3] ^= 1;

  it.each([
    {
      what: 'an archive with a way out of its folder',
      archive: makeTar(game, { options: ['-P', '--transform=s,timestamp,../../timestamp,'] }),
      error: /names a path outside/,
    },
    { what: 'one cut short', archive: whole.slice(0, 1800), error: /ends too early/ },
    { what: 'one that lacks its end', archive: whole.slice(0, 512), error: /ends too early/ },
    { what: 'a damaged one', archive: damaged, error: /no archive/ },
    {
      what: 'the web page of a hotel network',
      archive: new TextEncoder().encode('<html>Welcome!</html>'.repeat(50)),
      error: /no archive/,
    },
  ])('$what', async ({ archive, error }) => {
    const { phone, outcome } = await unpack(archive);

    expect(outcome).toMatch(error);
    expect(phone.entries.size).toBe(0);
  });
});

it('tells the two fields of a long path apart', () => {
  const entry = readTar(makeTar(game).buffer).find(({ name }) => name.endsWith('picture.png'))!;
  expect(`${entry.namePrefix}/${entry.name}`).toBe(`./${deep}`);
});

describe('on Android', () => {
  const lines: string[] = [];
  const decode = (answers: Record<string, { exitStatus: number; output: string }>) => {
    lines.length = 0;
    const run = async (line: string) => {
      lines.push(line);
      return answers[line.split(' ')[0]] ?? { exitStatus: 0, output: '' };
    };
    window.nativeBridge = { ...new Phone().bridge, platformId: 'android', shell: { run } };
    return decodeDownloadedArchive({
      directory: 'externalCache',
      fileName: 'SNAKE.1.tar',
      folder: 'decoded_task/SNAKE',
      cloudLog: new CloudLogDouble() as never,
      onDecoding: () => undefined,
      onProgress: () => undefined,
    });
  };

  it('leaves it to the system, which puts the files into the staging folder', async () => {
    await decode({ tar: { exitStatus: 0, output: './\n./timestamp.txt\n' } });
    expect(lines).toEqual([
      'tar -tf "/externalCache/SNAKE.1.tar"',
      'mkdir -p "/externalCache/decoded_task/SNAKE" ; ' +
        'tar -voxf "/externalCache/SNAKE.1.tar" -C "/externalCache/decoded_task/SNAKE"',
    ]);
  });

  it.each([
    { what: 'a path outside', tar: { exitStatus: 0, output: 'a\nb/../../x\n' } },
    { what: 'no archive at all', tar: { exitStatus: 1, output: 'not a tar' } },
  ])('unpacks nothing when the list of names shows $what', async ({ tar }) => {
    await expect(decode({ tar })).rejects.toBeTruthy();
    expect(lines).toHaveLength(1);
  });
});

import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { writeTar } from '../../../tools/tasks/tar';
import { CloudLogService } from '../../core/cloud-log.service';
import { SETTINGS } from '../../core/settings';
import { CloudLogDouble } from '../../data/testing/server-double';
import { State, TasksSyncService } from './tasks-sync.service';
import { Phone } from './testing/phone';

const settings = {
  production: true,
  taskDownloadBaseUrl: 'https://tasks.test',
};
const urlOf = (path: string, version = 'v1') => `https://tasks.test/omnibus/${version}/${path}.tar`;
const assets = { 'timestamp.txt': '1|a', 'assets/xml/levelsConfig.xml': '<levels/>' };
const makeTar = (files: Record<string, string>) => {
  const contents = Object.entries(files).map(
    ([path, text]) => [path, new TextEncoder().encode(text)] as const,
  );
  return Uint8Array.from(writeTar(new Map(contents), new Date(0)));
};
const archives = {
  [urlOf('assessment/THE_BALL')]: makeTar({ ...assets, 'js/Task.min.js': 'other code' }),
  [urlOf('training/SNAKE')]: makeTar(assets),
  [urlOf('training/DIGITS')]: makeTar({ ...assets, 'js/Task.min.js': 'own code' }),
};
const nextRelease = { [urlOf('training/DIGITS', 'v2')]: archives[urlOf('training/DIGITS')] };
const installedSnake = 'data/ondemand^v1^training^SNAKE';

let phone: Phone;

/** A page of the app. All pages share the phone. */
function openPage(omnibusVersion = 'v1') {
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      { provide: SETTINGS, useValue: { ...settings, omnibusVersion } },
      { provide: CloudLogService, useValue: new CloudLogDouble() },
    ],
  });
  const tasks = TestBed.inject(TasksSyncService);
  const states: string[] = [];
  tasks.installOmnibusState$.subscribe((state) => states.push(State[state]));
  const isIdle = () => vi.waitFor(() => expect(tasks.isNotIdle).toBe(false));
  return { tasks, states, isIdle };
}

beforeEach(() => {
  for (const name of ['log', 'error'] as const) {
    vi.spyOn(console, name).mockImplementation(() => undefined);
  }
  phone = new Phone({ ...archives, ...nextRelease });
  phone.addFile('application/www/assets/tasksCode/training/SNAKE/js/Task.min.js', 'code');
  phone.addFile('application/www/assets/tasksCode/assessment/THE_BALL/js/Task.min.js', 'code');
  phone.addFile('application/www/assets/tasks/training/MAHJONG/js/Task.min.js', 'code');
  window.nativeBridge = phone.bridge;
});
afterEach(() => delete window.nativeBridge);

it('installs what is missing, with the scripts of the app where it has some', async () => {
  const { tasks, states, isIdle } = openPage();
  tasks.installTasksIfRequired(['THE_BALL'], ['MAHJONG', 'SNAKE', 'DIGITS']);
  tasks.installTasksIfRequired([], ['SNAKE']); // The second tap.
  expect(tasks.isNotIdle).toBe(true);
  await isIdle();

  const each = ['downloadingData', 'loadingInMemory', 'decodingData', 'idle'];
  expect(states).toEqual(['idle', ...each, ...each, ...each]);
  expect(phone.downloads).toEqual(Object.keys(archives));
  expect(phone.textOf(`${installedSnake}/js/Task.min.js`)).toBe('code');
  expect(phone.textOf(`${installedSnake}/timestamp.txt`)).toBe('1|a|local');
  expect(phone.textOf('data/ondemand^v1^assessment^THE_BALL/js/Task.min.js')).toBe('code');
  expect(phone.textOf('data/ondemand^v1^training^DIGITS/js/Task.min.js')).toBe('own code');
  expect(await tasks.directoryForTaskWithKey('SNAKE', false)).toBe(
    'https://phone.test/data/ondemand%5Ev1%5Etraining%5ESNAKE',
  );
  expect(await tasks.areTaskKeysAvailable([{ SNAKE: false }, { THE_BALL: true }])).toBe(true);
});

it('takes the copy that came with the app before an installed one', async () => {
  phone.addFile('data/ondemand^v1^training^MAHJONG/js/Task.min.js', 'old');
  const folder = await openPage().tasks.directoryForTaskWithKey('MAHJONG', false);
  expect(folder).toBe('https://phone.test/application/www/assets/tasks/training/MAHJONG');
});

it.each([
  { fault: 'download_fail: 404', state: 'networkError' },
  { fault: 'Download cancelled', state: 'networkError' },
  { fault: 'no space left on device', state: 'diskError' },
  { fault: new Error('QUOTA_EXCEEDED_ERR'), state: 'diskError', step: 4 },
  { fault: new Error('INVALID_MODIFICATION_ERR'), state: 'diskError' },
  { fault: 'anything else', state: 'genericError' },
])('$fault ends the list with $state', async ({ fault, state, step = 2 }) => {
  const { tasks, states, isIdle } = openPage();
  let steps = 0;
  phone.beforeStep = () => {
    if (++steps === step) throw fault;
  };
  tasks.installTasksIfRequired([], ['SNAKE', 'DIGITS']);
  await isIdle();

  expect(states.slice(-2)).toEqual([state, 'idle']);
  expect(phone.downloads).toHaveLength(1);
  expect([...phone.pathsIn('data'), ...phone.pathsIn('cache')]).not.toContainEqual(
    expect.stringMatching(/SNAKE/),
  );
});

it('removes what earlier versions have installed before it downloads something new', async () => {
  const install = async (version: string, key: string) => {
    const { tasks, isIdle } = openPage(version);
    tasks.installTasksIfRequired([], [key]);
    await isIdle();
    const folders = phone.pathsIn('data').map((path) => path.split('/')[0]);
    return [...new Set(folders)];
  };
  const [snake, digits] = ['SNAKE', 'DIGITS'].map((key) => `ondemand^v1^training^${key}`);
  expect(await install('v1', 'SNAKE')).toEqual([snake]);
  expect(await install('v1', 'DIGITS')).toEqual([snake, digits]);
  expect(await install('v2', 'SNAKE')).toEqual([]); // There is no such archive.
  expect(await install('v2', 'DIGITS')).toEqual(['ondemand^v2^training^DIGITS']);
});

it('installs only tasks that it knows', async () => {
  const { tasks, states, isIdle } = openPage();
  phone.addFile('data/x/js/Task.min.js', 'code');
  const key = '../../../x';
  expect(await tasks.isSingleTaskInstalledWithKey(key, false)).toBe(false);
  tasks.installTasksIfRequired([], [key]);
  await isIdle();

  expect(states).toEqual(['idle', 'genericError', 'idle']);
  expect(phone.downloads).toEqual([]);
  expect(await tasks.removeTaskWithKey(key, false)).toBe(false);
});

describe('an install that breaks off', () => {
  /** How many steps a whole install takes. */
  async function countSteps(): Promise<number> {
    let steps = 0;
    phone.beforeStep = () => void steps++;
    const { tasks, isIdle } = openPage();
    tasks.installTasksIfRequired([], ['SNAKE']);
    await isIdle();
    await tasks.removeTaskWithKey('SNAKE', false);
    return steps;
  }
  const isComplete = () => {
    const paths = phone.pathsIn(installedSnake);
    return ['js/Task.min.js', 'assets/xml/levelsConfig.xml'].every((path) => paths.includes(path));
  };

  it.each([
    { how: 'by an error', stop: () => Promise.reject(new Error('broken')) },
    { how: 'with its page', stop: () => new Promise<never>(() => undefined) },
  ])('$how, at whatever step, leaves no half task, and the next one succeeds', async ({ stop }) => {
    const steps = await countSteps();
    expect(steps).toBeGreaterThan(10);

    for (let broken = 1; broken <= steps; broken++) {
      let step = 0;
      const reached = new Promise<void>((resolve) => {
        phone.beforeStep = () => {
          if (++step !== broken) return undefined;
          resolve();
          return stop();
        };
      });
      openPage().tasks.installTasksIfRequired([], ['SNAKE']);
      await reached;
      await new Promise((resolve) => setTimeout(resolve));
      expect(phone.pathsIn(installedSnake).length === 0 || isComplete()).toBe(true);

      phone.beforeStep = () => undefined;
      const next = openPage();
      next.tasks.installTasksIfRequired([], ['SNAKE']);
      await next.isIdle();
      expect(isComplete()).toBe(true);
      expect(await next.tasks.removeTaskWithKey('SNAKE', false)).toBe(true);
      expect(phone.pathsIn('data')).toEqual([]);
    }
  });
});

it('finds every task on the site when there is no device', async () => {
  delete window.nativeBridge;
  const { tasks, states, isIdle } = openPage();
  tasks.installTasksIfRequired([], ['SNAKE']);
  await isIdle();

  expect(states).toEqual(['idle']);
  expect(await tasks.directoryForTaskWithKey('SNAKE', false)).toBe(
    `${location.origin}/assets/tasks/training/SNAKE`,
  );
  await expect(tasks.downloadAndInstallTaskWithKey('SNAKE', false)).rejects.toBe(
    'no native file plugin!',
  );
});

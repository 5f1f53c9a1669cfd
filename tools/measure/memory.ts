// Whether games leave anything behind: in the app, and in one page that runs a task again and again.
// npm run measure -- memory
// With a key, only that game in one page: npm run measure -- memory ECHO_RACE
import type { Page } from '@playwright/test';
import { finishGame, signInAsNewUser, startTasksQuickly } from '../../e2e/app';
import { giveUp } from '../prepare.mjs';
import { engineOf, findTasks } from '../tasks/task-folder';
import { countUnended, watchMakers } from './unended';
import { WITHOUT_WEBGL, measureSite } from './site';

const GAMES = 30;
const RUNS = 50;
/** By then all that is made once is there. */
const SETTLED = 2;
/** What the browser compiles in passing would count as memory. */
const WITHOUT_COMPILER = '--js-flags=--no-opt --no-maglev --no-sparkplug';

type Figures = Record<string, number>;

/** What is there after a clean-up. */
async function count(page: Page): Promise<Figures> {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  // What a first clean-up sets free may hold more.
  for (let i = 0; i < 3; i++) {
    await session.send('HeapProfiler.collectGarbage');
    await page.waitForTimeout(200);
  }
  const { metrics } = await session.send('Performance.getMetrics');
  await session.detach();
  const { JSHeapUsedSize, Nodes, JSEventListeners, Documents } = Object.fromEntries(
    metrics.map(({ name, value }) => [name, value]),
  );
  return {
    'heap in MB': Math.round(JSHeapUsedSize / 1e5) / 10,
    'page nodes': Nodes,
    listeners: JSEventListeners,
    documents: Documents,
  };
}

/** From the gym into a game, and back by way of its result. */
async function playGame(page: Page) {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await press(/^Play /);
  await page.waitForURL(/task-instructions/);
  const [, key] = /instructions\/(\w+)/.exec(page.url())!;
  await press(/^Start /);
  await finishGame(page, key);
  await press('Continue');
  await press('Finish');
}

async function countInApp(page: Page): Promise<Figures[]> {
  await startTasksQuickly(page);
  await signInAsNewUser(page);
  await page.goto('/#/gym?showTasks=true');
  const counted: Figures[] = [];
  for (let game = 1; game <= GAMES; game++) {
    await playGame(page);
    if (game === SETTLED || game === GAMES) counted.push(await count(page));
  }
  return counted;
}

async function countInPage(page: Page, key: string): Promise<Figures[]> {
  await page.addInitScript(watchMakers);
  await page.goto('/assets/tasks/task-loader.html');
  await page.evaluate(`(async () => {
    await loadScriptWithPath('${engineOf(key)}.min.js');
    const folder = 'training/${key}';
    const texts = await (await fetch('/assets/i18n/en/' + folder + '.json')).json();
    const padding = { top: 0, left: 0, right: 0, bottom: 0 };
    await loadTaskWithPath(folder + '/js/Task.min', '${key}', padding);
    runTask = async () => {
      await new Promise((whenLoadingFinished) => {
        const actions = { gameTime: 60, whenLoadingFinished };
        ${key}.initTask(undefined, texts, [], folder, { level: 2 }, false, actions, 60);
        ${key}.startTask();
      });
      await new Promise((resolve) => setTimeout(resolve, 100));
      ${key}.destroyTask();
      await new Promise((resolve) => setTimeout(resolve, 100));
    };
  })()`);
  const counted: Figures[] = [];
  for (let run = 1; run <= RUNS; run++) {
    await page.evaluate('runTask()');
    if (run !== SETTLED && run !== RUNS) continue;
    const figures = await count(page);
    counted.push({ ...figures, ...(await page.evaluate(countUnended)) });
  }
  return counted;
}

const rows = (place: string, [first, last]: Figures[]) =>
  Object.fromEntries(
    Object.keys(first).map((name) => [`${place}: ${name}`, `${first[name]} → ${last[name]}`]),
  );

const [, , wanted] = process.argv;
const key = wanted ?? 'SAMPLE_TASK';
const isGame = (await findTasks()).some((task) => task.key === key && task.kind === 'training');
if (!isGame) giveUp(`There is no game ${key} that can be built.`);

const places = [`${RUNS} in one page`, ...(wanted ? [] : [`${GAMES} in the app`])];
await measureSite(
  `${key}, after game ${SETTLED} → after ${places.join(', ')}`,
  async (openPage) => {
    const open = (...flags: string[]) => openPage({ flags: [WITHOUT_COMPILER, ...flags] });
    return {
      ...rows('one page', await countInPage(await open(), key)),
      // 3D games need it.
      ...(engineOf(key) === 'phaser' &&
        rows('without WebGL', await countInPage(await open(WITHOUT_WEBGL), key))),
      ...(!wanted && rows('app', await countInApp(await open(WITHOUT_WEBGL)))),
    };
  },
);

/*
 * Plays the 3D sample with keys and drags, and takes its graphics away to see what it tells its
 * host. The play helper loads the game into the bare task page with a host of its own, whose
 * callbacks fill the page's global heard. The tests then act through mouse, keyboard or the WebGL
 * context and read the board through inGame. One test instead goes through the app, where WebGL is
 * missing from the start.
 */
import { type Page, expect, test } from '@playwright/test';
import { findChromium } from '../tools/chromium.mjs';
import { signInAsNewUser, startTasksQuickly } from './app';
import { gameOf } from './game';

const { inGame, placeOf } = gameOf('SAMPLE_3D');
const PHONE = { width: 844, height: 390 };
const INSETS = { top: 40, left: 200, right: 0, bottom: 12 };

/** Runs the sample in the task page, as the app does. `heard` holds what its host hears of the end. */
async function play(page: Page, state: object) {
  await page.addInitScript("window['$rootScope.isProduction'] = true");
  await page.goto('/assets/tasks/task-loader.html?graphics=plain');
  // heard is assigned without a declaration, so it becomes a global that later calls of evaluate
  // can read. An end is stored as the list of its arguments, missing graphics as a plain string.
  await page.evaluate(`(async () => {
    await loadScriptWithPath('playcanvas.min.js');
    const folder = 'training/SAMPLE_3D';
    await loadTaskWithPath(folder + '/js/Task.min', 'SAMPLE_3D', ${JSON.stringify(INSETS)});
    heard = [];
    const actions = {
      gameTime: 90,
      whenFinish: (...end) => heard.push(end),
      whenGraphicsMissing: () => heard.push('graphicsMissing'),
    };
    SAMPLE_3D.initTask(undefined, {}, [], folder, ${JSON.stringify(state)}, false, actions, 60);
    SAMPLE_3D.startTask();
  })()`);
  // The bed is made when a trial starts, so from here on the tests can read the beetle's place.
  await page.waitForFunction('SAMPLE_3D.task.factory?.bed');
}

/** Leads the beetle to its flower, one key after the other. */
async function walkToFlower(page: Page) {
  // Goes along x first and then along z. From a beetle at (3, 3) to a flower at (5, 2) the keys
  // are ArrowRight twice and ArrowUp once.
  const way: string[] = await inGame(
    page,
    `{
      const { beetle, flower } = board.bed;
      const keys = (way, back, forth) => Array(Math.abs(way)).fill(way < 0 ? back : forth);
      return [
        ...keys(flower.x - beetle.x, 'ArrowLeft', 'ArrowRight'),
        ...keys(flower.z - beetle.z, 'ArrowUp', 'ArrowDown'),
      ];
    }`,
  );
  for (const key of way) {
    const before = await inGame(page, 'board.bed.beetle');
    await page.keyboard.press(key);
    // The board lets at most one key act in a step, so the next key waits until this one has moved
    // the beetle.
    await expect.poll(() => inGame(page, 'board.bed.beetle')).not.toEqual(before);
  }
}

test.use({ viewport: PHONE, launchOptions: { executablePath: findChromium(), args: [] } });

test('a 3D game is played by keys and drags, pauses, and ends past its last level', async ({
  page,
}) => {
  // It must not need its sounds.
  await page.route(/\.mp3$/, (route) => route.abort());
  await play(page, { level: 3, sublevel: 1 });
  const { x, y } = await placeOf(page, 'task.game');
  // The game keeps its middle in the middle of what the insets leave free.
  expect(x).toBeCloseTo((INSETS.left + PHONE.width) / 2, 0);

  // 45 pixels are more than the 40 that the board asks for, so one drag is one step to the right.
  // The button stays down, so that a test can pause in the middle of the drag.
  const drag = async () => {
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x + 45, y);
  };
  // Neither the drag nor the key may act during the pause, nor be made up for after it: the beetle
  // stays at (3, 3).
  await page.evaluate("SAMPLE_3D.pauseTask('USER_PAUSED')");
  await drag();
  await page.mouse.up();
  await page.keyboard.press('ArrowLeft');
  await page.evaluate("SAMPLE_3D.resumeTask('USER_PAUSED')");
  expect(await inGame(page, 'board.bed.beetle')).toEqual({ x: 3, z: 3 });

  await drag();
  // The pause cuts off the drag while the button is still held. The next 45 pixels must not count,
  // so x ends at 4 and not at 5.
  await page.evaluate("SAMPLE_3D.pauseTask('USER_PAUSED')");
  await page.evaluate("SAMPLE_3D.resumeTask('USER_PAUSED')");
  await page.mouse.move(x + 90, y);
  await page.mouse.up();
  expect(await inGame(page, 'board.bed.beetle')).toEqual({ x: 4, z: 3 });

  await walkToFlower(page);
  await expect(page.locator('#taskContainer > *')).toHaveCount(0);
  // The 5 points are what the board gives for reaching the flower.
  expect(await page.evaluate('heard')).toMatchObject([
    [{ level: 3, sublevel: 1, score: 5 }, 'GAME_FINISHED'],
  ]);
});

test('without WebGL a 3D game says at once that it cannot start', async ({ page }) => {
  // Runs before the page's own scripts, so the app gets no context from the first attempt on.
  await page.addInitScript('HTMLCanvasElement.prototype.getContext = () => null');
  await startTasksQuickly(page);
  await signInAsNewUser(page);
  await page.goto('/#/task-instructions/PUZZLE_3D');
  await page.getByRole('button', { name: /^Start / }).click();
  await expect(page.getByRole('dialog')).toContainText('cannot show 3D games');
});

test('a game waits for graphics that the browser has taken away, and says when they stay away', async ({
  page,
}) => {
  await play(page, { level: 3, sublevel: 1 });
  const playedMs = () => inGame<number>(page, 'task.timer.getPlayedTime()');
  await expect.poll(playedMs).toBeGreaterThan(0);
  // A context has to be restored through the same extension object that lost it, so the handle is
  // kept. getContext answers the context that the game already draws with.
  const loss = await page
    .locator('canvas')
    .first()
    .evaluateHandle((canvas: HTMLCanvasElement) =>
      canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!,
    );

  await loss.evaluate((graphics) => graphics.loseContext());
  await expect.poll(() => inGame(page, 'task.stage.isPaused')).toBe(true);
  const playedBefore = await playedMs();
  await page.waitForTimeout(500);
  // Exactly the same after half a second: time without graphics must not count as played.
  expect(await playedMs()).toBe(playedBefore);
  await loss.evaluate((graphics) => graphics.restoreContext());
  await expect.poll(playedMs).toBeGreaterThan(playedBefore);

  // This time nothing restores the context, so the game has to give up by itself and tell its
  // host.
  await loss.evaluate((graphics) => graphics.loseContext());
  await expect.poll(() => page.evaluate('heard')).toEqual(['graphicsMissing']);
});

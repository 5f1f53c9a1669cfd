import { type Page, expect, test } from '@playwright/test';
import sharp from 'sharp';

const INSETS = { top: 40, left: 200, right: 0, bottom: 12 };
const PHONE = { width: 844, height: 390 };
const LIT = [0xff, 0xbb, 0x01];

// Small designs have a larger canvas there, of which a game must notice nothing.
test.use({ viewport: PHONE, deviceScaleFactor: 3 });

/** Runs the sample in the task page, as the app does. `heard` holds what its host hears at the end. */
async function play(page: Page, state: object, isProduction = true) {
  await page.addInitScript(`window['$rootScope.isProduction'] = ${isProduction}`);
  // A phone serves the app's own files without a status.
  await page.addInitScript(
    "Object.defineProperty(XMLHttpRequest.prototype, 'status', { get: () => 0 })",
  );
  await page.goto('/assets/tasks/task-loader.html');
  await page.evaluate(`(async () => {
    const texts = await (await fetch('/assets/i18n/en/training/SAMPLE_BASE.json')).json();
    await loadScriptWithPath('phaser.min.js');
    const folder = 'training/SAMPLE_BASE';
    await loadTaskWithPath(folder + '/js/Task.min', 'SAMPLE_BASE', ${JSON.stringify(INSETS)});
    heard = [];
    const actions = { gameTime: 90, whenFinish: (...end) => heard.push(end) };
    SAMPLE_BASE.initTask(undefined, texts, [], folder, ${JSON.stringify(state)}, false, actions, 60);
    SAMPLE_BASE.startTask();
  })()`);
}

/** A busy machine takes longer for its start than an expectation waits. */
const untilLamps = (page: Page, count: number) =>
  page.waitForFunction(`SAMPLE_BASE.task?.factory?.lamps.length === ${count}`);

const lampCount = (page: Page) => page.evaluate('SAMPLE_BASE.task.factory?.lamps?.length');

/** The game's camera keeps the lit lamp in the middle of what the insets leave free. */
const LAMP = {
  x: (INSETS.left + PHONE.width - INSETS.right) / 2,
  y: (INSETS.top + PHONE.height - INSETS.bottom) / 2,
};

async function tapLitLamp(page: Page) {
  // The camera moves with the next frame.
  await page.evaluate('new Promise(requestAnimationFrame)');
  await page.mouse.click(LAMP.x, LAMP.y);
}

async function colourOfLitLamp(page: Page) {
  const picture = await page.screenshot({ clip: { ...LAMP, width: 1, height: 1 } });
  return [...(await sharp(picture).removeAlpha().raw().toBuffer()).subarray(0, 3)];
}

test('a game on the game base moves through its levels, pauses, and ends past the last', async ({
  page,
}) => {
  await play(page, { level: 1, sublevel: 1 });
  await untilLamps(page, 2);
  expect(await colourOfLitLamp(page)).toEqual(LIT);
  await tapLitLamp(page);
  expect(await lampCount(page)).toBe(3);

  await page.evaluate("SAMPLE_BASE.pauseTask('USER_PAUSED')");
  await tapLitLamp(page);
  await page.evaluate("SAMPLE_BASE.resumeTask('USER_PAUSED')");
  expect(await page.evaluate('SAMPLE_BASE.task.levels.getScore()')).toBe(1);

  await tapLitLamp(page);
  await tapLitLamp(page);
  await expect(page.locator('#taskContainer > *')).toHaveCount(0);
  expect(await page.evaluate('heard')).toMatchObject([
    [{ level: 2, sublevel: 1, score: 3 }, 'GAME_FINISHED'],
  ]);
});

test('an error in one frame is told, and the game goes on', async ({ page }) => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  await play(page, { level: 1, sublevel: 1 });
  await untilLamps(page, 2);
  await page.evaluate(`{
    const { game, trial } = SAMPLE_BASE.task;
    game.events.once('prerender', () => {
      throw new Error('The picture failed');
    });
    trial.after(0, () => {
      throw new Error('The game failed');
    });
    trial.after(100, () => (goesOn = true));
  }`);
  await page.waitForFunction('window.goesOn');
  expect(errors.sort()).toEqual(['The game failed', 'The picture failed']);
});

test('the last picture may stay, and the ended game hears no more of the page', async ({
  page,
}) => {
  await play(page, { level: 2, sublevel: 1 });
  await untilLamps(page, 3);
  await page.evaluate('SAMPLE_BASE.task.options.keepPicture = true');
  await tapLitLamp(page);
  await expect.poll(() => page.evaluate('heard.length')).toBe(1);

  await page.evaluate('notifyTaskOfPaddingChange({ top: 0, left: 0, right: 40, bottom: 0 })');
  await expect(page.locator('canvas')).toBeVisible();
  await expect(page.locator('#taskContainer')).toHaveCSS('--inset-top', `${INSETS.top}px`);
});

test('free play asks before each game', async ({ page }) => {
  await play(page, { timerMode: 'TIMER_MODE_FREE_PLAY' });
  for (const lamps of [3, 4]) {
    await page.getByText(String(lamps), { exact: true }).click();
    await page.getByRole('button', { name: 'Play' }).click();
    await untilLamps(page, lamps);
    await expect(page.locator('canvas')).toBeVisible();
    await tapLitLamp(page);
    await expect(page.getByRole('heading', { name: 'New game' })).toBeVisible();
  }
});

test('developers change a level while it runs, and read the log', async ({ page }) => {
  await play(page, { level: 1, sublevel: 1 }, false);
  await untilLamps(page, 2);
  const levels = page.locator('#debug_level_panel');
  await levels.locator('.debug_level_panel_toggle').click();
  await levels.getByLabel('lamps').fill('4');
  await levels.getByRole('button', { name: 'Play custom' }).click();
  expect(await lampCount(page)).toBe(4);

  const log = page.locator('#log_panel');
  await log.locator('.log_panel_toggle').click();
  await expect(log.getByText('FORCED LEVEL SETTINGS:')).toContainText('"lamps":4');
  await log.locator('.log_panel_toggle').click();
  // On its way out the panel lies over the lamp.
  await log.evaluate((panel) =>
    Promise.all(panel.getAnimations().map(({ finished }) => finished)).then(() => undefined),
  );
  await tapLitLamp(page);
  await expect.poll(() => page.evaluate('SAMPLE_BASE.task.levels.getScore()')).toBe(1);
});

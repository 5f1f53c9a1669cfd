import { type Page, expect, test } from '@playwright/test';

const INSETS = { top: 40, left: 0, right: 0, bottom: 12 };
const POPUP = '.quorvaneGamesLib_popup';

interface Run {
  /** How much longer than in English the texts are. */
  longer?: number;
  level?: number;
  address?: string;
  actions?: object;
}

/** Runs the sample task in the task page, as the app does. */
async function play(page: Page, { longer = 0, level = 1, address = '', actions = {} }: Run = {}) {
  await page.goto(`/assets/tasks/task-loader.html?seed=3${address}`);
  const texts = await page.evaluate(async (share) => {
    const response = await fetch('/assets/i18n/en/training/SAMPLE_TASK.json');
    const lengthen = (text: string) => {
      const words = text.split(' ');
      const count = Math.ceil(words.length * (1 + share));
      return Array.from({ length: count }, (_, i) => words[i % words.length]).join(' ');
    };
    const entries = Object.entries((await response.json()) as Record<string, string>);
    return Object.fromEntries(entries.map(([key, text]) => [key, lengthen(text)]));
  }, longer);
  await page.evaluate(`(async () => {
    await loadScriptWithPath('phaser.min.js');
    const folder = 'training/SAMPLE_TASK';
    await loadTaskWithPath(folder + '/js/Task.min', 'SAMPLE_TASK', ${JSON.stringify(INSETS)});
    start = () => {
      const texts = ${JSON.stringify({ ...texts, languageKey: 'en_US' })};
      const actions = ${JSON.stringify({ gameTime: 90, ...actions })};
      SAMPLE_TASK.initTask(undefined, texts, [], folder, { level: ${level} }, false, actions, 60);
      SAMPLE_TASK.startTask();
    };
    start();
  })()`);
}

const position = (page: Page) =>
  page.evaluate('[SAMPLE_TASK.task.levels.getLevel(), SAMPLE_TASK.task.levels.getSublevel()]');

/** Where the open flower lies in the page. */
const flower = (page: Page) =>
  page.evaluate<{ x: number; y: number }>(`(() => {
    const { factory: { open }, game: { canvas } } = SAMPLE_TASK.task;
    const box = canvas.getBoundingClientRect();
    return { x: box.x + (open.x * box.width) / 1008, y: box.y + (open.y * box.height) / 656 };
  })()`);

async function expectInsidePlayingArea(page: Page) {
  const { width, height } = page.viewportSize()!;
  for (const popup of await page.locator(POPUP).all()) {
    const box = (await popup.boundingBox())!;
    expect(box.x).toBeGreaterThanOrEqual(INSETS.left);
    expect(box.y).toBeGreaterThanOrEqual(INSETS.top);
    expect(box.x + box.width).toBeLessThanOrEqual(width - INSETS.right);
    expect(box.y + box.height).toBeLessThanOrEqual(height - INSETS.bottom);
  }
}

const popup = (page: Page, text: string) => page.locator(POPUP, { hasText: text });
/** Popups are there before they can be seen. */
const isShown = (page: Page, text: string) => expect(popup(page, text)).toHaveCSS('opacity', '1');

test('a tutorial stays readable and at its things on a small phone that turns', async ({
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await play(page, { longer: 0.5 });

  await isShown(page, 'Welcome');
  await expectInsidePlayingArea(page);
  await page.keyboard.press('Enter');

  await isShown(page, 'eight petals');
  await expectInsidePlayingArea(page);
  await page.setViewportSize({ width: 568, height: 320 });
  await expect(async () => {
    await expectInsidePlayingArea(page);
    // Lying, there is only room at its left.
    const box = (await popup(page, 'eight petals').boundingBox())!;
    const { x, y } = await flower(page);
    expect(box.x + box.width).toBeLessThan(x);
    expect(Math.abs(box.y + box.height / 2 - y)).toBeLessThan(box.height / 2);
  }).toPass();
  await page.getByRole('button', { name: 'Next' }).click();

  await isShown(page, 'Tap it');
  const { x, y } = await flower(page);
  await page.mouse.click(x, y);
  await expect(popup(page, 'look here')).toBeAttached();
  await isShown(page, 'Have fun');
  await page.getByRole('button', { name: 'Play' }).click();
  expect(await position(page)).toEqual([1, 1]);
  await expect(page.locator(POPUP)).toHaveCount(0);
});

test('a text that is too long scrolls, and its button stays in sight', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 320 });
  await play(page, { longer: 4 });
  await isShown(page, 'Welcome');
  await expectInsidePlayingArea(page);
  const text = popup(page, 'Welcome').locator('p');
  await text.hover();
  await page.mouse.wheel(0, 60);
  await expect.poll(() => text.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(0);
  await popup(page, 'Welcome').getByRole('button').click();
  await isShown(page, 'eight petals');
});

test('a task that ends within a step leaves its page clean for the next run', async ({ page }) => {
  await play(page);
  for (let i = 0; i < 2; i++) {
    await isShown(page, 'Welcome');
    await page.evaluate('SAMPLE_TASK.destroyTask()');
    await expect(page.locator('#taskContainer > *')).toHaveCount(0);
    await page.evaluate('start()');
  }
});

test('a combined tutorial plays the film of the level, or the steps when there is none', async ({
  page,
}) => {
  const actions = { userHasAccessToVideoTutorial: true };
  await play(page, { level: 2, address: '&tutorial=combined&video=stand-in', actions });
  await page.getByRole('button', { name: 'Film about level 2' }).click();
  expect(await position(page)).toEqual([2, 0]);

  await page.evaluate('SAMPLE_TASK.task.levels.setLevel(3, 0), SAMPLE_TASK.task.startTutorial()');
  await isShown(page, 'Welcome');
  await page.evaluate('SAMPLE_TASK.task.endTutorial()');
  expect(await position(page)).toEqual([3, 0]);
});

import { type Page, expect, test } from '@playwright/test';

const HOST_PAGE = '/host-of-a-task';
const PADDING = { top: 40.5, right: 10, bottom: 0, left: 47 };

/** A page that plays the app around the frame and notes what the frame tells it. */
async function openFrame(page: Page) {
  await page.route(`**${HOST_PAGE}`, (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>
        calls = [];
        const hook = (name, answer) =>
          (window['__$quorvane$__' + name] = (...values) => (calls.push([name, ...values]), answer));
        for (const name of ['error', 'log', 'warn', 'info', 'addCssElement']) hook(name);
        hook('setBackgroundImageOrClass');
        hook('isPhone', true);
        window['$rootScope.isInsideSite'] = false;
        frameIsReady = new Promise((resolve) => (window.__$quorvane$__finishedFrameSetup = resolve));
      </script>
      <iframe src="/assets/tasks/task-loader.html" style="width: 844px; height: 390px"></iframe>`,
    }),
  );
  await page.goto(HOST_PAGE);
  await page.waitForFunction('frameIsReady.then(() => true)');
  return page.frames()[1];
}

const calls = (page: Page, name: string) =>
  page.evaluate(`calls.filter(([called]) => called === '${name}').map(([, ...values]) => values)`);

test('the frame tells its host what the task shows and says', async ({ page }) => {
  const frame = await openFrame(page);
  expect(await frame.evaluate('globalSettings')).toEqual({ mobileVersion: true });
  expect(await frame.evaluate("'$rootScope.isProduction' in window")).toBe(false);

  await frame.evaluate(() => {
    console.warn('score', { level: 2 });
    const style = document.createElement('style');
    style.textContent = '.a { color: red }';
    document.head.append(style);
    const { style: look } = document.getElementById('taskContainer')!;
    look.backgroundImage = 'url("meadow.png")';
    look.backgroundSize = 'cover';
  });
  expect(await calls(page, 'warn')).toEqual([['score {"level":2}']]);
  expect(await calls(page, 'addCssElement')).toEqual([['.a { color: red }']]);
  expect(await calls(page, 'setBackgroundImageOrClass')).toEqual([
    ['url("meadow.png")', '', { 'background-size': 'cover' }],
  ]);
  const image = "document.getElementById('taskContainer').style.backgroundImage";
  expect(await frame.evaluate(image)).toBe('');
});

test('a right click opens no menu', async ({ page }) => {
  const frame = await openFrame(page);
  await frame.evaluate(
    'opened = []; addEventListener("contextmenu", (event) => opened.push(!event.defaultPrevented))',
  );
  await page.mouse.click(100, 100, { button: 'right' });
  expect(await frame.evaluate('opened')).toEqual([false]);
});

test.describe('on a touch screen', () => {
  test.use({ hasTouch: true });

  test('a finger that rests on the frame when that goes away leaves the page to later ones', async ({
    page,
  }) => {
    await openFrame(page);
    const screen = await page.context().newCDPSession(page);
    const at = { x: 100, y: 100 };
    await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [at] });
    await page.evaluate("document.querySelector('iframe').remove()");
    await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });

    await page.evaluate('touched = false; onpointerdown = () => (touched = true)');
    await page.touchscreen.tap(at.x, at.y);
    expect(await page.evaluate('touched')).toBe(true);
  });
});

test('a task is loaded inside the insets and released', async ({ page }) => {
  const frame = await openFrame(page);
  const load = `loadTaskWithPath('training/SAMPLE_TASK/js/Task.min', 'SAMPLE_TASK', ${JSON.stringify(PADDING)})`;
  await frame.evaluate("loadScriptWithPath('phaser.min.js')");
  expect(await frame.evaluate(`${load}.then(({ task }) => typeof task.initTask)`)).toBe('function');

  const box = await frame.locator('#taskContainer').boundingBox();
  expect(box).toMatchObject({ width: 844 - 57, height: 390 - 40.5 });
  await expect(frame.locator('#taskContainer')).toHaveClass('taskContainer regularContainer');

  await frame.evaluate('releaseMemory(), releaseMemory()');
  expect(await frame.evaluate("'SAMPLE_TASK' in window")).toBe(false);
  const missing = "loadScriptWithPath('none.js').catch((error) => error.message)";
  expect(await frame.evaluate(missing)).toContain('none.js');
});

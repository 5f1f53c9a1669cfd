/*
 * Drives the app's relaxation pages in a browser: a soundscape whose first download fails, a
 * breathing video, and mandalas painted inside an iframe. The tests sign in as a new user and then
 * go through the pages by clicks or by changing the hash. The mandala tests share small helpers
 * that open and leave the picture and read its colours from localStorage, under a key that holds
 * the user's id. So they can compare what is on the screen with what outlasts the page.
 */
import { type ElementHandle, type Page, expect, test } from '@playwright/test';
import { signInAsNewUser, startTasksQuickly, translatePages } from './app';

test('a phone downloads a soundscape at the second try, plays it and reports the time', async ({
  page,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  // Set before the first click, so that the download fails until unroute lifts it again. The
  // second click on the same button then goes through.
  await page.route('**/app/spa/**', (route) => route.abort());
  await signInAsNewUser(page, {}, '/?device=android');
  await page.getByRole('button', { name: 'Spa' }).click();
  // The home screen has a way to them, too.
  await expect(page.getByRole('heading', { name: 'Spa' })).toBeVisible();
  await page.getByRole('link', { name: 'Soundscapes' }).click();
  await page.getByRole('link', { name: 'Play Sound of Water' }).click();
  const download = page.getByRole('button', { name: 'Download Rolling Waves' });
  await download.click();
  await expect(page.getByRole('dialog')).toContainText('connection was lost');
  await page.getByRole('button', { name: 'OK' }).click();

  await page.unroute('**/app/spa/**');
  await download.click();
  await page.getByRole('link', { name: 'Play Rolling Waves' }).click();
  await expect(page.getByRole('heading', { name: 'Rolling Waves' })).toBeAttached();
  await page.getByRole('button', { name: 'Tap to play' }).click();
  await expect(page.getByRole('button', { name: 'Tap to pause' })).toBeVisible();

  // The wait begins before the click that sends the request. Begun after it, it could miss a
  // request that has already gone out.
  const report = page.waitForRequest(/saveUserDistressTime/);
  await page.getByRole('button', { name: 'Soundscapes' }).click();
  expect((await report).postDataJSON().distressTime).toBeGreaterThan(0);
  await expect(page.getByRole('heading', { name: 'Sound of Water' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  // Twice the font size on a page 390 pixels wide: the right edge of the link, x + width, must
  // still lie inside the screen.
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  const group = await page.getByRole('link', { name: 'Play Sound of Water' }).boundingBox();
  expect(group!.x + group!.width).toBeLessThan(390);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('heading', { name: 'Spa' })).toBeVisible();
});

test('a breathing video starts and stops at a tap, and leaves nothing loaded behind', async ({
  page,
}) => {
  // As on phones, which load little of a video before the first tap.
  await page.addInitScript(() => {
    // Media events don't bubble, but they pass the window in the capture phase, before they reach
    // the video. Stopped there, they leave the app's own listeners on the video unheard, so
    // playing must not depend on them.
    for (const event of ['canplay', 'canplaythrough'])
      addEventListener(event, (event) => event.stopImmediatePropagation(), true);
  });
  await translatePages(page);
  await signInAsNewUser(page);
  // Whether H.264 can be played depends on the browser's build, so the page itself is asked, and
  // the test is skipped where it can't.
  const canPlay = await page.evaluate(() =>
    document.createElement('video').canPlayType('video/mp4; codecs="avc1.640028"'),
  );
  test.skip(!canPlay, 'This browser plays no H.264.');
  await page.evaluate(`location.hash = '#/spa/breathing/DEEP_BREATHING?backButtonPath=spa'`);
  await page.getByRole('button', { name: 'Tap to play' }).click();
  const isPaused = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.paused);
  await page.getByRole('button', { name: 'Tap to pause', exact: true }).click();
  expect(await isPaused()).toBe(true);
  await page.getByRole('button', { name: 'Tap to play' }).click();
  expect(await isPaused()).toBe(false);

  // The handle is taken while the video is still in the document. A locator would find nothing
  // after leaving, but the handle still reaches the detached element.
  const video = (await page.locator('video').elementHandle()) as ElementHandle<HTMLVideoElement>;
  await page.getByRole('button', { name: 'Breathing', exact: true }).click();
  await expect(page.locator('video')).toHaveCount(0);
  // 0 is NETWORK_EMPTY: the element has no media resource any more. Taking a video out of the
  // document doesn't bring this about by itself.
  expect(await video.evaluate(({ networkState }) => networkState)).toBe(0);
});

test.describe('a mandala', () => {
  const white = 'rgb(255, 255, 255)';
  // Changes the hash alone, so the app keeps running and history.back() in leave returns to the
  // page before.
  const open = (page: Page) =>
    page.evaluate(`location.hash = '#/spa/diy_art/MANDALA_2?backButtonPath=spa'`);
  const leave = async (page: Page) => {
    await page.evaluate('history.back()');
    await page.locator('qrv-art-section').waitFor({ state: 'detached' });
  };
  /** Answers the shapes. The last ones lie in the middle, on top of the others. */
  const openAndWait = async (page: Page) => {
    await open(page);
    await page.locator('qrv-art-section').waitFor();
    // Something that hasn't appeared yet counts as detached, too. So the section is awaited first,
    // and the overlay after it.
    await page.locator('qrv-activity-overlay').waitFor({ state: 'detached' });
    return page.frameLocator('iframe').locator('svg [style*="fill"]');
  };
  const storedColors = (page: Page, userId: number) =>
    page.evaluate<string | null>(`localStorage.getItem('___MANDALA_2_${userId}_data')`);

  test('keeps its colours, at whatever step of loading and painting one leaves', async ({
    page,
  }) => {
    await startTasksQuickly(page);
    const userId = await signInAsNewUser(page);
    const shapes = await openAndWait(page);
    await shapes.nth(-1).click();
    await shapes.nth(-2).click();
    await page.waitForTimeout(200);
    await leave(page); // While the colours spread.
    const colors = await storedColors(page, userId);
    expect(Object.keys(JSON.parse(colors!))).toHaveLength(2);

    // For each of these files, loading is stopped at its request and the mandala is left at that
    // point. The stored text must stay the same to the letter, so an unfinished start may not
    // write an empty or partial set of colours over it.
    for (const file of ['task-loader.html', 'Task.min.js', 'levelsConfig.xml', '14.svg']) {
      // A handler that does nothing leaves the request pending: it neither fails nor ends. Route
      // and wait are both in place before the mandala opens, and unroute lets the next round get
      // as far as the next file.
      await page.route(`**/${file}*`, () => undefined);
      const request = page.waitForRequest(`**/${file}*`);
      await open(page);
      await request;
      await leave(page);
      await page.unroute(`**/${file}*`);
      expect(await storedColors(page, userId), file).toBe(colors);
    }

    // The locator looks its shapes up anew at each use, so the one from the first opening serves
    // for this new iframe as well. Counted from the end, two shapes must have their colours back
    // and the third must still be white.
    await openAndWait(page);
    await expect(shapes.nth(-1)).not.toHaveCSS('fill', white);
    await expect(shapes.nth(-2)).not.toHaveCSS('fill', white);
    await expect(shapes.nth(-3)).toHaveCSS('fill', white);
    await page.getByRole('button', { name: 'Start over' }).click();
    await page.getByRole('button', { name: 'Clear' }).click();
    await expect.poll(() => storedColors(page, userId)).toBe('{}');
  });

  test('leads on to another one when it is full', async ({ page }) => {
    await translatePages(page);
    await startTasksQuickly(page);
    const userId = await signInAsNewUser(page);
    const shapes = await openAndWait(page);
    // Paints all shapes but the last through the game's own method. The block's last expression is
    // what evaluate answers: with 10 elements, rest is 9. The last shape lies on top, so a real
    // click can reach it and fill the picture.
    const rest = await page.frame({ url: /task-loader/ })!.evaluate(`{
      const { mandala } = MANDALA.task.factory;
      mandala.elements.slice(0, -1).forEach((shape) => mandala._regionClick(shape, true));
      mandala.elements.length - 1;
    }`);
    await shapes.nth(-1).click();
    await page.getByRole('button', { name: 'Color next' }).click();
    await expect(page.getByRole('heading', { level: 1 })).not.toHaveText('Mandala 2');
    // White shapes show that another mandala is open. The colours of the finished one must still
    // be stored in full: with rest at 9, that makes 10 keys.
    await expect(shapes.nth(0)).toHaveCSS('fill', white);
    const colors = JSON.parse((await storedColors(page, userId))!);
    expect(Object.keys(colors)).toHaveLength(Number(rest) + 1);
  });
});

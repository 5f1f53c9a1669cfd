import { expect, test } from '@playwright/test';

// Its canvas has more pixels there than the test counts.
test.use({ viewport: { width: 844, height: 390 }, deviceScaleFactor: 3 });

test('a test of the classic generation reports its results and leaves nothing behind', async ({
  page,
}) => {
  await page.goto('/assets/tasks/task-loader.html');
  await page.evaluate(`(async () => {
    await loadScriptWithPath('phaser.min.js');
    const folder = 'training/SAMPLE_CLASSIC';
    await loadTaskWithPath(folder + '/js/Task.min', 'SAMPLE_CLASSIC', { top: 0, left: 0, right: 0, bottom: 0 });
    heard = {};
    const hear = (name) => (value) => (heard[name] ??= []).push(value);
    const actions = {
      whenAlert: (alert, close) => setTimeout(close),
      whenFinish: (results) => (hear('results')(results), hear('raw')(SAMPLE_CLASSIC.richRawData)),
      whenInitAccuracy: hear('accuracy'),
      whenAccuracy: hear('accuracy'),
      whenLoadingFinished: hear('loaded'),
    };
    SAMPLE_CLASSIC.initTask(undefined, {}, [], folder, false, actions, 60);
    SAMPLE_CLASSIC.startTask();
  })()`);

  const canvas = page.locator('canvas');
  for (let disc = 0; disc < 5; disc++) {
    await page.waitForFunction('SAMPLE_CLASSIC.task.disc?.visible');
    await page.evaluate(`new Promise((onFrame) => {
      const { disc, scene } = SAMPLE_CLASSIC.task;
      scene.cameras.main.centerOn(disc.x, disc.y);
      requestAnimationFrame(onFrame);
    })`);
    // One tap beside the disc.
    if (disc === 0) await canvas.click({ position: { x: 20, y: 20 } });
    await canvas.click();
  }

  await expect(canvas).toHaveCount(0);
  const { accuracy, results, raw, loaded } = await page.evaluate<{
    accuracy: { accuracy: number; items: number }[];
    results: { id: string; value: unknown }[][];
    raw: unknown[][];
    loaded: unknown[];
  }>('heard');
  expect(accuracy.map(({ accuracy }) => Math.round(accuracy))).toEqual([
    100, 0, 50, 67, 75, 80, 83,
  ]);
  expect(accuracy.at(-1)?.items).toBe(0);
  expect(results).toHaveLength(1);
  expect(results[0][0]).toEqual({ id: 'ACC_LEFT02A', value: 500 / 6 });
  expect([raw[0].length, loaded.length]).toEqual([6, 1]);
});

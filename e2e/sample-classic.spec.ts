import { expect, test } from '@playwright/test';

const DISCS = [
  [250, 250],
  [760, 440],
  [504, 330],
  [780, 230],
  [230, 460],
];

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
  for (const [i, [x, y]] of DISCS.entries()) {
    await page.waitForFunction('SAMPLE_CLASSIC.task.disc?.visible');
    const box = (await canvas.boundingBox())!;
    const scale = box.width / 1008;
    // One tap beside the disc.
    if (i === 0) await canvas.click({ position: { x: 20, y: 20 } });
    await canvas.click({ position: { x: x * scale, y: y * scale } });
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

/*
 * Loads one task into the bare loader page, plays a single press and checks the two times that the
 * task records for it. The first script starts the task and keeps the callback that closes its
 * help. The second closes the help, waits, presses and returns the first response together with
 * the frame times to hold it against.
 */
import { expect, test } from '@playwright/test';

const KEY = 'COLORS_AND_WORDS';

test('a press is measured from the frame that shows the word to the input event', async ({
  page,
}) => {
  await page.goto('/assets/tasks/task-loader.html');
  await page.evaluate(`(async () => {
    await loadScriptWithPath('phaser.min.js');
    const folder = 'assessment/${KEY}';
    await loadTaskWithPath(folder + '/js/Task.min', '${KEY}', { top: 0, left: 0, right: 0, bottom: 0 });
    const actions = { key: '${KEY}', whenAlert: (alert, close) => (closeHelp = close) };
    ${KEY}.initTask(undefined, {}, [], folder, false, actions, 60);
    ${KEY}.startTask();
  })()`);
  // The global closeHelp gets its function only when the task raises its alert, so its type tells
  // that the help can be closed.
  await page.waitForFunction("typeof closeHelp === 'function'");

  // All in the page: the player's part must not wait for the browser's driver.
  const { frames, pressedAt, answer } = await page.evaluate<{
    frames: number[];
    pressedAt: number;
    answer: { userAction: string; reactionTime: number; responseTime: number };
  }>(`(async () => {
    const nextFrame = () => new Promise(requestAnimationFrame);
    closeHelp();
    const frames = [await nextFrame(), await nextFrame()];
    await new Promise((resolve) => setTimeout(resolve, 300));

    const canvas = document.querySelector('canvas');
    const { left, top, width, height } = canvas.getBoundingClientRect();
    const button = { clientX: left + width * 0.12, clientY: top + height * 0.9 };
    const press = new MouseEvent('mousedown', button);
    canvas.dispatchEvent(press);
    return { frames, pressedAt: press.timeStamp, answer: ${KEY}.task.responses[0] };
  })()`);
  expect(answer.userAction).toBe('button');
  for (const time of [answer.reactionTime, answer.responseTime]) {
    // The word may appear with either of the two frames. With frames at 1000 and 1016 ms and a
    // press at 1320, times between 303.9 and 320.1 pass.
    expect(time).toBeLessThan(pressedAt - frames[0] + 0.1);
    expect(time).toBeGreaterThan(pressedAt - frames[1] - 0.1);
  }
});

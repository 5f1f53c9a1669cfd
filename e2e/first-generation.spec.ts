/*
 * Loads a task into the bare loader page, taps the right side of its first trial and checks the
 * response time. The handlers given to the task leave their traces in two globals of the page,
 * heard and closeHelp, which the later scripts read. The help has to be closed before the trial
 * shows, so the frames are counted from there.
 */
import { expect, test } from '@playwright/test';

const KEY = 'HIGHER_NUMBERS_BIGGER_SHAPES';

test('a tap is measured from the frame that shows the trial to the input event', async ({
  page,
}) => {
  await page.goto('/assets/tasks/task-loader.html');
  await page.evaluate(`(async () => {
    await loadScriptWithPath('phaser.min.js');
    const folder = 'assessment/${KEY}';
    await loadTaskWithPath(folder + '/js/Task.min', '${KEY}', { top: 0, left: 0, right: 0, bottom: 0 });
    const ignore = () => {};
    heard = [];
    const actions = {
      skin: 'essential',
      whenAlert: (alert, close) => (closeHelp = close),
      whenAccuracy: () => heard.push('accuracy'),
      whenLoadingFinished: () => heard.push('loaded'),
      whenFinish: ignore, whenInitAccuracy: ignore, whenLoadingProgress: ignore, whenAdvance: ignore,
    };
    ${KEY}.initTask(undefined, {}, [], folder, false, actions, 60);
    ${KEY}.startTask();
  })()`);
  await page.waitForFunction("typeof closeHelp === 'function'");
  // Both handlers add to one list in the order of their calls, so this fails if an accuracy is
  // reported before loading has finished.
  expect(await page.evaluate('heard[0]')).toBe('loaded');

  // All in the page: the player's part must not wait for the browser's driver.
  const { frames, pressedAt, answer } = await page.evaluate<{
    /**
     * Frame times and timeStamp count milliseconds from the same origin, so one can be subtracted
     * from the other.
     */
    frames: number[];
    pressedAt: number;
    answer: { isCorrect: boolean; responseTime: number };
  }>(`(async () => {
    const nextFrame = () => new Promise(requestAnimationFrame);
    closeHelp();
    const frames = [await nextFrame(), await nextFrame()];
    await new Promise((resolve) => setTimeout(resolve, 300));

    const canvas = document.querySelector('canvas');
    const { left, top, width, height } = canvas.getBoundingClientRect();
    const { run } = ${KEY};
    const clientX = left + width * (run.currentTrial.correctSide === 'LEFT' ? 0.3 : 0.7);
    const press = new MouseEvent('mousedown', { clientX, clientY: top + height * 0.55 });
    canvas.dispatchEvent(press);
    return { frames, pressedAt: press.timeStamp, answer: run.responses[0] };
  })()`);
  // The press went to the side the trial names as correct: on a canvas 400 wide that begins at
  // 100, to 220 for LEFT and else to 380.
  expect(answer.isCorrect).toBe(true);
  // The first of the two frames that follow the help shows the trial, or the second.
  expect(answer.responseTime).toBeLessThan(pressedAt - frames[0] + 0.1);
  expect(answer.responseTime).toBeGreaterThan(pressedAt - frames[1] - 0.1);
});

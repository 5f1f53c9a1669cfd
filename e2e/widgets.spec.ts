/*
 * Checks on-screen controls under several fingers, their effect on keyboard focus and what they
 * leave behind. Touches go through the browser's DevTools protocol, because they need separate
 * fingers that stay down across events. `holdBoth` brings the page to a common start, with the
 * button held and the joystick pushed, and returns the means to go on from there. The last test
 * compares elements and listeners before and after a task has run.
 */
import { type Page, expect, test } from '@playwright/test';

test.use({ viewport: { width: 844, height: 390 }, hasTouch: true });

/** Two thumbs: one on the button, one that has pushed the joystick to the right. */
async function holdBoth(page: Page) {
  await page.goto('/assets/tasks/training/SAMPLE_WIDGETS/');
  // Boxes are measured in the page, and so are touch points, so the centre can be used as it is: a
  // box at x 40 that is 100 wide gives 90.
  const centreOf = async (id: string) => {
    const { x, y, width, height } = (await page.locator(`#${id}`).boundingBox())!;
    return { x: x + width / 2, y: y + height / 2 };
  };
  const presser = { id: 1, ...(await centreOf('Button')) };
  const steerer = { id: 2, ...(await centreOf('Joycon')) };
  const away = { ...steerer, x: steerer.x + 100 };

  const devTools = await page.context().newCDPSession(page);
  // Takes the type of the parameters from the protocol's own definition. `& object` removes the
  // undefined that an optional parameter brings along.
  type Touch = Parameters<typeof devTools.send<'Input.dispatchTouchEvent'>>[1] & object;
  const touch = (type: Touch['type'], ...touchPoints: Touch['touchPoints']) =>
    devTools.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', presser);
  // The list names all fingers that are down, so the first one is repeated when the second
  // arrives.
  await touch('touchStart', presser, steerer);
  // Moving 100 pixels from the centre is enough for the joystick to report its full 1.
  await touch('touchMove', presser, away);

  /** The button's label, and how far the joystick is to the right. */
  const state = () =>
    page.evaluate(`(({ Button, Joycon }) =>
      [Button.element().textContent, Joycon.joystick.x])(SAMPLE_WIDGETS.task.factory.widgets)`);
  // Makes sure that both controls are held before a test lets go of either. Polling is needed
  // because the widgets may react after the touch has been sent.
  await expect.poll(state).toEqual(['On', 1]);
  return { touch, presser, steerer, state };
}

test('the joystick goes on when the other thumb leaves its button', async ({ page }) => {
  const { touch, presser, steerer, state } = await holdBoth(page);
  // An end that names a finger lifts just that one. The joystick must keep its 1, and it must
  // still follow its own finger to the other side below.
  await touch('touchEnd', presser);
  await expect.poll(state).toEqual(['Off', 1]);
  await touch('touchMove', { ...steerer, x: steerer.x - 100 });
  await expect.poll(state).toEqual(['Off', -1]);
  // Without points, the end lifts whatever is left, and the joystick returns to 0.
  await touch('touchEnd');
  await expect.poll(state).toEqual(['Off', 0]);
});

test('the button stays pressed when the other thumb leaves the joystick', async ({ page }) => {
  const { touch, steerer, state } = await holdBoth(page);
  await touch('touchEnd', steerer);
  await expect.poll(state).toEqual(['On', 0]);
  await touch('touchEnd');
  await expect.poll(state).toEqual(['Off', 0]);
});

test('both let go when the system takes the touch away', async ({ page }) => {
  const { touch, state } = await holdBoth(page);
  // A cancelled touch brings no touchend, so the widgets have to handle this event for themselves
  // or they would stay on.
  await touch('touchCancel');
  await expect.poll(state).toEqual(['Off', 0]);
});

test('a press leaves the keyboard to the canvas', async ({ page }) => {
  await page.goto('/assets/tasks/training/SAMPLE_WIDGETS/');
  await page.locator('#Key').waitFor();
  // Gives the canvas the focus first; the clicks below can then only keep it or take it away.
  await page.evaluate('SAMPLE_WIDGETS.task.focusCanvas()');
  await expect(page.locator('canvas')).toBeFocused();
  for (const id of ['Key', 'Button', 'Joycon']) await page.locator(`#${id}`).click();
  await expect(page.locator('canvas')).toBeFocused();
});

test('a task that ends takes its widgets and their listeners along', async ({ page }) => {
  await page.goto('/assets/tasks/task-loader.html');
  await page.evaluate(`(async () => {
    await loadScriptWithPath('phaser.min.js');
    const insets = { top: 0, left: 0, right: 0, bottom: 0 };
    await loadTaskWithPath('training/SAMPLE_WIDGETS/js/Task.min', 'SAMPLE_WIDGETS', insets);
  })()`);
  const devTools = await page.context().newCDPSession(page);
  const listenersOf = async (expression: string) => {
    // The result is a reference to the object, not its value, and the next command needs that
    // reference to list the listeners.
    const { result } = await devTools.send('Runtime.evaluate', { expression });
    const { listeners } = await devTools.send('DOMDebugger.getEventListeners', {
      objectId: result.objectId!,
    });
    // Keeps one entry for each listener, so two of a type count twice. Sorting makes the
    // comparison independent of the order in which they were added.
    return listeners.map(({ type }) => type).sort();
  };
  const leftovers = async () => ({
    elements: await page.locator('body > *, #taskContainer > *').count(),
    window: await listenersOf('window'),
    document: await listenersOf('document'),
  });

  // Taken once the scripts are loaded, so whatever they add themselves belongs to the starting
  // point and only the task's own traces count.
  const before = await leftovers();
  await page.evaluate(`
    SAMPLE_WIDGETS.initTask(undefined, {}, [], 'training/SAMPLE_WIDGETS', { level: 1, sublevel: 1 }, false, { gameTime: 60 }, 60);
    SAMPLE_WIDGETS.startTask();`);
  await page.getByRole('button', { name: 'Snow' }).click();
  // The task has to have something outside its container, and a key listener on the document,
  // before it is destroyed. Otherwise the comparison at the end could succeed with nothing to
  // clean up.
  await expect(page.locator('body > .ui--transition')).toBeVisible();
  expect((await leftovers()).document).toContain('keydown');

  await page.evaluate('SAMPLE_WIDGETS.destroyTask()');
  // Polls, so that elements which take a moment to go don't fail the test.
  await expect.poll(leftovers).toEqual(before);
});

/*
 * Takes games and tests through the whole app: from the gym or home over the instructions into the
 * frame `#taskFrame`, and on to a result, a pause or an error message. Before each test the
 * samples are set up, a new user is signed in and the gym is opened with its tasks shown. What is
 * drawn on a canvas is reached by evaluating expressions in the game, the rest by roles and texts.
 * Calls to the server are watched to see what is saved and what is read back.
 */
import { type FrameLocator, type Locator, type Page, expect, test } from '@playwright/test';
import { dialogIsReadable, playSamples, signInAsNewUser, translatePages } from './app';

const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

test.beforeEach(async ({ page }) => {
  await playSamples(page);
  await signInAsNewUser(page);
  await page.goto('/#/gym?showTasks=true');
});

async function tapOpenFlower(frame: FrameLocator) {
  const canvas = frame.locator('canvas');
  // The expression is a string because it names globals of the game's page. Its assignment picks
  // out the flower and the design size, and the comma hands back the array alone.
  const [x, y, width]: number[] = await canvas.evaluate(
    '({ factory: { open }, designSize } = DIGITS.task, [open.x, open.y, designSize.width])',
  );
  // The game counts in design units, the click in page pixels from the canvas corner. With a
  // design width of 800 and a canvas 400 wide the scale is 0.5, so a flower at 300, 200 is clicked
  // at 150, 100.
  const scale = (await canvas.boundingBox())!.width / width;
  await canvas.click({ position: { x: x * scale, y: y * scale } });
}

test('a game is played from its instructions to its result, and the server has it', async ({
  page,
}) => {
  await translatePages(page);
  await page.reload();
  await press(page, 'Play Digits');
  await press(page, 'Start Digits');

  const frame = page.frameLocator('#taskFrame');
  await frame.getByRole('button', { name: 'Next' }).click();
  await frame.getByRole('button', { name: 'Next' }).click();
  await tapOpenFlower(frame);
  await frame.getByRole('button', { name: 'Play' }).click();
  await expect(page.getByText('Level 1.1')).toBeVisible();
  // Each tap waits for its score before the next, as the open flower has to be looked up anew. The
  // text is matched as a part, so `2 point` also finds "2 points".
  for (let points = 1; points <= 2; points++) {
    await tapOpenFlower(frame);
    await expect(page.getByText(`${points} point`)).toBeVisible();
  }

  // The wait has to stand before the game is finished, or the request could be gone before anyone
  // listens. Ending the game by a call spares the test its playing time.
  const sent = page.waitForRequest('**/saveGameResult');
  await frame.locator('canvas').evaluate(`DIGITS.task.finish('TIME_IS_UP')`);
  expect((await sent).postDataJSON().gameStateData).toMatchObject({
    gameKey: 'DIGITS',
    level: 1,
    sublevel: 1,
    score: 2,
    outReasonKey: 'TIME_IS_UP',
  });
  await expect(page.getByRole('dialog')).toContainText('You have scored 2 points');
  await press(page, 'Continue');
  await expect(page.locator('qrv-training-task-result')).toContainText('2 points');

  // Playing again must fetch the state anew. Two points were not enough to leave level 1.1, so the
  // server is expected to answer with the same level.
  const state = page.waitForResponse('**/getGameState');
  await press(page, 'Play again');
  expect(await (await state).json()).toMatchObject({ gameStateData: { level: 1, sublevel: 1 } });

  await press(page, 'Start Digits');
  await press(page, 'Pause');
  await press(page, 'Exit');
  await expect(page).toHaveURL(/gym/);

  // The game's own address would start it where it was started before.
  await page.goBack();
  await expect(page).toHaveURL(/task-instructions.DIGITS/);
});

test('keys alone lead from home into a game, to its pause, back and to the result', async ({
  page,
}) => {
  const { keyboard } = page;
  /** Goes on with Tab until this has the focus, and presses it. */
  const choose = async (control: Locator) => {
    await control.waitFor();
    // The focus is checked before Tab is pressed, so a control that has it already is not passed
    // over. Sixty steps are the limit; if they do not suffice, the expectation below fails instead
    // of the loop running on.
    for (let i = 0; i < 60; i++) {
      if (await control.evaluate((element) => element === document.activeElement)) break;
      await keyboard.press('Tab');
    }
    await expect(control).toBeFocused();
    await keyboard.press('Enter');
  };
  const button = (name: string) => page.getByRole('button', { name });

  // Dialogs then close in the very moment of the key.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  // The reload lets the app start with the reduced motion that was set just before.
  await page.reload();
  await page.goto('/#/home');
  await choose(page.getByRole('button', { name: 'Digits', exact: true }));
  await choose(button('Start Digits'));
  const next = page.frameLocator('#taskFrame').getByRole('button', { name: 'Next' });
  await expect(next).toBeFocused();
  // Two words in a row are enough to show that the button is described by a text, whatever the
  // tutorial says.
  await expect(next).toHaveAccessibleDescription(/\w+ \w+/);

  // The game keeps the focus, so Escape is the way out.
  await keyboard.press('Tab');
  // Down and up are sent apart, so that the dialog can be examined while the key is still held. A
  // second `down` without an `up` arrives as a repeated key, like that of a real keyboard.
  await keyboard.down('Escape');
  await expect(page.getByRole('dialog')).toContainText('Pause');
  await expect(button('Resume')).toBeFocused();
  await dialogIsReadable(page);
  await keyboard.down('Escape'); // It is still held, which must not close what it has opened.
  await keyboard.up('Escape');
  await expect(button('Resume')).toBeFocused();
  await keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(next).toBeFocused();
  // Who has pressed the pause button goes on with keys, too.
  await button('Pause').click();
  await expect(button('Resume')).toBeFocused();
  await dialogIsReadable(page);
  await keyboard.press('Escape');

  // Here the frame itself is needed, found by its address, because the expression has to run in
  // the game's page and not in the app's.
  await page.frame({ url: /task-loader/ })!.evaluate(`DIGITS.task.finish('TIME_IS_UP')`);
  await dialogIsReadable(page);
  // Nobody can go back in the middle of a sequence, and the way on stays open.
  await page.goBack();
  await choose(button('Continue'));
  await expect(page.locator('qrv-training-task-result')).toContainText('0 points');
});

test('Escape leads out of a test, too: back to its instructions', async ({ page }) => {
  // Starts from the instructions, presses the keys one after the other and expects to be back
  // there. Before each key the frame must hold the focus; with `Tab` and `Escape` this also proves
  // that Tab has not carried the focus out of the game.
  const leaveBy = async (...keys: string[]) => {
    await press(page, 'Start The Blue Ball');
    await press(page, 'Next');
    for (const key of keys) {
      await expect(page.locator('#taskFrame')).toBeFocused();
      await page.keyboard.press(key);
    }
    await expect(page).toHaveURL(/task-instructions.THE_BLUE_BALL/);
  };
  // By its address it is opened alone, and not as the only step of a sequence.
  await page.goto('/#/task-instructions/THE_BLUE_BALL');
  await leaveBy('Escape');
  await page.goto('/#/home');
  await press(page, 'The Blue Ball');
  await leaveBy('Escape');
  await leaveBy('Tab', 'Escape');
});

for (const file of ['Task.min.js', 'atlas.png', 'levelsConfig.xml']) {
  test(`a game without its ${file} says that it cannot be loaded, and leads back`, async ({
    page,
  }) => {
    // The route is set before the game is opened, so the very first request for the file fails.
    // The three files stand for code, picture and configuration, and each must end in the same
    // message.
    await page.route(`**/${file}`, (route) => route.abort());
    await press(page, 'Play Digits');
    await press(page, 'Start Digits');
    await page.getByRole('dialog').getByText('could not be loaded').waitFor();
    await press(page, 'OK');
    await expect(page).toHaveURL(/gym/);
  });
}

test('each address opens what it names, whatever was open before', async ({ page }) => {
  // Unknown names must lead home instead of leaving an empty screen.
  for (const unknown of ['assessment/NOTHING', 'training-session/NOTHING']) {
    await page.goto(`/#/${unknown}`);
    await expect(page).toHaveURL(/home/);
  }
  await page.goto('/#/training-session/NORMAL');
  await expect(page.getByRole('heading', { name: 'Balanced' })).toBeVisible();
  // The sequence follows the order of `taskKeys`, hence the instructions of `SNAKE` come first.
  await page.goto('/#/training-session/SOLVARO_MEMORY_TRAINING?taskKeys=SNAKE,MAHJONG,THE_BALL');
  await press(page, 'Start Memory');
  await expect(page).toHaveURL(/instructions.SNAKE/);

  // The session is left at its start, so its first game must not take the place of this one.
  await page.goto('/#/task-instructions/DIGITS');
  await press(page, 'Start Digits');
  await expect(page).toHaveURL(/training-task.DIGITS/);
});

test('a game whose pictures the browser has lost ends with a message', async ({ page }) => {
  await press(page, 'Play Digits');
  await press(page, 'Start Digits');
  await page.frameLocator('#taskFrame').getByRole('button', { name: 'Next' }).waitFor();
  // The crash must meet a game that is fully shown: while the overlay still lies over it, the test
  // would examine the loading instead.
  await expect(page.locator('qrv-activity-overlay')).toHaveCount(0);
  // The command goes to the browser as a whole and not to the page, so it needs a session of its
  // own on the browser. It exists only in Chromium.
  const session = await page.context().browser()!.newBrowserCDPSession();
  await session.send('Browser.crashGpuProcess');
  await expect(page.getByRole('dialog')).toContainText('stopped drawing');
  await press(page, 'OK');
  await expect(page).toHaveURL(/gym/);
});

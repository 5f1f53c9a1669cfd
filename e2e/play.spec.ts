import { type FrameLocator, type Page, expect, test } from '@playwright/test';

const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

async function signIn(page: Page) {
  await page.goto('/');
  await press(page, 'Sign in');
  await page.getByLabel('Email').fill('robin@example.com');
  await page.getByLabel('Password', { exact: true }).fill('Sunflower-1');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/home/);
}

/** The sample is short and stays as it is, so it plays the part of the game. */
async function playSampleAs(page: Page, key: string) {
  await page.route(new RegExp(`/training/${key}[./]`), (route) =>
    route.continue({ url: route.request().url().replace(key, 'SAMPLE_TASK') }),
  );
}

async function tapOpenFlower(frame: FrameLocator) {
  const canvas = frame.locator('canvas');
  const [x, y, width]: number[] = await canvas.evaluate(
    '({ factory: { open }, designSize } = DIGITS.task, [open.x, open.y, designSize.width])',
  );
  const scale = (await canvas.boundingBox())!.width / width;
  await canvas.click({ position: { x: x * scale, y: y * scale } });
}

test('a game is played from its instructions to its result, and the server has it', async ({
  page,
}) => {
  test.slow(); // A game loads for some seconds, and here it does so twice.
  await playSampleAs(page, 'DIGITS');
  await signIn(page);
  await page.goto('/#/gym?showTasks=true');
  await page.reload(); // Home greets new users with a tutorial.
  await press(page, 'Play Digits');
  await press(page, 'Start Digits');

  const frame = page.frameLocator('#taskFrame');
  await frame.getByRole('button', { name: 'Next' }).click();
  await frame.getByRole('button', { name: 'Next' }).click();
  await tapOpenFlower(frame);
  await frame.getByRole('button', { name: 'Play' }).click();
  await expect(page.getByText('Level 1.1')).toBeVisible();
  for (let points = 1; points <= 2; points++) {
    await tapOpenFlower(frame);
    await expect(page.getByText(`${points} points`)).toBeVisible();
  }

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

  const state = page.waitForResponse('**/getGameState');
  await press(page, 'Play again');
  expect(await (await state).json()).toMatchObject({ gameStateData: { level: 1, sublevel: 1 } });

  await press(page, 'Start Digits');
  await press(page, 'Pause');
  await press(page, 'Exit');
  await expect(page).toHaveURL(/gym/);
});

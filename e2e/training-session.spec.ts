import { type Frame, type Page, expect, test } from '@playwright/test';
import { dialogIsReadable, playSamples, signInAsNewUser } from './app';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

test.beforeEach(async ({ page }) => {
  await signInAsNewUser(page);
  await page.getByRole('link', { name: 'Gym' }).click();
  // The home screen has the same cards, and they lead back there.
  await expect(page.getByRole('heading', { name: 'Gym' })).toBeVisible();
});

/** Starts a step of the session from its instructions; answers when it takes input. */
async function startTask(page: Page, key: string): Promise<Frame> {
  await expect(page).toHaveURL(new RegExp(`task-instructions/${key}`));
  await press(page, /^Start /);
  const frame = await page.waitForSelector('#taskFrame');
  await page.waitForSelector('qrv-activity-overlay', { state: 'detached' });
  return (await frame.contentFrame())!;
}

async function tapDiscs(frame: Frame, key: string) {
  const canvas = frame.locator('canvas');
  const disc = `${key}.task.disc`;
  for (let taps = 0; taps < 5; taps++) {
    await frame.waitForFunction(`${disc}.visible`);
    const { x, y } = await frame.evaluate<{ x: number; y: number }>(
      `({ x: ${disc}.x, y: ${disc}.y })`,
    );
    const scale = (await canvas.boundingBox())!.width / 1008;
    await canvas.click({ position: { x: x * scale, y: y * scale } });
  }
}

/** And comes back: browsers without a window show all their tabs at once. */
const leaveForAnotherTab = (page: Page) =>
  page.evaluate(() => {
    for (const hidden of [true, false]) {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });

const figure = (page: Page) => page.getByText(/^[1-9]\d\d$/);

test('a session passes over a 3D game that the browser cannot show', async ({ page }) => {
  await page.goto('/#/training-session/NORMAL?taskKeys=TENNIS_BOMB,SNAKE,THE_BALL');
  await press(page, 'Start Balanced');
  await press(page, 'Start Tennis Bomb');
  await expect(page.getByRole('dialog')).toContainText('cannot show 3D games');
  await press(page, 'OK');
  await expect(page).toHaveURL(/task-instructions.SNAKE/);
});

test('a training session leads through two games and a test to a new score', async ({ page }) => {
  await playSamples(page);
  const saved: string[] = [];
  page.on('response', (answer) => {
    const [, path] = /KVRRestService\/(save\w+Result)/.exec(answer.url()) ?? [];
    if (path && answer.ok()) saved.push(path);
  });
  await page.goto('/#/training-session/SOLVARO_PERCEPTION_TRAINING?taskKeys=DIGITS,SNAKE,THE_BALL');
  await press(page, 'Start Perception');

  for (const key of ['DIGITS', 'SNAKE']) {
    const frame = await startTask(page, key);
    await frame.evaluate(`${key}.task.finish('TIME_IS_UP')`);
    await press(page, 'Continue');
  }
  await startTask(page, 'THE_BALL');
  await leaveForAnotherTab(page);
  const frame = await startTask(page, 'THE_BALL');
  // Without a mouse: the message has the focus, and then the test.
  await expect(page.getByRole('button', { name: 'Next' })).toBeFocused();
  await dialogIsReadable(page);
  await page.keyboard.press('Enter');
  await expect(page.locator('#taskFrame')).toBeFocused();
  await tapDiscs(frame, 'THE_BALL');

  await expect(figure(page)).toBeVisible();
  expect(saved.sort()).toEqual(['saveGameResult', 'saveGameResult', 'saveTrainingTaskResult']);
  await press(page, 'Next');
  await expect(page.getByRole('button', { name: 'Start Perception' })).toBeVisible();
});

test('an assessment ends with score and cognitive age, then shows the tracker', async ({
  page,
}) => {
  await page.getByRole('link', { name: 'personal assessment' }).click();
  await press(page, 'Start Personal Assessment');
  for (let i = 1; i <= 6; i++) {
    await expect(page.getByRole('heading', { name: `Assessment ${i} of 6` })).toBeVisible();
    await press(page, /Skip/);
  }
  await expect(figure(page)).toBeVisible();
  await expect(page.getByText('Cognitive age')).toBeVisible();

  const score = await figure(page).innerText();
  await press(page, 'Next');
  await expect(page.getByRole('dialog')).toContainText('You can now track your results here');
  await press(page, 'OK');
  await expect(page.locator('qrv-score-summary')).toContainText(score);

  await page.getByRole('link', { name: 'Gym' }).click();
  await press(page, 'Games');
  const game = page.getByRole('button', { name: 'Play Digits' });
  await expect(game).toBeVisible();
  await page.getByRole('link', { name: 'Gym' }).click();
  await expect(page.getByRole('link', { name: 'Balanced Personal' })).toBeVisible();
  await page.goBack();
  await expect(game).toBeVisible();
});

test('an assessment without a connection reaches the server from the gym', async ({ page }) => {
  const saving = '**/saveAssessmentTaskResult';
  await page.route(saving, (route) => route.abort());
  await page.getByRole('link', { name: 'personal assessment' }).click();
  await press(page, 'Start Personal Assessment');
  for (let i = 1; i <= 6; i++) {
    await expect(page.getByRole('heading', { name: `Assessment ${i} of 6` })).toBeVisible();
    await press(page, /Skip/);
  }
  await expect(page.getByRole('dialog')).toContainText('safe on this device');

  await page.unroute(saving);
  const sent = page.waitForResponse(
    (answer) => answer.url().endsWith('/saveAssessmentTaskResult') && answer.ok(),
  );
  await press(page, 'OK');
  expect((await sent).request().postDataJSON()).toMatchObject({ taskKey: 'THE_BLUE_SHAPE' });
});

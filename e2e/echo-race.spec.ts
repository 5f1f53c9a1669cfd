/*
 * Takes races to their end without driving the whole road: driveToFinish waits for the vehicle to
 * run, puts it right before the finish and speeds it up. The tests do so after the first lessons,
 * whose result must reach the server, and in each lap of a free race. Where time matters they
 * start the timer anew with a value of their own, so that a race runs out of time at once or a lap
 * ends with a known rest.
 */
import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { findChromium } from '../tools/chromium.mjs';
import { gameOf, startGame } from './game';

const { inGame, open, finish } = gameOf('ECHO_RACE');

test.use({
  viewport: { width: 844, height: 390 },
  // Without the browser's usual options there is no WebGL.
  launchOptions: { executablePath: findChromium(), args: [] },
});

/**
 * Whatever puts the vehicle before the finish or sets the timer waits for this state first.
 */
const untilItDrives = (app: Page | FrameLocator) =>
  expect.poll(() => inGame(app, 'task.race.vehicle.state')).toBe('running');

/** Waits for the green lights, and puts the vehicle right before the finish. */
async function driveToFinish(app: Page | FrameLocator) {
  await untilItDrives(app);
  // travelTime is set in pieces of road: with the finish at index 40 it becomes 39.95, so the
  // vehicle still has to cross the finish by itself.
  await inGame(
    app,
    `{
      const { race } = task;
      race.vehicle.travelTime = race.road.findIndex(({ isFinish }) => isFinish) - 0.05;
      race.vehicle.accelerate(1000);
    }`,
  );
}

test('a new player learns to drive, finishes a race, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'ECHO_RACE', 'Echo Race');
  const next = frame.getByRole('button', { name: 'Next' });
  const speedUp = () => inGame(frame, 'task.race.vehicle.accelerate(1000)');

  await frame.getByText('Press the arrow to change lanes').waitFor();
  await page.keyboard.press('ArrowRight');
  await frame.getByText('Up is faster').waitFor();
  await speedUp();
  await frame.getByText('Take the candies').waitFor();
  await next.click();
  // It leads the way to the right candy, lane by lane, while the van waits.
  for (const lane of [0, -1]) {
    await frame.getByText('Press ←').waitFor();
    await page.keyboard.press('ArrowLeft');
    await expect.poll(() => inGame(frame, 'task.race.vehicle.lane')).toBe(lane);
  }
  await speedUp();
  await frame.getByText('A heart gives you more time').waitFor();
  await next.click();
  await frame.getByText('A gate gives you a new color').waitFor();
  await next.click();
  await driveToFinish(frame);

  // The next level must show before driveToFinish runs again, or it could find the old vehicle
  // still running and move that one a second time.
  await expect(page.getByText('Level 1.1')).toBeVisible();
  await driveToFinish(frame);
  await expect(page.getByText('Level 1.2')).toBeVisible();
  expect(await finish(page, frame)).toMatchObject({
    gameKey: 'ECHO_RACE',
    level: 1,
    sublevel: 2,
    score: 1,
  });
});

test('who runs out of time loses the points of the race, and drives it again', async ({ page }) => {
  await open(page, 'level=2&sublevel=3&graphics=plain');
  await untilItDrives(page);
  const score = () => inGame(page, 'task.levels.getScore()');
  await inGame(page, '{ for (let i = 0; i < 3; i++) task.correct_orb(); task.bonus(); }');
  // Makes sure that there is something to lose: three right orbs and the bonus come to 26 points.
  expect(await score()).toBe(26);

  await inGame(page, 'board.timer.start(100)');
  await page.getByText("Time's up").waitFor();
  await expect.poll(score).toBe(0);
  await untilItDrives(page);
  // The points are gone, but the sublevel is still the one the race was opened with.
  expect(await inGame(page, 'task.currentSettings.sublevel.id')).toBe(3);
});

test('a free race has three laps, each with the time of the one before, and sets a record', async ({
  page,
}) => {
  await page.goto('/assets/tasks/training/ECHO_RACE/?mode=free&graphics=plain');
  const record = page.locator('.selected .personal-record');
  // The dashes show that there is no record yet, so the time found at the end must come from this
  // race.
  await expect(record).toHaveAttribute('data-time', '———————');
  await page.getByRole('button', { name: 'Race' }).click();

  const timeLeft = () => inGame<number>(page, 'board.timer.real_elapsed');
  const timeToBeat = () => inGame<number>(page, 'board.current_2_complete');
  await page.getByText('Lap 1/3').waitFor();
  await untilItDrives(page);
  await inGame(page, 'board.timer.start(30_000)');
  await driveToFinish(page);
  await page.getByText('Lap 2/3').waitFor();
  // Read only once the new lap is announced; before that, the board could still hold the time
  // given to the lap just driven.
  const second = await timeToBeat();
  expect(second).toBeGreaterThan(14_000);
  await untilItDrives(page);
  expect(await timeLeft()).toBeLessThanOrEqual(second);
  await inGame(page, 'board.timer.start(4_000)');
  await driveToFinish(page);
  await page.getByText('Lap 3/3').waitFor();
  const third = await timeToBeat();
  await driveToFinish(page);

  // The record must read like the time given to lap three, so that number is put into the game's
  // own notation before the two are compared.
  const text = await inGame<string>(page, `task.parseTime(${third})`);
  await expect(record).toHaveAttribute('data-time', text);
});

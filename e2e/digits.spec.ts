/*
 * Plays the number game in a browser: its tutorial, the price of a wrong tap, the pace of the
 * explanations and a turn of the page. Scripts sent through inGame read or move the state of
 * `task` and `board`, and taps pick a key by what its digit is. A grid takes taps only after some
 * time of play, so the tests push the engine clock on before they look for numbers.
 */
import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

const { inGame, tap: tapThing, open, turn } = gameOf('DIGITS');

/** Presses the first key whose digit meets a condition. */
const tap = (page: Page, condition: string) =>
  tapThing(page, `board.keys.find(({ digit }) => digit && ${condition}).group`);

/** Finds the number that is due, once the tutorial has unlocked its key. */
async function findNext(page: Page) {
  const isUnlocked =
    'board.keys.some(({ digit, group }) => digit?.number === board.due && group.alpha === 1)';
  // Polled, because each find makes another number due, and its key may still be fading in; only
  // an alpha of 1 counts as unlocked.
  await expect.poll(() => inGame(page, isUnlocked)).toBe(true);
  await tap(page, 'digit.number === board.due');
}

/** All numbers of the grid have appeared, and it takes taps. */
const openGrid = (page: Page) => inGame(page, 'task.engineClock.advance(1600)');

const numbersLeft = (page: Page) => inGame<number>(page, 'board.round.series[0].due.length');

test('the tutorial leads through the first numbers, and then play begins', async ({ page }) => {
  await page.goto('/assets/tasks/training/DIGITS/?seed=5');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('Tap the bright one').waitFor();
  await openGrid(page);

  await tap(page, 'digit.number !== board.due');
  await findNext(page);
  // The wrong tap has used up no number: one find leaves seven, just as it does in the first grid
  // of play below.
  expect(await numbersLeft(page)).toBe(7);
  // Runs for 7, 6, 5 and 4, so three numbers remain when the tutorial hands over.
  for (let left = 7; left > 3; left--) await findNext(page);
  await page.getByText('Now find the rest by yourself').waitFor();
  for (let left = 3; left > 0; left--) await findNext(page);

  const place = () => inGame(page, '[task.levels.getSublevel(), task.levels.getScore()]');
  await expect.poll(place).toEqual([1, 0]);
  await openGrid(page);
  await findNext(page);
  expect(await numbersLeft(page)).toBe(7);
});

test('a wrong tap can cost the last seconds, and leaves the next grid alone', async ({ page }) => {
  await open(page, 'level=7&sublevel=1&seed=5');
  // All of it runs in one script with the stage paused, so that only pass moves the time, in steps
  // of 20 ms with an update of the trial after each. press chooses a key by whether its number
  // heads one of the series, and state collects the values compared below.
  const states = await inGame(
    page,
    `{
      // The time of play moves only as the test says.
      task.stage.pause();
      const pass = (ms) => {
        for (; ms > 0; ms -= 20) {
          task.engineClock.advance(20);
          board.updateTrial();
        }
      };
      const press = (isRight) => {
        const due = board.round.series.map((series) => series.due[0]);
        const isWanted = ({ digit, takesTaps }) => takesTaps && due.includes(digit.number) === isRight;
        board.keys.find(isWanted).picture.emit('pointerdown');
      };
      const state = () => [
        task.levels.getSublevel(),
        task.levels.getScore(),
        board.new_timer.text.text,
        board.round.remaining_fails,
        board.keys.filter(({ takesTaps }) => takesTaps).length,
      ];

      pass(2000);
      for (let i = 0; i < 18; i++) press(true);
      pass(1000);
      press(false);
      const afterFirst = state();
      pass(33_000);
      press(false);
      const afterLast = state();
      pass(2000);
      return [afterFirst, afterLast, state()];
    }`,
  );
  // After the first wrong tap 34 seconds are left, and 33 more pass. The second wrong tap then
  // uses up the rest: play falls back to sublevel 0 with 18 points, 30 seconds and 16 open keys.
  // Two seconds later only the clock has moved, to 00:28.
  expect(states).toEqual([
    [1, 33, '00:34', 6, 1],
    [0, 18, '00:30', 6, 16],
    [0, 18, '00:28', 6, 16],
  ]);
});

test('each explanation waits until the one before has been read', async ({ page }) => {
  await page.goto('/assets/tasks/training/DIGITS/?level=6&sublevel=5&seed=5');
  for (const text of ['get new numbers', 'Two colors', 'before the time is up']) {
    await page.getByText(text).waitFor();
    // Longer than the next one is put off.
    await page.waitForTimeout(600);
    await expect(page.getByText(text)).toBeVisible();
    await page.getByRole('button', { name: 'Continue' }).click();
  }
});

test.describe('on a sharp screen', () => {
  test.use({ deviceScaleFactor: 2 });

  test('the grid follows when the page is turned, and goes on taking taps', async ({ page }) => {
    await open(page, 'level=1&sublevel=1&seed=5');
    await openGrid(page);
    // The last number of each row is what remains after one find at that size, so a count that
    // stays the same tells of a tap that missed its key.
    for (const [width, height, left] of [
      [390, 664, 7],
      [844, 390, 6],
    ]) {
      await turn(page, width, height);
      await findNext(page);
      expect(await numbersLeft(page)).toBe(left);
    }
  });
});

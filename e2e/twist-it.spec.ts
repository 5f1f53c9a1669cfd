/*
 * Plays the tulip game through real clicks on its canvas while the tests move the game's clock
 * themselves. Snippets of code go as text to inGame, which runs them where `board` and `task` are
 * in reach, to read state, arrange a situation or advance time. The usual path is to let the
 * opening pass, force a line with makeLine, advance the clock over its effects and then compare
 * level, target or timer. What a check sees depends on the time passed before it, so the two
 * belong together.
 */
import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, open, finish } = gameOf('TWIST_IT');

type Cell = [x: number, y: number];

/** Presses tiles one after the other. */
async function press(app: Page | FrameLocator, ...cells: Cell[]) {
  for (const cell of cells) {
    // A tuple becomes text in the template, so [3, 5] arrives as getPosition(3,5). The group's
    // offset and the division by task.view.pixels turn the result into the canvas position that
    // click expects. It is worked out anew for each cell, after the click before it.
    const position = await inGame<{ x: number; y: number }>(
      app,
      `{
        const { x, y } = board.bed.getPosition(${cell});
        const { group } = board.bed;
        return { x: (x + group.x) / task.view.pixels.x, y: (y + group.y) / task.view.pixels.y };
      }`,
    );
    await app.locator('canvas').click({ position });
  }
}

/** Time of play that nobody has to wait for, step by step. */
const pass = (app: Page | FrameLocator, ms: number) =>
  inGame(
    app,
    `{
      for (let i = 0; i < ${ms} / 16; i++) {
        task.engineClock.advance(16);
        task.tutorial.onUpdate(16);
      }
    }`,
  );

/** Lays out three tulips that one move brings into a line, and makes that move. */
async function makeLine(app: Page | FrameLocator) {
  // Row 5 gets red at columns 1 and 2, and the third red one waits at (3, 4), just beside the gap
  // at (3, 5). Each tile is drawn again, because assigning to the item changes only its data.
  await inGame(
    app,
    `{
      for (const [x, y] of [[1, 5], [2, 5], [3, 4]]) {
        const item = board.grid.getItem(x, y);
        Object.assign(item, { type: 'normal', color: 'red_1' });
        board.bed.tileOf(item).draw();
      }
    }`,
  );
  // Swapping (3, 5) with (3, 4) brings the third red tulip into row 5, which makes columns 1 to 3
  // a line.
  await press(app, [3, 5], [3, 4]);
}

const position = (app: Page | FrameLocator) =>
  inGame(app, '[task.levels.level, task.levels.sublevel]');

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'TWIST_IT', 'Twist It');

  await frame.getByRole('button', { name: 'Next' }).click();
  await frame.getByText('Time left').waitFor();
  // 3600 ms are 225 steps of 16 ms. Other times round up to a whole step: 100 ms become 7 steps,
  // or 112 ms.
  await pass(frame, 3600);
  const prompt = frame.getByText('Swap this one');
  await prompt.waitFor();
  await press(frame, [5, 4], [4, 4]);
  // The same text prompts for the second swap too. Without this wait, the later waitFor could be
  // satisfied by the first prompt.
  await prompt.waitFor({ state: 'detached' });
  await pass(frame, 2500);
  await prompt.waitFor();
  await press(frame, [4, 4], [4, 3]);
  await prompt.waitFor({ state: 'detached' });
  await pass(frame, 6000);

  expect(await position(frame)).toEqual([1, 1]);
  await makeLine(frame);
  await pass(frame, 3000);
  const { score, level } = await finish(page, frame);
  // The line itself has three tulips. Tiles that fall afterwards may form more lines, so only the
  // lower limit is fixed.
  expect(score).toBeGreaterThanOrEqual(3);
  expect(level).toBe(1);
});

test('a sublevel whose time ends while tiles fall is lost once, and the next one can be played', async ({
  page,
}) => {
  await open(page, 'level=1&sublevel=3&seed=4');
  await pass(page, 4000);
  await makeLine(page);
  // Short enough that the chain from the line is still running when the countdown is ended below.
  await pass(page, 400);
  // The same chain would now complete the target.
  await inGame(
    page,
    '{ board.panel.countdown.end.due = 0; board.target.currentTarget.remaining = 1; }',
  );
  await pass(page, 100);
  // From sublevel 3 the player drops to 2, although the target lacked just one tulip.
  expect(await position(page)).toEqual([1, 2]);

  // Gives the interrupted chain ample time to finish. A second loss would show as a sublevel below
  // 2, and a late win as one above it.
  await pass(page, 8000);
  expect(await position(page)).toEqual([1, 2]);
  expect(await inGame(page, '[board.isBlocked, task.timer.isPaused()]')).toEqual([false, false]);
  // Read after the sublevel has changed, so that the line below is measured against the new
  // target. A lower number proves that the board takes moves again.
  const before = await inGame(page, 'board.target.currentTarget.remaining');
  await makeLine(page);
  await pass(page, 3000);
  expect(await inGame(page, 'board.target.currentTarget.remaining')).toBeLessThan(Number(before));
});

test('a target that is met before it shows never shows', async ({ page }) => {
  await open(page, 'level=5&sublevel=0&seed=4');
  await pass(page, 4000);
  // Meets the current target without a move: one tulip is left to collect, and the panel is handed
  // one item that matches.
  const meetTarget = () =>
    inGame(
      page,
      `{
        const { target, panel, grid } = board;
        target.currentTarget.remaining = 1;
        panel.update([grid.items.find((item) => target.currentTarget.match(item))]);
      }`,
    );
  await meetTarget();
  // The second target is met 800 ms after the first, before it shows. At 1900 ms after the first,
  // the panel's item must still have a scale near 0; another 1000 ms later, the target that
  // follows is visible.
  await pass(page, 800);
  await meetTarget();
  await pass(page, 1100);
  expect(await inGame(page, 'board.panel.targetItem.scale')).toBeCloseTo(0);
  await pass(page, 1000);
  expect(await inGame(page, 'board.panel.targetItem.scale')).toBeGreaterThan(0);
});

test('a tutorial that ends while it clears the board gives the player his sublevel back', async ({
  page,
}) => {
  await open(page, 'level=2&sublevel=1&seed=4');
  await pass(page, 4000);
  await inGame(page, 'task.startTutorial()');
  // Stops the tutorial while the board is still being cleared. The 9000 ms that follow let
  // whatever was under way run out before the state is compared.
  await pass(page, 600);
  await inGame(page, 'task.endTutorial()');
  await pass(page, 9000);
  expect(await position(page)).toEqual([2, 1]);
  expect(await inGame(page, '[board.isBlocked, task.timer.isPaused()]')).toEqual([false, false]);
});

test('a host may end the game when it hears of the points for a line', async ({ page }) => {
  const errors: string[] = [];
  // Registered before the page opens, so that errors during loading count as well.
  page.on('pageerror', ({ message }) => errors.push(message));
  await open(page, 'level=1&sublevel=3&seed=4');
  await pass(page, 4000);
  await inGame(
    page,
    `task.connections.actions.whenScoreChange = ({ score }) => score > 0 && task.destroy()`,
  );
  await makeLine(page);
  // Proves that the host's callback has run and ended the game. An empty list of errors would mean
  // little before that.
  await page.waitForFunction('TWIST_IT.task.destroyed');
  expect(errors).toEqual([]);
});

test('the reminder of the target goes with the next line, and the clock runs on', async ({
  page,
}) => {
  await open(page, 'level=4&sublevel=0&seed=4');
  await pass(page, 4000);
  const reminder = page.getByText('Look at the target');
  // A line that completes its target isn't aimless, whatever comes next.
  await inGame(
    page,
    `{ board.target.currentTarget.remaining = 1; board.target.remainingTargets[0].color = 'blue_1'; }`,
  );
  await makeLine(page);
  await pass(page, 3000);
  expect(await inGame(page, 'board.target.currentTarget.color')).toBe('blue_1');
  await expect(reminder).toBeHidden();

  // The target is blue by now, so this red line doesn't help it and brings up the reminder, which
  // pauses the timer.
  await makeLine(page);
  await pass(page, 3000);
  await expect(reminder).toBeVisible();
  expect(await inGame(page, 'task.timer.isPaused()')).toBe(true);

  // Red again, and just as aimless, yet this line takes the reminder away and the timer resumes.
  await makeLine(page);
  await pass(page, 3000);
  await expect(reminder).toBeHidden();
  expect(await inGame(page, 'task.timer.isPaused()')).toBe(false);
});

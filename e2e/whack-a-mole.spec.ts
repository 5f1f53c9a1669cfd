/*
 * Tests hitting the right mole, both with real clicks and with presses sent straight to the game's
 * input. Clicks serve the tutorial and the turned page, where the position on the canvas matters.
 * Trials that depend on exact timing use the PLAY snippet instead: it pauses the stage and moves
 * the clock in steps of 10 ms, so a whole series runs within one call into the page.
 */
import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, open, turn, finish } = gameOf('WHACK_A_MOLE');

/** Presses a mole of the board, on its face. */
async function hit(app: Page | FrameLocator, mole: string) {
  // The group's y lies below the face, so the click goes 180 units higher, scaled along with the
  // mole: at half size, that is 90. `mole` is an expression evaluated in the game, not a name.
  const position = await inGame<{ x: number; y: number }>(
    app,
    `{ const { group } = ${mole}; return { x: group.x, y: group.y - 180 * group.scaleY }; }`,
  );
  await app.locator('canvas').click({ position });
}

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'WHACK_A_MOLE', 'Whack-a-Mole');

  await frame.getByText('This is the mole to look for').waitFor();
  await frame.getByRole('button', { name: 'Next' }).click();
  await frame.getByText('Hit the mole that is marked').waitFor();
  // A wrong mole must not complete the step, so the prompt has to be there still before the right
  // one is hit.
  await hit(frame, 'board.holes.find((hole) => hole !== board.objective)');
  await expect(frame.getByText('Hit the mole that is marked')).toBeVisible();
  await hit(frame, 'board.objective');
  const playButton = frame.getByRole('button', { name: 'Play' });
  await playButton.waitFor();
  // Listening begins before the press, or the event could pass unheard. The promise resolves
  // without a value, since an event object is of no use outside the page.
  const firstBoard = inGame(
    frame,
    `new Promise((up) => board.addEventListener('factory:start', () => up(), { once: true }))`,
  );
  await playButton.click();
  await firstBoard;
  await expect(page.getByText('Level 1.1')).toBeVisible();
  await hit(frame, 'board.objective');
  await expect(page.getByText('1 point')).toBeVisible();

  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 1, score: 1 });
});

/** The time of play moves only as the test says. `strike` hits a mole, and its helmet first. */
const PLAY = `
  task.stage.pause();
  const pass = (ms) => { for (; ms > 0; ms -= 10) task.engineClock.advance(10); };
  const press = (over) => task.scene.input.emit('pointerdown', { worldX: 0, worldY: 0 }, over);
  const strike = (hole) => {
    if (hole.state.hasHelmet) press([hole.clickable_area]);
    press([hole.clickable_area]);
  };
  const BOARD_MS = 500;
`;

test('the first hit decides a trial, and twenty trials the next sublevel', async ({ page }) => {
  await open(page, 'level=3&sublevel=1&seed=5');
  // Each round waits 500 ms for the board, then runs the given text; one more wait lets the last
  // trial settle. The game stays as it is between calls, so score and trials add up through the
  // test.
  const play = (trial: string, count: number) =>
    inGame(
      page,
      `{
        ${PLAY}
        for (let i = 0; i < ${count}; i++) {
          pass(BOARD_MS);
          ${trial}
        }
        pass(BOARD_MS);
        const { trials, levels } = task;
        return {
          score: levels.getScore(),
          sublevel: levels.getSublevel(),
          right: trials.filter(Boolean).length,
          trials: trials.length,
        };
      }`,
    );
  // A right trial earns 3 points, so two make 6.
  expect(await play('strike(board.objective);', 2)).toMatchObject({ score: 6, right: 2 });
  // The objective is kept before the first strike, so the second one aims at the mole of the same
  // trial whatever the first has changed. The wrong hit decides: the trial is added, but not as
  // right, and the score stays at 6.
  const wrongFirst = `
    const { objective } = board;
    strike(board.holes.find((hole) => hole !== objective));
    strike(objective);`;
  expect(await play(wrongFirst, 1)).toMatchObject({ score: 6, right: 2, trials: 3 });
  // Nobody hits anything.
  expect(await play('pass(2800);', 1)).toMatchObject({ score: 3, right: 2, trials: 4 });
  // Letting the time run out has cost 3 points, so 16 right trials lead from 3 to 51. They are
  // also numbers 5 to 20, which raises the sublevel and empties the list of trials.
  expect(await play('strike(board.objective);', 16)).toEqual({
    score: 51,
    sublevel: 2,
    right: 0,
    trials: 0,
  });
});

test('what an exploded mole was about to do ends with its trial', async ({ page }) => {
  await open(page, 'level=2&sublevel=1&seed=5');
  // Wins trials until a board has a bomb, hits it and 20 ms later ends the trial with the right
  // mole. Whatever the explosion still had planned falls into the next 800 ms. The same hole must
  // be up and open to presses on the new board by then.
  const isUp = await inGame(
    page,
    `{
      ${PLAY}
      pass(BOARD_MS);
      while (board.holes_bombs.length === 0) { strike(board.objective); pass(BOARD_MS); }
      const [hole] = board.holes_bombs;
      strike(hole);
      pass(20);
      strike(board.objective);
      pass(BOARD_MS + 300);
      return hole.mole.piece.y === -40 && hole.clickable_area.input.enabled;
    }`,
  );
  expect(isUp).toBe(true);
});

test('a page turned in play keeps the moles, and a press still finds them', async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, 'level=1&sublevel=1&seed=5');
  // Only from here on does a press count, so the page isn't turned before.
  await page.waitForFunction('WHACK_A_MOLE.task.factory.takesHits');
  // The trial must not end while the page is turned.
  await inGame(page, 'task.trial.removeAll()');
  await turn(page, 390, 700);
  // The position is read after the turn. A click that misses, or a mole lost in the new layout,
  // would leave the score at 0.
  await hit(page, 'board.objective');
  await expect.poll(() => inGame(page, 'task.levels.getScore()')).toBe(1);
});

test('a tutorial that a host starts at once has a mole to look for', async ({ page }) => {
  await page.goto('/assets/tasks/training/WHACK_A_MOLE/?level=3&sublevel=1&seed=5');
  // The condition is tried again and again until it holds, and starts the tutorial in the very
  // check that first finds the game ready. startTutorial returns nothing truthy, so the negation
  // ends the wait and it isn't started twice.
  await page.waitForFunction(
    '(({ task }) => task?.has_init_game && !task.startTutorial())(WHACK_A_MOLE)',
  );
  await page.getByText('This is the mole to look for').waitFor();
  expect(await inGame(page, 'board.target')).toBeDefined();
});

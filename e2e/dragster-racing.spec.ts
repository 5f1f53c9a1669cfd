/*
 * Plays races whose time the tests drive themselves, from the first lesson to the result on the
 * server. Scripts sent through inGame step the task until something holds, and between them the
 * tests press with the keyboard, with taps or through the game's own controls. Stepping ends at a
 * popup, so each popup has to be answered before more time can pass. What a press from outside
 * changes is polled, since it doesn't happen within the script that reads it.
 */
import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { signInAsNewUser, startTasksQuickly } from './app';
import { gameOf } from './game';

/**
 * inGame is not taken from gameOf: the one below adds pass and passUntil, and its scripts need a
 * return to give back a value.
 */
const { open, turn, placeOf, tap, finish } = gameOf('DRAGSTER_RACING');

/** Runs a script beside the game that knows it as `task`, its board as `board`, and can let time of play pass. */
const inGame = <T>(app: Page | FrameLocator, script: string) =>
  app.locator('canvas').evaluate<T, unknown>(
    `(({ task, task: { factory: board } }) => {
      const STEP_MS = 1000 / 60;
      /** Stops at popups, which hold the game. */
      const passUntil = (isOver) => {
        for (let left = 3000; left > 0 && !isOver() && !task.stage.isPaused; left--) task.step(0, STEP_MS);
      };
      const pass = (ms) => {
        const end = task.engineClock.ms + ms;
        passUntil(() => task.engineClock.ms >= end);
      };
      ${script}
    })(DRAGSTER_RACING)`,
  );

/** The first race with keys and a moving ball explains them. */
async function readNews(page: Page) {
  // The condition can never hold, so the steps run until a popup pauses the stage, or for 3000
  // steps, which is 50 seconds of play. The old text must be gone before the next round, or the
  // steps would end at once at the same popup.
  for (const text of ['Press the key', 'the moving ball']) {
    await inGame(page, 'passUntil(() => false)');
    await page.getByText(text).waitFor();
    await page.getByRole('button', { name: 'Next' }).dispatchEvent('click');
    await page.getByText(text).waitFor({ state: 'detached' });
  }
}

test('a new player learns the game and wins a race, and the server has the result', async ({
  page,
}) => {
  await startTasksQuickly(page);
  await signInAsNewUser(page);
  await page.goto('/#/gym?showTasks=true');
  await page.getByRole('button', { name: 'Play Dragster Racing' }).click();
  await page.getByRole('button', { name: 'Start Dragster Racing' }).click();

  const frame = page.frameLocator('#taskFrame');
  const next = async (text: string) => {
    await frame.getByText(text).waitFor();
    // A click would wait until the popup has come in, each time.
    await frame.getByRole('button', { name: 'Next' }).dispatchEvent('click');
  };
  const playOn = () => inGame(frame, 'passUntil(() => false)');
  await next('You drive the white car');
  await next('Watch the lights');
  // Time stops at the very moment input is allowed, so the press that follows comes neither before
  // it nor many steps later.
  await inGame(frame, 'passUntil(() => board.allowInput)');
  await frame.getByText('off you go').waitFor();
  await page.keyboard.press('Space');
  await frame.getByText('off you go').waitFor({ state: 'detached' });
  await playOn();
  await next('You are on your way');
  await playOn();
  await next('The finish zone is near');
  // The key that set the car off now brakes it, which shows in parachuted.
  await page.keyboard.press('Space');
  await expect.poll(() => inGame(frame, 'return board.race.player.parachuted')).toBe(true);
  await playOn();
  await next('The last car of each race');
  await playOn();
  // No steps are needed from here to the new vehicle: each popup follows on the answer to the one
  // before.
  await next('Losing a race');
  await next('Now it counts');
  await next('A new vehicle');

  await inGame(frame, 'passUntil(() => board.race.started)');
  await page.keyboard.press('Space');
  await expect.poll(() => inGame(frame, 'return board.race.player.stopped')).toBe(false);
  // The brake comes half a second of play after wasNoticed has turned true, which is about 30
  // steps.
  await inGame(frame, 'passUntil(() => board.race.wasNoticed); pass(500)');
  await page.keyboard.press('Space');
  await expect.poll(() => inGame(frame, 'return board.race.player.parachuted')).toBe(true);
  await inGame(frame, 'passUntil(() => task.levels.getScore() > 0)');
  // Looked up in the page and not in the frame: the points have to arrive outside the game itself.
  await expect(page.getByText('3 points')).toBeVisible();

  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 1, score: 3 });
});

test('an early start brings all the lights again, and an early brake ends the prompts', async ({
  page,
}) => {
  // An init script runs before the page's own scripts, but only on loads that come after it, so it
  // has to stand before open.
  await page.addInitScript(`window['$rootScope.isInsideSite'] = true`);
  await open(page, 'level=4&sublevel=0&seed=3');
  // Input is allowed before the race has started, and a press in between is what makes the start
  // an early one.
  await inGame(page, 'passUntil(() => board.allowInput)');
  await page.keyboard.press('Space');
  await expect.poll(() => inGame(page, 'return board.allowInput')).toBe(false);
  // Nothing but the mark: there were no points to lose.
  expect(await inGame(page, 'return board.result.group.length')).toBe(1);
  const waited = await inGame<number>(
    page,
    `passUntil(() => board.hud.lives === 3);
    const start = task.engineClock.ms;
    passUntil(() => board.race.started);
    return Math.round(task.engineClock.ms - start);`,
  );
  // Counted on the engine clock from the return of the third life to the start. At a sixtieth of a
  // second each, 4200 ms are 252 steps, so a start after fewer lights would show here.
  expect(waited).toBeGreaterThan(4200);

  await page.keyboard.press('Space');
  // The car must be moving before the next press, or that press could not count as a brake.
  await expect.poll(() => inGame(page, 'return board.race.player.stopped')).toBe(false);
  await page.keyboard.press('Space');
  await expect.poll(() => inGame(page, 'return board.race.player.parachuted')).toBe(true);
  const shown = await inGame(
    page,
    `pass(3000);
    return [board.keys, board.equilibrium.target].map(({ group }) => group.alpha);`,
  );
  // One alpha is that of the keys, the other that of the balance target; 0 means that neither can
  // be seen.
  expect(shown).toEqual([0, 0]);
});

test('the next race shows nothing of the last answer', async ({ page }) => {
  await open(page, 'level=4&sublevel=1&seed=3');
  // Kept as text, since it is used both as a script of its own and within the longer one below.
  // Waiting and tapping in one script leaves no time between the start and the tap.
  const setOff = `passUntil(() => board.race.started); board.controls.tap('action');`;
  await inGame(page, setOff);
  await readNews(page);
  // Answers the key that is asked for, brakes right after it and sets off in the next race. One
  // second into that race all three buttons must show their plain picture again, where a right
  // answer would have left 'button_ok'.
  const buttons = await inGame(
    page,
    `passUntil(() => board.keys.selectedKey);
    board.controls.tap(board.keys.selectedKey);
    pass(50);
    board.controls.tap('action');
    passUntil(() => !board.race.started);
    ${setOff}
    pass(1000);
    return Object.values(board.keys.keys).map(({ button }) => button.frame.name);`,
  );
  expect(buttons).toEqual(['button', 'button', 'button']);
});

test('who has come to rest on the way can start the next race', async ({ page }) => {
  await open(page, 'level=1&sublevel=2&seed=3');
  await inGame(page, 'passUntil(() => board.race.started)');
  await tap(page, 'board.popup.info.key');
  await expect.poll(() => inGame(page, 'return board.race.player.stopped')).toBe(false);
  // A negative acceleration lets the car come to rest before the finish. The wait for the end of
  // the race is needed before the wait for the next start: started is still true here, and the
  // last line would return at once.
  await inGame(
    page,
    `passUntil(() => board.race.wasNoticed);
    board.race.player.acceleration = -1;
    passUntil(() => !board.race.started);
    passUntil(() => board.race.started);`,
  );
  await tap(page, 'board.popup.info.key');
  await expect.poll(() => inGame(page, 'return board.race.player.stopped')).toBe(false);
});

test('pressed again and again, the space bar starts the first race without braking', async ({
  page,
}) => {
  await open(page, 'level=1&sublevel=0&seed=3');
  for (const text of ['You drive the white car', 'Watch the lights']) {
    await page.getByText(text).waitFor();
    await page.getByRole('button', { name: 'Next' }).dispatchEvent('click');
  }
  // The condition itself presses. passUntil asks it before each step, so the action is tapped
  // about 60 times in a second of play, the last time in the very check that finds the race
  // started.
  const player = await inGame(
    page,
    `passUntil(() => {
      board.controls.tap('action');
      return board.race.started;
    });
    return board.race.player;`,
  );
  // Not stopped means that a tap has set the car off, and not parachuted that none of the many
  // taps was taken for a brake.
  expect(player).toMatchObject({ stopped: false, parachuted: false });
});

test('on a page held upright fingers find all controls below the road', async ({ page }) => {
  await open(page, 'level=4&sublevel=0&seed=3');
  await turn(page, 360, 560);
  await inGame(page, 'passUntil(() => board.race.started)');
  await tap(page, 'board.popup.info.key');
  await expect.poll(() => inGame(page, 'return board.race.player.stopped')).toBe(false);

  await readNews(page);
  await inGame(page, 'board.keys.time = 60; passUntil(() => board.keys.selectedKey)');
  const arrow = await inGame<string>(page, 'return board.keys.selectedKey');
  // A piece of script and not a key, so that the wait and the tap below both look up the same
  // button in the page.
  const key = `board.keys.keys.${arrow}`;
  // The answer shows for a moment only.
  const answered = page.waitForFunction(
    `(({ factory: board }) => ${key}.button.frame.name === 'button_ok')(DRAGSTER_RACING.task)`,
  );
  // The wait above is already running when the finger comes down; begun afterwards, it could miss
  // the picture.
  await tap(page, `${key}.group`);
  await answered;

  // Takes the shortest side of all three controls, in pixels of the page. A control of 120 by 80
  // units at 2 units to the pixel counts as 40 and would fail, however wide it is.
  const smallest = await inGame<number>(
    page,
    `const { popup, keys, equilibrium } = board;
    const controls = [popup.info.key, keys.keys.down.group, equilibrium.parts.slider.ball];
    const sides = controls.map((control) => control.getBounds()).flatMap(({ width, height }) => [width, height]);
    return Math.min(...sides) / task.view.pixels.x;`,
  );
  expect(smallest).toBeGreaterThanOrEqual(48);
});

test.describe('with a touch screen', () => {
  // Without this option the touchscreen of Playwright refuses to tap.
  test.use({ hasTouch: true });

  test('fingers press the drawn keys of a desktop browser, too', async ({ page }) => {
    await page.addInitScript(`window['$rootScope.isInsideSite'] = true`);
    await open(page, 'level=1&sublevel=2&seed=3');
    await inGame(page, 'passUntil(() => board.race.started)');
    const { x, y } = await placeOf(page, 'board.popup.info.key');
    await page.touchscreen.tap(x, y);
    await expect.poll(() => inGame(page, 'return board.race.player.stopped')).toBe(false);
  });
});

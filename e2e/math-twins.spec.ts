import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, placeOf, open, finish } = gameOf('MATH_TWINS');

/** Presses the tiles in these cells. */
async function press(app: Page | FrameLocator, ...cells: [number, number][]) {
  for (const cell of cells) {
    const position = await inGame<{ x: number; y: number }>(
      app,
      `{
        const { centerX: x, centerY: y } = board.tray.cellAt([${cell}]).getBounds();
        return { x: x / task.view.pixels.x, y: y / task.view.pixels.y };
      }`,
    );
    await app.locator('canvas').click({ position });
  }
}

/** Time of play that nobody has to wait for. */
const pass = (app: FrameLocator, ms: number) =>
  inGame(app, `{ task.engineClock.advance(${ms}); task.tutorial.onUpdate(${ms}); }`);

/** Two numbers side by side that add up to the target. Boards without any are given back. */
const findNeighbours = (app: Page | FrameLocator) =>
  inGame<[number, number][]>(
    app,
    `{
      for (;;) {
        const { tiles, trial } = board.round;
        for (const a of tiles) for (const b of tiles) {
          const distance = Math.hypot(a.coord[0] - b.coord[0], a.coord[1] - b.coord[1]);
          const sum = a.number + b.number;
          if (distance === 1 && sum === trial.targetNumber) return [a.coord, b.coord];
        }
        task.reset();
      }
    }`,
  );

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'MATH_TWINS', 'Math Twins');

  const next = frame.getByRole('button', { name: 'Next' });
  await next.click();
  await frame.getByText('Press both numbers').waitFor();
  await press(frame, [3, 3], [3, 4]);
  await pass(frame, 1500);
  await frame.getByText('Press 6 and 4').waitFor();
  await press(frame, [4, 4], [4, 2]);
  await pass(frame, 1500);
  await next.click();
  await frame.getByText('Now press 8 and 2').waitFor();
  await press(frame, [2, 1], [1, 2]);
  await pass(frame, 1500);
  await next.click();
  await frame.getByText('Third turn').waitFor();
  await pass(frame, 4000);
  await frame.locator('#new-level').click();
  await expect(page.getByText('Level 1.1')).toBeVisible();

  const neighbours = await findNeighbours(frame);
  // Tiles of a new board are on their way.
  await pass(frame, 1500);
  await press(frame, ...neighbours);
  await expect(page.getByText('2 points')).toBeVisible();

  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 1, score: 2 });
});

test('a cleared board counts once, even when its time would be up', async ({ page }) => {
  await open(page, 'level=2&sublevel=1&seed=7');
  const pair = await findNeighbours(page);
  const places = await inGame(
    page,
    `{
      task.stage.pause();
      const pass = (ms) => { for (; ms > 0; ms -= 10) task.engineClock.advance(10); };
      const { round, timer, operation } = board;
      const pair = [...round.tiles].filter(({ coord }) => ${JSON.stringify(pair)}.some((cell) => String(cell) === String(coord)));
      for (const tile of round.tiles) if (!pair.includes(tile)) round.remainingTiles.delete(tile);

      pass(timer.getRemainingTime() - 500);
      for (const tile of pair) operation.assignOperand(tile);
      return [900, 200, 2000].map((ms) => {
        pass(ms);
        task.reset();
        const { levels } = task;
        return [levels.getLevel(), levels.getSublevel(), levels.getScore()].join(' ');
      });
    }`,
  );
  expect(places).toEqual(['2 1 4', '2 2 6', '2 2 6']);
});

test('a new board takes away the bonus that was still blinking', async ({ page }) => {
  await open(page, 'level=2&sublevel=1&seed=7');
  const figure = await inGame<number[]>(
    page,
    `{
      task.stage.pause();
      const { timer } = board;
      const alphaAfter = (ms) => { task.engineClock.advance(ms); return timer.extraTimeText.alpha; };
      timer.addBonus(5);
      const blinking = alphaAfter(200);
      task.reset();
      return [blinking, alphaAfter(3000)];
    }`,
  );
  expect(figure).toEqual([1, 0]);
});

test('the first mistake is explained while the clock stands', async ({ page }) => {
  await open(page, 'level=2&sublevel=1&seed=7');
  const wrong = await inGame<[number, number][]>(
    page,
    `{
      // Until they have landed, the tiles are too small to be pressed.
      task.engineClock.advance(1000);
      const [first, ...others] = board.round.tiles;
      return [first, others.find(({ number }) => first.number + number !== 10)].map(({ coord }) => coord);
    }`,
  );
  const timeLeft = () => inGame<number>(page, 'board.timer.getRemainingTime()');
  await press(page, ...wrong);
  await page.getByText("These two don't make the target").waitFor();
  expect(await timeLeft()).toBe(0);
  await page.getByRole('button', { name: 'Next' }).click();
  expect(await timeLeft()).toBeGreaterThan(30_000);

  await page.waitForTimeout(400);
  await press(page, ...wrong);
  await expect.poll(() => inGame(page, 'board.round.chosen ?? null')).toBeNull();
  await expect(page.getByText("These two don't make the target")).toBeHidden();
});

test('the first mistake stays in sight on a phone held upright', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 650 });
  await open(page, 'level=1&sublevel=1&seed=7');
  await inGame(page, 'task.engineClock.advance(1000)');
  // One below the other, in the uppermost rows.
  const wrong: [number, number][] = [
    [2, 1],
    [2, 2],
  ];
  await press(page, ...wrong);
  await page.getByText("These two don't make the target").waitFor();
  const tips = page.locator('.quorvaneGamesLib_popup', { hasText: /^Number/ });
  await expect(tips).toHaveCount(2);
  for (const tip of await tips.all()) {
    const { x, y, width, height } = (await tip.boundingBox())!;
    for (const cell of wrong) {
      const place = await placeOf(page, `board.tray.cellAt([${cell}])`);
      const isHidden =
        Math.abs(place.x - x - width / 2) < width / 2 &&
        Math.abs(place.y - y - height / 2) < height / 2;
      expect(isHidden).toBe(false);
    }
  }
});

import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

const { inGame, open, turn } = gameOf('PENGUIN_MAZE');

/** Slides until the penguin rests again. */
async function slide(page: Page, ...directions: string[]) {
  for (const direction of directions) {
    await page.waitForFunction('!PENGUIN_MAZE.task.factory.player.isDisabled()');
    await page.keyboard.press(`Arrow${direction}`, { delay: 60 });
  }
}

test('who has learned to slide cleans the first pond and gets the next', async ({ page }) => {
  await page.goto('/assets/tasks/training/PENGUIN_MAZE/');
  await page.getByText('to choose a direction').waitFor();
  await slide(page, 'Up');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('start this pond again').waitFor();
  await page.getByRole('button', { name: 'Next' }).click();
  await slide(page, 'Left', 'Down', 'Right');

  const seed = () => inGame<number>(page, 'board.levelOptions.seed');
  await expect.poll(seed).toBe(103);
  await inGame(
    page,
    `{
    for (const cell of board.currentMap.maze.cells) board.currentMap.cleanOne(cell, 0, true);
  }`,
  );
  await expect.poll(seed).toBe(1748);
  expect(await inGame(page, 'task.levels.getScore()')).toBeGreaterThan(10);
});

test('a pond can be started again, and takes back what it has brought', async ({ page }) => {
  await open(page, 'level=6&sublevel=0');
  const score = () => inGame<number>(page, 'task.levels.getScore()');
  for (const direction of ['Up', 'Left', 'Down', 'Right']) await slide(page, direction);
  await expect.poll(score).toBeGreaterThan(0);

  await page.getByRole('button', { name: 'start this pond again' }).press('Enter');
  await expect.poll(score).toBe(0);
  const isFresh = `board.currentMap.maze.uncleaned === board.currentMap.maze.cellsToClean - 1`;
  await expect.poll(() => inGame(page, isFresh)).toBe(true);
  expect(await inGame(page, 'board.levelOptions.seed')).toBe(25);
  await slide(page, 'Up', 'Left', 'Down');
  await expect.poll(score).toBeGreaterThan(0);
});

test('the clock goes on when the last move ends after the snow of a new start', async ({
  page,
}) => {
  await page.setViewportSize({ width: 750, height: 331 });
  await open(page, 'level=7&sublevel=0');
  // Without chance no flake comes late: they have fallen long before the pond changes.
  await inGame(page, '{ Math.random = () => 0; board.player.movesLeft = 1; }');
  await slide(page, 'Up');
  await page.getByRole('button', { name: 'start this pond again' }).press('Enter');
  expect(await inGame(page, 'task.timer.isPlaying()')).toBe(false);
  await expect
    .poll(() => inGame(page, 'board.player.movesLeft > 0 && task.timer.isPlaying()'))
    .toBe(true);
});

test('the key that was pressed last leads, while the one before is still held', async ({
  page,
}) => {
  await open(page, 'level=6&sublevel=0');
  const place = () => inGame<string>(page, '[board.player.cell.x, board.player.cell.y].join()');
  for (const key of ['ArrowDown', 'ArrowRight']) {
    const before = await place();
    await page.keyboard.down(key);
    await expect.poll(place).not.toBe(before);
  }
});

test('a tip waits for its pond to be free of snow, also when the pond is started again before', async ({
  page,
}) => {
  // Over so high a page snow falls for longer than a tip waits.
  await page.setViewportSize({ width: 1280, height: 1400 });
  await open(page, 'level=4&sublevel=0');
  await page.getByRole('button', { name: 'start this pond again' }).press('Enter');
  await page.getByText('Plan ahead').waitFor();
});

/** Finds a place of the pond on the canvas, in the canvas's own pixels. */
const onCanvas = `((x, y) => {
  const { canvas, world } = task.game;
  const shown = task.getCamera().matrixCombined.transformPoint(x, y);
  return { x: (canvas.width * shown.x) / world.width, y: (canvas.height * shown.y) / world.height };
})`;

test('snow goes from a cell that gets clean', async ({ page }) => {
  await open(page, 'level=6&sublevel=0');
  /** What is to be seen in the middle of the arrow's cell; then it may be cleaned. */
  const look = (then = '') =>
    inGame<string>(
      page,
      `{
        const { pictures, maze } = board.currentMap;
        const cell = maze.cells.find(({ kind }) => kind === 'arrow');
        const { centerX, centerY } = pictures.get(cell).getBounds();
        const { x, y } = ${onCanvas}(centerX, centerY);
        const { data } = task.game.canvas.getContext('2d').getImageData(x, y, 9, 9);
        ${then}
        return data.join();
      }`,
    );
  const snow = await look();
  expect(await look('board.currentMap.cleanOne(cell);')).toBe(snow);
  await expect.poll(() => look()).not.toBe(snow);
});

test('the pond turns with the page, stays in sight, and keys lead where they point', async ({
  page,
}) => {
  await open(page, 'level=6&sublevel=10');
  /** Shares of the page, across and down: the pond's corners, then the penguin. */
  const places = () =>
    inGame<[number, number][]>(
      page,
      `{
        const { canvas } = task.game;
        const { left, top, width, height } = canvas.getBoundingClientRect();
        const bounds = [...board.currentMap.pictures.values()].map((picture) => picture.getBounds());
        const least = (side) => Math.min(...bounds.map((box) => box[side]));
        const most = (side) => Math.max(...bounds.map((box) => box[side]));
        const { group } = board.player;
        return [[least('left'), least('top')], [most('right'), most('bottom')], [group.x, group.y]]
          .map(([x, y]) => ${onCanvas}(x, y))
          .map(({ x, y }) => [
            (left + (width * x) / canvas.width) / innerWidth,
            (top + (height * y) / canvas.height) / innerHeight,
          ]);
      }`,
    );
  for (const { width, height, key, way } of [
    { width: 500, height: 800, key: 'Up', way: [0, -1] },
    { width: 800, height: 500, key: 'Right', way: [1, 0] },
  ]) {
    await turn(page, width, height);
    const [start, end, from] = await places();
    expect(Math.min(...start)).toBeGreaterThan(0);
    expect(Math.max(...end)).toBeLessThan(1);
    expect(end[1] - start[1]).toBeGreaterThan(0.5);

    await slide(page, key);
    await page.waitForFunction('!PENGUIN_MAZE.task.factory.player.isDisabled()');
    const [, , to] = await places();
    expect(to.map((share, axis) => Math.sign(Math.round(100 * (share - from[axis]))))).toEqual(way);
  }
});

test('the first tip stays at the hand that it explains when the page is turned', async ({
  page,
}) => {
  await page.goto('/assets/tasks/training/PENGUIN_MAZE/');
  const tip = page.locator('.quorvaneGamesLib_popup', { hasText: 'to choose a direction' });
  await tip.waitFor();
  for (const [width, height] of [
    [390, 844],
    [844, 390],
  ]) {
    await turn(page, width, height);
    const gap = async () => {
      const [text, hand] = [
        await tip.boundingBox(),
        await page.locator('#touch-controls').boundingBox(),
      ];
      return Math.hypot(
        text!.x + text!.width / 2 - hand!.x - hand!.width / 2,
        text!.y + text!.height - hand!.y,
      );
    };
    await expect.poll(gap).toBeLessThan(40);
  }
});

import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { findChromium } from '../tools/chromium.mjs';
import { gameOf, startGame } from './game';

const { inGame, open, placeOf, finish } = gameOf('BLOCKOUT');
type Cell = Record<'x' | 'y' | 'z', number>;

/** Without the browser's usual options there is no WebGL. */
test.use({ launchOptions: { executablePath: findChromium(), args: [] } });

const waitForPiece = (app: Page | FrameLocator) =>
  expect
    .poll(() => inGame(app, 'board.pit.active === board.controlled && !!board.controlled'))
    .toBe(true);

/** Fills the lowest layer but for the cells under the falling piece. */
const leaveGap = (app: Page | FrameLocator) =>
  inGame(
    app,
    `{
      const { pit } = board;
      const cells = Array.from({ length: pit.width * pit.depth }, (_, i) => ({
        x: i % pit.width,
        y: 0,
        z: Math.floor(i / pit.width),
      }));
      const isUnder = ({ x, z }) => pit.active.cubes.some((cube) => cube.x === x && cube.z === z);
      const cubes = cells.filter((cell) => !isUnder(cell));
      pit.landed = [{ pivot: { ...cells[0] }, cubes, isFalling: false }];
    }`,
  );

test('a new player learns to drop a piece, clears layers, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'BLOCKOUT', 'Blockout');
  for (const text of ['Fill a whole layer', 'Move the piece', 'The next piece']) {
    await frame.getByText(text).waitFor();
    await frame.getByRole('button', { name: 'Next' }).click();
  }
  await frame.getByText('Drop the piece').waitFor();
  await waitForPiece(frame);
  await page.keyboard.press('Space');

  await expect(page.getByText('Level 1.1')).toBeVisible();
  for (const cleared of ['1/2', '0/2']) {
    await waitForPiece(frame);
    await leaveGap(frame);
    await page.keyboard.press('Space');
    await expect(frame.locator('.pit-cleared')).toHaveText(cleared);
  }
  await expect(page.getByText('Level 1.2')).toBeVisible();
  expect(await finish(page, frame)).toMatchObject({
    gameKey: 'BLOCKOUT',
    level: 1,
    sublevel: 2,
  });
});

test('fingers move, turn and drop a piece; the pit lasts as long as its level', async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, 'level=2&sublevel=1&seed=7&graphics=plain');
  await waitForPiece(page);
  const pivot = () => inGame<Cell>(page, 'board.controlled.pivot');
  const { x, y } = await placeOf(page, 'task.view.room.ground');
  const before = await pivot();
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 90, y);
  await page.mouse.move(x + 110, y + 30);
  await page.mouse.up();
  expect(await pivot()).toMatchObject({ x: before.x + 1, z: before.z });

  // D holds the fall, but not the piece.
  await page.keyboard.press('d');
  await expect.poll(() => inGame(page, 'board.isRunning')).toBe(false);
  const { x: pivotX, y: pivotY, z: pivotZ } = await pivot();
  await inGame(
    page,
    `void board.controlled.cubes.splice(0, 9, { x: ${pivotX - 1}, y: ${pivotY}, z: ${pivotZ} })`,
  );
  await page.getByRole('button', { name: 'Tip right' }).click();
  const cubes = () => inGame<Cell[]>(page, 'board.controlled.cubes');
  expect(await cubes()).toEqual([{ x: pivotX, y: pivotY + 1, z: pivotZ }]);
  await page.keyboard.press('d');

  await page.mouse.dblclick(x, y);
  expect(await cubes()).toEqual([{ x: pivotX, y: 0, z: pivotZ }]);
  const countLanded = () => inGame<number>(page, 'board.pit.landed.length');
  await expect.poll(countLanded).toBe(1);

  const place = () => inGame(page, '[task.levels.getLevel(), task.levels.getSublevel()]');
  await inGame(page, 'task.engineClock.advance(152_000)');
  expect(await place()).toEqual([2, 0]);
  expect(await countLanded()).toBeGreaterThan(0);

  // A tower right under the place where pieces come in.
  await inGame(
    page,
    `{
      const cubes = Array.from({ length: 15 }, (_, y) => ({ x: 2, y, z: 2 }));
      board.pit.landed = [{ pivot: { x: 2, y: 0, z: 2 }, cubes, isFalling: false }];
    }`,
  );
  await expect.poll(place).toEqual([1, 4]);
  expect(await inGame(page, '[board.pit.width, board.pit.depth]')).toEqual([5, 4]);
  expect(await countLanded()).toBe(0);
});

test('the last level begins anew in an empty pit', async ({ page }) => {
  await open(page, 'level=5&sublevel=4&seed=7&graphics=plain');
  await waitForPiece(page);
  await leaveGap(page);
  // All but the last layer are cleared, and one cube will be left over.
  await inGame(
    page,
    `{
      board.cleared = board.levelOptions.framesToComplete - 1;
      board.pit.landed[0].cubes.push({ x: 0, y: 1, z: 0 });
    }`,
  );
  await page.keyboard.press('Space');
  const state = '[task.levels.getLevel(), task.levels.getSublevel(), board.pit.landed.length]';
  await expect.poll(() => inGame(page, state)).toEqual([5, 0, 0]);
});

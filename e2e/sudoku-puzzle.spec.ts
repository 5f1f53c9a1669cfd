import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { findChromium } from '../tools/chromium.mjs';
import { gameOf, startGame } from './game';

const { inGame, open, finish, tap } = gameOf('SUDOKU_PUZZLE');

/** Time of play that nobody has to wait for. */
const pass = (app: Page | FrameLocator, ms: number) =>
  inGame(
    app,
    `{
      for (let left = ${ms}; left > 0; left -= 10) {
        task.engineClock.advance(10);
        task.tutorial.onUpdate(10);
      }
    }`,
  );

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'SUDOKU_PUZZLE', 'Sudoku');
  const press = async (what: string) => {
    const position = await inGame<{ x: number; y: number }>(
      frame,
      `{
        const { centerX: x, centerY: y } = board.${what}.getBounds();
        return { x: x / task.view.pixels.x, y: y / task.view.pixels.y };
      }`,
    );
    await frame.locator('canvas').click({ position });
  };
  const cell = (index: number) => press(`sudokuDataGrid.gridCells[${index}].sprite`);
  const number = (value: number) => press(`controls.numberButtons[${value - 1}].group`);

  await frame.getByRole('button', { name: 'OK' }).click();
  await frame.getByText('Choose the empty cell').waitFor();
  await cell(27);
  await frame.getByText('Only 6 is missing').waitFor();
  // Hints would fill cells that are still needed.
  await press('errorsPanel.hintsButton.group');
  await number(6);
  await frame.getByText('Then take notes').waitFor();
  await cell(22);
  await frame.getByText('Take notes', { exact: true }).waitFor();
  // Twice in a moment.
  await inGame(frame, '[1, 2].forEach(() => board.controls.commentButton.press())');
  await frame.getByText('Note 1 and 2').waitFor();
  await number(1);
  await number(2);
  await pass(frame, 600);
  await frame.getByText('all the fives light up').waitFor();
  await number(5);
  await pass(frame, 1100);
  await frame.getByText('This 5 is wrong').waitFor();
  await press('controls.eraserButton.group');
  await pass(frame, 1100);
  await expect(page.getByText('Level 1.1')).toBeVisible();
  await frame.getByRole('button', { name: 'OK' }).click();

  const gap = await inGame<{ index: number; answer: number }>(
    frame,
    'board.sudokuDataGrid.sudoku.emptyCells[0]',
  );
  await cell(gap.index);
  await number(gap.answer);
  await expect(page.getByText('1 point')).toBeVisible();
  expect(await finish(page, frame)).toMatchObject({
    gameKey: 'SUDOKU_PUZZLE',
    level: 1,
    sublevel: 1,
    score: 1,
  });
});

const placeIn = (page: Page) =>
  inGame<string>(
    page,
    '[task.levels.getLevel(), task.levels.getSublevel(), task.levels.getScore()].join(" ")',
  );

test('a board can be filled by keyboard, and moves the level once, before its mark has gone', async ({
  page,
}) => {
  await open(page, 'level=4&sublevel=1&seed=7');
  await page.getByRole('button', { name: 'OK' }).click();
  // All but one row, without the pauses of a player.
  await inGame(
    page,
    `{
      const { sudoku, gridCells } = board.sudokuDataGrid;
      const [{ x }] = sudoku.emptyCells;
      for (const cell of sudoku.emptyCells.filter((cell) => cell.x !== x)) {
        board.handleClick(gridCells[cell.index]);
        board.controls.numberButtons[cell.answer - 1].press();
      }
    }`,
  );
  const left = await inGame<{ y: number; answer: number }[]>(
    page,
    'board.sudokuDataGrid.sudoku.emptyCells',
  );
  await tap(
    page,
    'board.sudokuDataGrid.gridCells[board.sudokuDataGrid.sudoku.emptyCells[0].index].sprite',
  );
  const emptyCells = () => inGame(page, 'board.sudokuDataGrid.sudoku.emptyCells.length');
  for (const [i, { answer }] of left.entries()) {
    // Keys of one frame would count at once.
    await expect.poll(emptyCells).toBe(left.length - i);
    if (i > 0) await page.keyboard.press('ArrowRight');
    await page.keyboard.press('ABCDEF'[answer - 1]);
  }
  await expect.poll(() => placeIn(page)).toMatch(/^4 2 /);
  const points = await inGame<number>(page, 'task.levels.getScore()');
  expect(points % 4).toBe(0);
  await page.keyboard.press('A');
  await expect.poll(() => inGame(page, 'board.uiBlocked')).toBe(false);
  expect(await placeIn(page)).toBe(`4 2 ${points}`);
});

test('too many errors end a board, and idle players lose points', async ({ page }) => {
  await open(page, 'level=2&sublevel=2&seed=7');
  await page.getByRole('button', { name: 'OK' }).click();
  const places = await inGame<string[]>(
    page,
    `{
      task.stage.pause();
      const place = () => [task.levels.getSublevel(), task.levels.getScore(), board.currentErrors].join(' ');
      const pass = (ms) => { for (; ms > 0; ms -= 10) task.engineClock.advance(10); };
      task.levels.setScore(20);
      pass(62_000);
      const places = [place()];
      const { sudoku, gridCells } = board.sudokuDataGrid;
      const [cell] = sudoku.emptyCells;
      board.handleClick(gridCells[cell.index]);
      const wrong = [0, 1, 2, 3, 4, 5].filter((i) => i + 1 !== cell.answer);
      // Only four of them are permitted.
      for (const i of wrong) board.controls.numberButtons[i].press();
      places.push(place());
      pass(1100);
      return [...places, place()];
    }`,
  );
  expect(places).toEqual(['2 18 0', '1 10 4', '1 10 0']);
});

test('without WebGL the canvas has the pixels of the page, and a cell at rest is drawn anew when it changes', async ({
  page,
}) => {
  await open(page, 'level=2&sublevel=1&seed=7');
  await page.setViewportSize({ width: 900, height: 600 });
  const size = () => inGame(page, '[task.game.canvas.width, task.game.canvas.height]');
  await expect.poll(size).toEqual([900, 600]);

  /** Colours at the upper left of the first cell, beside its number. */
  const look = () =>
    inGame<string>(
      page,
      `{
        const { canvas, world } = task.game;
        const { left, top } = board.sudokuDataGrid.gridCells[0].sprite.getBounds();
        const [x, y] = [(canvas.width * left) / world.width, (canvas.height * top) / world.height];
        return canvas.getContext('2d').getImageData(x + 12, y + 12, 1, 1).data.join();
      }`,
    );
  // By now it is part of a picture.
  await page.waitForTimeout(300);
  const lit = await look();
  await inGame(page, 'board.sudokuDataGrid.gridCells[0].enable(false)');
  await expect.poll(look).not.toBe(lit);
});

test('the tray can be seen with WebGL, too', async ({ playwright, baseURL }) => {
  const browser = await playwright.chromium.launch({ executablePath: findChromium(), args: [] });
  const page = await browser.newPage({ baseURL });
  await open(page, 'level=2&sublevel=1&seed=7');
  const alpha = await inGame<number>(
    page,
    `new Promise((resolve) => {
      const { x, y } = board.table.tray;
      task.game.renderer.snapshotPixel(x + 20, y + 540, ({ alpha }) => resolve(alpha));
    })`,
  );
  expect(alpha).toBe(255);
  await browser.close();
});

/*
 * Lays pipes on the board by clicks and taps, from the first lesson to the result on the server,
 * and checks what a loss shows, the color of the juice and play on a turned page. Outside the
 * tutorial the tests first wait with openForPipes until the board can be used. Time is mostly
 * pushed on through the engine clock instead of waited for. prepareWay changes the game's state
 * directly and returns a piece of script for the tile still to be filled, which press looks up and
 * clicks.
 */
import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

type App = Page | FrameLocator;

const { inGame, open, turn, tap, finish } = gameOf('FRESHQUEEZE');

/**
 * Clicks the middle of whatever the script `what` yields in the page. Bounds come in the game's
 * units while a click counts in pixels from the corner of the canvas, so a center at 300 with 2
 * units to the pixel is clicked at 150.
 */
async function press(app: App, what: string) {
  const position = await inGame<{ x: number; y: number }>(
    app,
    `{
      const { centerX: x, centerY: y } = ${what}.getBounds();
      return { x: x / task.view.pixels.x, y: y / task.view.pixels.y };
    }`,
  );
  await app.locator('canvas').click({ position });
}

/** Lays pipes all the way; the player only has to lay the last one, which is chosen. */
const prepareWay = (app: App) =>
  inGame<string>(
    app,
    `{
      const { grid } = board.board;
      const [start, finish] = [grid.starts[0], grid.finishes[0]];
      // A detour makes the way long enough, whatever the rows are.
      const between = start.y === finish.y ? Math.abs(start.y - 1) : finish.y;
      const way = [start];
      const goTo = (x, y) => {
        for (let at = way.at(-1); at.x !== x || at.y !== y; at = way.at(-1)) {
          const next = { x: at.x + Math.sign(x - at.x), y: at.y + Math.sign(y - at.y) };
          way.push(grid.tiles[next.y * grid.width + next.x]);
        }
      };
      goTo(5, start.y);
      goTo(5, between);
      goTo(2, between);
      goTo(2, finish.y);
      goTo(0, finish.y);

      const sideTo = (from, to) => (to.y < from.y ? 'T' : to.x < from.x ? 'L' : to.y > from.y ? 'B' : 'R');
      const types = ['TLLT', 'BLLB', 'RBBR', 'TRRT', 'LRRL', 'TBBT'];
      const pipes = way.slice(1, -1).map((tile, i) => {
        const sides = [sideTo(tile, way[i]), sideTo(tile, way[i + 2])];
        const type = types.find((name) => sides.every((side) => name.includes(side)));
        return { tile, io: { type, color: start.io.color } };
      });
      const last = pipes.pop();
      for (const { tile, io } of pipes) {
        tile.io = io;
        board.board.tileOf(tile).update();
      }
      const { queue } = board.pipeBar;
      queue.pipes[queue.selectedIndex] = last.io;
      return 'board.board.tileOf(' + JSON.stringify({ x: last.tile.x, y: last.tile.y }) + ').background';
    }`,
  );

/**
 * Both have to hold: a board that is not blocked may still be that of the tutorial, and a way
 * prepared there would lie in the wrong grid.
 */
const openForPipes = (app: App) =>
  expect.poll(() => inGame(app, '!board.uiBlocked && !task.isTutorial()')).toBe(true);

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'FRESHQUEEZE', 'Fresh Squeeze');
  const next = frame.getByRole('button', { name: 'Next' });
  /** Lays the chosen pipe where the text says, once the board takes it. */
  const layWhere = async (text: string, substep: number) => {
    await frame.getByText(text).waitFor();
    // The text alone can't tell the steps apart, as 'Go on here' stands for two of them. Without
    // this wait, placePoint could still be that of the step before.
    await expect.poll(() => inGame(frame, 'task.tutorial.substep')).toBe(substep);
    // After a pipe has been laid the board takes no other at once; this lets that pause go by.
    await inGame(frame, 'task.engineClock.advance(300)');
    await press(frame, 'board.board.tileOf(task.tutorial.placePoint).background');
  };
  await next.click();
  await frame.getByText('Somebody is thirsty').waitFor();
  await next.click();
  await layWhere('Lay the chosen pipe here', 0);
  await layWhere('Go on here', 1);
  await layWhere('Go on here', 2);
  await layWhere("although it doesn't fit", 3);
  await frame.getByText('The arrow throws a pipe away').waitFor();
  await inGame(frame, 'task.engineClock.advance(300)');
  await press(frame, 'board.pipeBar.arrow');
  await layWhere('over the wrong one', 4);
  await layWhere('one way only', 5);
  await frame.getByText("Stones can't be moved").waitFor();
  await next.click();
  await frame.getByText('Choose this pipe').waitFor();
  await press(frame, 'board.pipeBar.tiles[3].background');
  await layWhere('Lay it here', 7);
  await layWhere('the last one', 8);
  await frame.getByText('Let the juice run').waitFor();
  await press(frame, 'board.tank.sendButton');
  // Lets five seconds of play go by in one call, so that the juice needs no real time to run.
  await inGame(frame, 'task.engineClock.advance(5000)');
  await expect(page.getByText('Level 1.1')).toBeVisible();

  await openForPipes(frame);
  // The way leads to column 5, back to column 2 and on to column 0 in the row of the finish. If
  // start and finish share a row, the middle part moves to another: row 2 gives row 1, and row 0
  // gives row 1 as well. The pipe for the open tile is already the chosen one in the queue, so one
  // click completes the way.
  await press(frame, await prepareWay(frame));
  await press(frame, 'board.tank.sendButton');
  await inGame(frame, 'task.engineClock.advance(8000)');
  await expect(page.getByText('Level 1.2')).toBeVisible();

  // Taken from the game and not written down, since the check below is that the server holds the
  // same number.
  const score = await inGame<number>(frame, 'task.levels.getScore()');
  expect(score).toBeGreaterThan(6);
  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 2, score });
});

test('a loss shows only what there was to lose', async ({ page }) => {
  await open(page, 'level=4&sublevel=1&seed=7');
  await openForPipes(page);
  // With the stage paused, time moves only by the 400 ms after each pipe, which let the board take
  // the next one. All three pipes go to the same open tile, so the second and the third each
  // replace one and cost points.
  const [score, shown] = await inGame<[number, string[]]>(
    page,
    `{
      task.stage.pause();
      task.levels.setScore(3);
      const { grid, cells } = board.board;
      const free = cells.middleOf(grid.tiles.find(({ type }) => type === 'open'));
      // Each but the first takes the place of the last one.
      for (let i = 0; i < 3; i++) {
        board.board.placeTile(free);
        task.engineClock.advance(400);
      }
      const pictures = task.scene.textures.getTextureKeys();
      return [task.levels.getScore(), pictures.filter((key) => key.startsWith('points'))];
    }`,
  );
  // Two replacements could cost more than the 3 points there were, but the score must stop at 0.
  expect(score).toBe(0);
  // Just one picture of points may exist. The first replacement takes all three, and the second
  // finds nothing left and must draw nothing.
  expect(shown).toEqual([expect.stringContaining('-3')]);
});

test('juice has its colour without WebGL, too', async ({ page }) => {
  await open(page, 'level=5&sublevel=1&seed=7');
  await openForPipes(page);
  // Reads one pixel of the splash right after a frame is drawn, 10 pixels below its upper edge.
  // Bounds are scaled from the world to the canvas: 100 in a world 400 wide is 200 on a canvas of
  // 800. A canvas gives a 2d context only if it isn't drawn with WebGL.
  const [red, , blue] = await inGame<number[]>(
    page,
    `new Promise((resolve) => {
      const { monster } = board;
      monster.splashLiquidIntoMonster('red', () => {});
      task.game.events.once('postrender', () => {
        const { centerX, top } = monster.splashes.list[0].getBounds();
        const { canvas, world } = task.game;
        const [x, y] = [(canvas.width * centerX) / world.width, (canvas.height * top) / world.height];
        resolve([...canvas.getContext('2d').getImageData(x, y + 10, 1, 1).data]);
      });
    })`,
  );
  // White, grey and black have as much red as blue, so they give 0 here; a pixel of (200, 40, 50)
  // gives 150.
  expect(red - blue).toBeGreaterThan(80);
});

test('pipes can be chosen and laid however the page is turned', async ({ page }) => {
  await open(page, 'level=4&sublevel=1&seed=7');
  await openForPipes(page);
  // The third number is the index of the pipe to choose, a different one for each size, so that a
  // choice left from the first round can't pass in the second.
  for (const [width, height, chosen] of [
    [390, 664, 5],
    [844, 390, 2],
  ]) {
    await turn(page, width, height);
    // A finger may fall a little beside it.
    const { centerX, top } = await inGame<{ centerX: number; top: number }>(
      page,
      `(({ centerX, top }) => ({ centerX, top }))(board.pipeBar.tiles[${chosen}].background.getBounds())`,
    );
    // The object offers nothing but bounds, with a center 5 units above the upper edge of the
    // pipe, so the tap falls outside the picture and must choose it all the same.
    await tap(page, `{ getBounds: () => ({ centerX: ${centerX}, centerY: ${top - 5} }) }`);
    expect(await inGame(page, 'board.pipeBar.queue.selectedIndex')).toBe(chosen);
    // Looks for the last open tile without a pipe. The one filled in the first round no longer
    // fits, so the second round gets another.
    const cell = await inGame<string>(
      page,
      `{
        const last = board.board.tiles.findLastIndex(({ tile }) => tile.type === 'open' && !tile.io);
        return 'board.board.tiles[' + last + ']';
      }`,
    );
    await tap(page, `${cell}.background`);
    // The index in the script is fixed, so this asks the very tile that was tapped, even though a
    // new search would now find a different one.
    expect(await inGame(page, `${cell}.tile.io !== undefined`)).toBe(true);
    // The next one can't be laid at once.
    await inGame(page, 'task.engineClock.advance(300)');
  }
});

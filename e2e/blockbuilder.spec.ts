import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { findChromium } from '../tools/chromium.mjs';
import { gameOf, startGame } from './game';

const { inGame, open, finish } = gameOf('BLOCKBUILDER');

/** Without the browser's usual options there is no WebGL. */
test.use({ launchOptions: { executablePath: findChromium(), args: [] } });

/** Presses a key, and gives the cube time to get there. */
async function press(page: Page, app: Page | FrameLocator, key: string) {
  await page.keyboard.press(key);
  await inGame(app, 'new Promise((resolve) => task.engineClock.after(150, resolve))');
}

/** The keys that lead the cube to the next place of the figure. */
const keysToNext = (app: Page | FrameLocator) =>
  inGame<string[]>(
    app,
    `{
      const { place } = board.structure.cubes.find(({ isPlaced }) => !isPlaced);
      const [x, y, z] = board.activeCube.cell.map((value, i) => place[i] - value);
      const keys = (way, back, forth) => Array(Math.abs(way)).fill(way < 0 ? back : forth);
      return [
        ...keys(x, 'ArrowRight', 'ArrowLeft'),
        ...keys(y, '2', '1'),
        ...keys(z, 'ArrowDown', 'ArrowUp'),
      ];
    }`,
  );

test('a new player learns to place cubes, builds a figure, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'BLOCKBUILDER', 'Block Builder');
  await frame.getByText('Build the hidden figure').waitFor();
  await press(page, frame, '1');
  // The cube stays until it is its turn.
  expect(await inGame(frame, 'board.activeCube.cell')).toEqual([5, 0, -1]);
  await frame.getByRole('button', { name: 'Next' }).click();
  await frame.getByText('the nearest cube').waitFor();
  await frame.getByRole('button', { name: 'Next' }).click();

  await frame.getByText('Arrow keys move the cube').waitFor();
  await press(page, frame, 'Space');
  await frame.getByText('Drag to turn it').waitFor();
  await frame.getByRole('button', { name: 'Next' }).click();

  await expect(page.getByText('Level 1.1')).toBeVisible();
  await expect(frame.locator('.builder-checks')).toHaveText('x3');
  for (let cube = 0; cube < 3; cube++) {
    for (const key of await keysToNext(frame)) await press(page, frame, key);
    await press(page, frame, 'Space');
  }
  await expect(page.getByText('Level 1.2')).toBeVisible();
  // With the cube of the tutorial.
  await expect(page.getByText('4 points')).toBeVisible();
  expect(await finish(page, frame)).toMatchObject({
    gameKey: 'BLOCKBUILDER',
    level: 1,
    sublevel: 2,
    score: 4,
  });
});

test('buttons choose and place colors, the mouse turns the figure, and time brings a new one', async ({
  page,
}) => {
  await open(page, 'level=3&sublevel=1&seed=7&graphics=plain');
  const hearts = page.locator('.builder-tries img');
  const checks = page.locator('.builder-checks');
  const right = await inGame<number>(
    page,
    'board.structure.pickedColors.indexOf(board.structure.cubes[0].color)',
  );
  const names = await inGame<string[]>(
    page,
    'board.structure.pickedColors.map(({ name }) => name)',
  );
  const place = async (index: number) => {
    const button = page.getByRole('button', { name: names[index] });
    if (index !== (await inGame(page, 'board.structure.activeColor'))) {
      await button.click();
    }
    // In haste: it counts once.
    await button.dblclick();
  };
  await expect(hearts).toHaveCount(4);
  await place(1 - right);
  await expect(hearts).toHaveCount(3);
  await place(right);
  await expect(checks).toHaveText('x2');

  const cell = await inGame(page, 'board.activeCube.cell');
  const from = () => inGame<number>(page, 'task.app.root.findByName("View").getPosition().x');
  const before = await from();
  await page.mouse.move(400, 200);
  await page.mouse.down();
  await page.mouse.move(500, 200);
  await page.mouse.up();
  await expect.poll(from).not.toBeCloseTo(before);
  expect(await inGame(page, 'board.activeCube.cell')).toEqual(cell);

  await inGame(page, 'task.engineClock.advance(41_000)');
  await expect(hearts).toHaveCount(4);
  await expect(checks).toHaveText('x3');
  expect(await inGame(page, '[task.levels.getLevel(), task.levels.getSublevel()]')).toEqual([3, 1]);
});

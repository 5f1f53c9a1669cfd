import { type FrameLocator, type Page, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, open, placeOf, turn, finish } = gameOf('SLICE_AND_DROP');

type Place = readonly [x: number, y: number];

/** Draws a line with the mouse, between two places in percent of the scene, as soon as it can cut. */
async function cut(page: Page, app: Page | FrameLocator, from: Place, to: Place) {
  const isReady = `board.scenario?.showing === false && !board.scenario.destroying`;
  await expect.poll(() => inGame(app, isReady)).toBe(true);
  const box = (await app.locator('canvas').boundingBox())!;
  const toPage = async ([x, y]: Place): Promise<[number, number]> => {
    const [left, top] = await inGame<Place>(
      app,
      `{
        const { table: { x, y, scaleX, scaleY } } = board;
        const { designSize: { width, height }, game: { world } } = task;
        return [
          (x + (scaleX * width * ${x}) / 100) / world.width,
          (y + (scaleY * height * ${y}) / 100) / world.height,
        ];
      }`,
    );
    return [box.x + box.width * left, box.y + box.height * top];
  };
  const [start, end] = [await toPage(from), await toPage(to)];
  await page.mouse.move(...start);
  await page.mouse.down();
  await page.mouse.move(...end, { steps: 3 });
  await page.mouse.up();
}

test('a new player learns to cut, frees a chicken, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'SLICE_AND_DROP', 'Slice and Drop');
  await frame.getByRole('button', { name: 'Next' }).click();
  await frame.getByText('Draw a line from A to B').waitFor();
  // Beside the dots nothing can be cut.
  await cut(page, frame, [9, 30], [12, 30]);
  await cut(page, frame, [46, 59], [18.5, 82]);
  await frame.getByText('Well cut!').waitFor();
  await frame.getByText('Draw a line from A to B').waitFor();
  await cut(page, frame, [38.5, 17], [67, 44]);
  await frame.getByRole('button', { name: 'Play' }).click();

  await expect(page.getByText('Level 1.1')).toBeVisible();
  await expect.poll(() => inGame(frame, 'board.levelOptions.scenario')).toBe(2);
  await cut(page, frame, [51, 28], [82, 86]);
  await expect(page.getByText('2 points')).toBeVisible();

  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 2, score: 2 });
});

test('a tutorial that a host starts over the question about the hint can be played', async ({
  page,
}) => {
  await open(page, 'level=5&sublevel=1');
  await page.locator('#hint-level').click();
  await page.getByRole('button', { name: 'No, thanks' }).waitFor();
  await inGame(page, 'task.startTutorial()');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('Draw a line from A to B').waitFor();
  await cut(page, page, [46, 59], [18.5, 82]);
  await page.getByText('Well cut!').waitFor();
});

test('starting again takes back what the attempt has brought, but only once', async ({ page }) => {
  await open(page, 'level=2&sublevel=3');
  const score = () => inGame<number>(page, 'task.levels.getScore()');
  await inGame(page, 'task.levels.setScore(10)');
  await cut(page, page, [50, 5], [51, 95]);
  await inGame(
    page,
    `{
      const { puzzle } = board.scenario;
      puzzle.birds[0].body.moveTo(900, 1300);
    }`,
  );
  await expect.poll(score).toBe(12);
  // The second press comes while the scene fades out.
  await page.locator('#reload-level').click();
  await page.locator('#reload-level').click();
  await expect.poll(score).toBe(10);
  await expect.poll(() => inGame(page, 'board.scenario.puzzle.droppedBirds')).toBe(0);
});

test('on a page held upright cuts hit what they cross, also after a turn', async ({ page }) => {
  await open(page, 'level=1&sublevel=1');
  await turn(page, 390, 844);
  await cut(page, page, [51, 28], [82, 86]);
  await expect.poll(() => inGame(page, 'task.levels.getScore()')).toBe(2);
});

test('a page that is turned ends a stroke without a cut', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await open(page, 'level=1&sublevel=1');
  await expect.poll(() => inGame(page, 'board.scenario?.showing')).toBe(false);
  const scissors = () => inGame<number>(page, 'board.slices.getRemaining()');
  const before = await scissors();
  await page.mouse.move(250, 170);
  await page.mouse.down();
  await page.mouse.move(270, 420);
  await expect.poll(() => inGame(page, 'board.canvas.sliceLine.visible')).toBe(true);
  await turn(page, 844, 390);
  await page.mouse.up();
  expect(await scissors()).toBe(before);
});

test('a stroke of the tutorial that a turned page ended counts as no cut', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/assets/tasks/training/SLICE_AND_DROP/');
  await page.getByRole('button', { name: 'Next' }).click();
  const dots = () => inGame<number>(page, 'board.dots.dots.length');
  await expect.poll(dots).toBe(2);
  const hover = async (dot: number) => {
    const { x, y } = await placeOf(page, `board.dots.dots[${dot}]`);
    await page.mouse.move(x, y);
  };
  await hover(0);
  await page.mouse.down();
  await turn(page, 844, 390);
  await hover(1);
  await page.mouse.up();
  expect(await dots()).toBe(2);
});

import { type FrameLocator, expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, placeOf, open, turn, finish, tap } = gameOf('WORDS_BIRDS');

/** Waits for a word and seats its birds in the middle row, one place too far to the left. */
const seatBirds = (frame: FrameLocator) =>
  inGame(
    frame,
    `new Promise((seated) => {
      const seat = () => {
        const { word, birds } = board.board;
        const places = word.map((_, i) => ({ row: 2, col: (i + word.length - 1) % word.length }));
        const done = new Set();
        word.forEach((letter, i) => {
          const bird = birds.find((bird) => bird.letter === letter && !done.has(bird));
          const other = birds.find(({ row, col }) => row === 2 && col === places[i].col);
          Object.assign(other, { row: bird.row, col: bird.col });
          done.add(Object.assign(bird, places[i]));
        });
        for (const sprite of board.graphics.sprites) sprite.settle();
        seated();
      };
      if (task.scene.input.enabled) seat();
      else board.addEventListener('trial:ready', seat, { once: true });
    })`,
  );

/** Presses the right arrow of the middle row, at its outer edge. */
async function turnMiddleRow(frame: FrameLocator) {
  const position = await inGame<{ x: number; y: number }>(
    frame,
    `{
      const arrows = board.graphics.arrows.group.list;
      const { right, centerY } = arrows.find(({ frame }) => frame.name === 'right_red').getBounds();
      const { pixels } = task.view;
      return { x: right / pixels.x, y: centerY / pixels.y };
    }`,
  );
  await frame.locator('canvas').click({ position });
}

test('a new player learns the game and plays it, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'WORDS_BIRDS', 'Word Birds');

  await frame.getByText('spell the word for the picture').waitFor();
  await frame.getByRole('button', { name: 'Next' }).click();
  await frame.getByText('This is a YOYO').waitFor();
  await seatBirds(frame);
  await turnMiddleRow(frame);
  await frame.getByText('Well done').waitFor();
  await frame.getByRole('button', { name: 'Next' }).click();

  await expect(page.getByText('Level 1.1')).toBeVisible();
  await inGame(frame, `new Promise((up) => board.addEventListener('trial:ready', () => up()))`);
  await seatBirds(frame);
  await turnMiddleRow(frame);
  await expect(page.getByText('1 point')).toBeVisible();

  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 1, score: 1 });
});

/** The player's turn has come. */
const IS_OPEN = 'WORDS_BIRDS.task.factory.board && WORDS_BIRDS.task.scene.input.enabled';

/** The time of play moves only as the test says. */
const PLAY = `
  task.stage.pause();
  const pass = (ms) => { for (; ms > 0; ms -= 10) task.engineClock.advance(10); };
  const press = (name) => {
    const arrow = board.graphics.arrows.group.list.find((arrow) => arrow.frame.name === name);
    arrow.emit('pointerdown');
  };
`;

test('a word whose time is up while birds slide is lost once, and shows its solution', async ({
  page,
}) => {
  await open(page, 'level=2&sublevel=1&seed=3');
  await page.waitForFunction(IS_OPEN);
  const outcome = await inGame(
    page,
    `{
      ${PLAY}
      task.levels.setScore(10);
      const isOpen = () => task.scene.input.enabled;
      pass(60000);
      while (isOpen()) {
        press('right_red');
        press('down');
        pass(130);
      }
      const row = board.graphics.sprites.filter(({ bird }) => bird.row === 2);
      const seats = row.map(({ picture }) => [picture.x, picture.y, picture.alpha].join());
      const letters = row.sort((a, b) => a.picture.x - b.picture.x);
      const shown = letters.map(({ picture }) => picture.texture.key.split(' ')[2]).join('');
      const word = board.board.word.join('');
      pass(1800);
      return { seats: seats.sort(), isSolution: shown === word, score: task.levels.getScore(), trials: task.trials };
    }`,
  );
  expect(outcome).toEqual({
    seats: ['0,320,1', '160,320,1', '320,320,1', '480,320,1'],
    isSolution: true,
    score: 8,
    trials: 2,
  });
});

test('words without their pictures give way to others, and the game goes on', async ({ page }) => {
  await page.route('**/img/pool/*', (route) => route.abort());
  await open(page, 'level=4&sublevel=1&seed=3');
  await page.waitForFunction(IS_OPEN);
  expect(await inGame(page, '[board.shown.size, board.panel.image.visible]')).toEqual([6, false]);
  const turned = await inGame(
    page,
    `{
      ${PLAY}
      const letters = () => board.board.birds.filter(({ row }) => row === 2).map(({ col }) => col);
      const before = letters();
      press('left_red');
      pass(250);
      return letters().map((col, i) => (before[i] - col + 5) % 5);
    }`,
  );
  expect(turned).toEqual([1, 1, 1, 1, 1]);
});

test('on a page held upright long words fit with their arrows, also when it is turned in play', async ({
  page,
}) => {
  await page.setViewportSize({ width: 390, height: 700 });
  await open(page, 'level=8&sublevel=0&seed=3');
  await page.waitForFunction(IS_OPEN);
  const arrow = (name: string) =>
    `board.graphics.arrows.group.list.find(({ frame }) => frame.name === '${name}')`;
  for (const [width, height] of [
    [390, 700],
    [844, 390],
  ]) {
    await turn(page, width, height);
    for (const name of ['left', 'right', 'up', 'down']) {
      const letters = () => inGame(page, 'board.board.birds.map(({ row, col }) => [row, col])');
      const before = await letters();
      const { x, y } = await placeOf(page, arrow(name));
      expect(Math.min(x, width - x, y, height - y)).toBeGreaterThan(0);
      await tap(page, arrow(name));
      await expect.poll(letters).not.toEqual(before);
      await expect.poll(() => inGame(page, 'board.graphics.isMoving')).toBe(false);
    }
  }
});

test('a page turned in the tutorial keeps the arrows in sight', async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await open(page, 'level=1&sublevel=0');
  await page.getByRole('button', { name: 'Next' }).click();
  const message = page.getByText('This is a YOYO');
  await message.waitFor();
  await turn(page, 844, 390);
  const arrow = `board.graphics.arrows.group.list.find(({ frame }) => frame.name === 'right')`;
  const room = async () => (await message.boundingBox())!.x - (await placeOf(page, arrow)).x;
  await expect.poll(room).toBeGreaterThan(20);
});

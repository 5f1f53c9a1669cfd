/*
 * Plays Rival Orbs in the browser and reaches into its running board to bring about situations
 * that chance would seldom give. One test goes from the tutorial to the finished result inside the
 * app, the others open the game by itself with a fixed level and seed. They read positions and
 * speeds from the board, and compare them with what the page shows.
 */
import { expect, test } from '@playwright/test';
import { gameOf, startGame } from './game';

const { inGame, open, turn, finish } = gameOf('RIVAL_ORBS');

test('a new player learns the game and wins a trial, and the server has the result', async ({
  page,
}) => {
  const frame = await startGame(page, 'RIVAL_ORBS', 'Rival Orbs');

  const next = frame.getByRole('button', { name: 'Next' });
  await frame.getByText('Everything here has its own side').waitFor();
  await next.click();
  await frame.getByText('Move the gap between the trunks').waitFor();
  await next.click();
  await expect(frame.getByText('Home', { exact: true })).toHaveCount(2);
  await expect(frame.getByText('Wrong side')).toHaveCount(2);
  await next.click();
  await expect(page.getByText('Level 1.1')).toBeVisible();

  const canvas = frame.locator('canvas');
  const { width, height } = (await canvas.boundingBox())!;
  // Height 200 on a board 1080 high, in pixels of the canvas: at a height of 540 it is 100. The
  // first orb flies at this height, so the gap must wait there. If it is a water orb, side is -1:
  // it starts at 960 - 300 = 660 and moves right. The other water orbs are put at 1560 and the
  // rest at 360, already home.
  await canvas.hover({ position: { x: width / 2, y: (height * 200) / 1080 } });
  // One is on its way to the trunks, where only the player can let it through; all others are at home.
  await inGame(
    frame,
    `board.round.orbs.forEach((orb, i) => {
      const side = orb.isWater === i > 0 ? 1 : -1;
      const x = 960 + side * (i > 0 ? 600 : 300);
      const vx = i > 0 ? 0 : -side * Math.abs(orb.vx);
      Object.assign(orb, { x, y: Math.max(200, 200 * i), vx, vy: 0, isHome: i > 0 });
    })`,
  );
  await expect(page.getByText('Level 1.2')).toBeVisible();
  await expect(page.getByText('1 point')).toBeVisible();

  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 2, score: 1 });
});

test('on a page held upright the trunks lie between beach and sea, and the gap follows a finger', async ({
  page,
}) => {
  await page.setViewportSize({ width: 844, height: 390 });
  await open(page, 'level=1&sublevel=1&seed=3');
  await turn(page, 390, 844);
  await page.mouse.click(100, 700);
  const trunks = page.locator('[class*="wood_big"]');
  const edges = async () => {
    const [left, right] = [await trunks.first().boundingBox(), await trunks.last().boundingBox()];
    // On the upright page the trunks lie at half its height, 844 / 2 = 422.
    expect(left!.y + left!.height / 2).toBeCloseTo(422, 0);
    // The finger is at x 100: the left trunk must end before it, and the right one begin soon
    // after it.
    return { isLeft: left!.x + left!.width < 100, isRight: right!.x > 100 && right!.x < 200 };
  };
  await expect.poll(edges).toEqual({ isLeft: true, isRight: true });

  // Once it has reached the finger, the gap stays there on the board, also when the page is turned back.
  const speed = () => inGame<number>(page, 'Math.abs(board.round.trunks[0].vy)');
  // A gap that is still moving would shift between the two readings below, so it must come to rest
  // first.
  await expect.poll(speed).toBeLessThan(1);
  // Measured on the board and not on the page, so the value can be compared across the turn.
  const gap = () => inGame<number>(page, 'board.round.trunks[0].y');
  const before = await gap();
  await turn(page, 844, 390);
  await page.waitForTimeout(300);
  expect(Math.abs((await gap()) - before)).toBeLessThan(50);
});

test('a host may end the game when it hears of the first of several points', async ({ page }) => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  await open(page, 'level=5&sublevel=1&seed=3');
  await page.waitForFunction('RIVAL_ORBS.task.factory.round?.isRunning');
  // All come home in the same step.
  await inGame(
    page,
    `{
      board.on('score:up', () => task.finish('TIME_IS_UP'));
      for (const orb of board.round.orbs) {
        Object.assign(orb, { x: orb.isWater ? 1500 : 300, isHome: false });
      }
    }`,
  );
  // The errors are looked at after the task is gone, so that those thrown while it is taken down
  // count as well.
  await page.waitForFunction('RIVAL_ORBS.task.destroyed');
  expect(errors).toEqual([]);
});

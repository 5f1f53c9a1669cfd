/*
 * Plays the word search with mouse and touch and checks which letters count, in what order and at
 * what price. `lettersOf` asks the game where a word's letters lie in the page; the drags and
 * touches are built from those points. Several tests rest on the gap between input and the game's
 * steps: the page may hear of a press, a jump or a release before updateTrial deals with it. Where
 * that matters, a test waits for a step, runs one itself or holds the steps back.
 */
import { type Page, expect, test } from '@playwright/test';
import { gameOf } from './game';

interface Point {
  x: number;
  y: number;
}

/**
 * `word` in the helpers below is an index into the round's images, as each picture carries the
 * word that belongs to it.
 */
const { inGame, open, placeOf, tap, turn } = gameOf('WORD_QUEST');

/** Where the letters of a word lie in the page. */
const lettersOf = (page: Page, word: number) =>
  inGame<Point[]>(
    page,
    `{
      const { left, top, width } = task.game.canvas.getBoundingClientRect();
      const { table } = board;
      const scale = width / task.game.world.width;
      const { cells } = board.soup.round.images[${word}].word;
      return cells.map((cell) => {
        const { x, y } = board.soup.placeOf(cell);
        return { x: left + scale * (x + table.x), y: top + scale * (y + table.y) };
      });
    }`,
  );

const endsOf = async (page: Page, word: number) => {
  // The ends suffice for a drag, because the game itself fills in the letters between two points.
  // For a word of one letter, both would be the same point.
  const letters = await lettersOf(page, word);
  return [letters[0], letters[letters.length - 1]];
};

/** Moves so fast that the page hears of nothing between the points, and rests on the last one. */
async function dragAndHold(page: Page, [from, ...others]: Point[]) {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  for (const { x, y } of others) {
    // Two moves within one step could otherwise reach the game as the last one alone.
    await page.waitForTimeout(50); // A step of play sees each point.
    await page.mouse.move(x, y);
  }
  // The same holds for the last point: a release right after the move might come before the game
  // has seen it.
  await page.waitForTimeout(50);
}

async function drag(page: Page, points: Point[]) {
  await dragAndHold(page, points);
  await page.mouse.up();
}

/** Level 2 has all pictures, and wrong letters cost a point. */
async function startLevel2(page: Page) {
  await page.goto('/assets/tasks/training/WORD_QUEST/?level=2&sublevel=1&seed=3');
  await page.getByRole('button', { name: 'Next' }).click();
  // Starts from 10 so that a loss would show as clearly as a gain.
  await inGame(page, 'task.levels.setScore(10)');
}

test('the tutorial shows a word, and when it is found the first grid follows', async ({ page }) => {
  await page.goto('/assets/tasks/training/WORD_QUEST/?seed=3');
  await page.getByRole('button', { name: 'Next' }).click();
  await page.getByText('The marked letters make up the word').waitFor();
  await drag(page, await endsOf(page, 0));
  await page.getByText('You see one picture at a time').waitFor();
  const place =
    '[task.levels.getSublevel(), task.levels.getScore(), board.soup.round.images.length]';
  // The word of the tutorial brings no points, and the first real grid is sublevel 2 with eight
  // pictures.
  expect(await inGame(page, place)).toEqual([2, 0, 8]);
});

test('a drag beyond its word completes it once and costs nothing, even without pictures', async ({
  page,
}) => {
  // Has to be in place before the page is opened, or the pictures would already be loading.
  await page.route('**/img/words/*', (route) => route.abort());
  await startLevel2(page);
  const [first, last] = await endsOf(page, 3);
  // Goes on past the last letter by 0.4 of the word's length. With ends at x 100 and 200, that is
  // 280 - 40 = 240.
  const beyond = { x: 1.4 * last.x - 0.4 * first.x, y: 1.4 * last.y - 0.4 * first.y };
  await dragAndHold(page, [first, last, beyond]);
  // Moves the clock by 4000 ms and runs a step itself, so anything still waiting to be counted
  // comes out now.
  const outcome = () =>
    inGame(
      page,
      `{
        task.engineClock.advance(4000);
        board.updateTrial();
        const completed = board.soup.round.images.filter((picture) => picture.completed);
        return [task.levels.getScore(), task.trials.length, completed.length];
      }`,
    );
  // The word earns 2 points on top of the 10, and the letters beyond it cost none. The same values
  // after the release show that letting go doesn't complete it again.
  expect(await outcome()).toEqual([12, 1, 1]);
  await page.mouse.up();
  expect(await outcome()).toEqual([12, 1, 1]);
});

test('a letter that is pressed while the last word is shown counts after that', async ({
  page,
}) => {
  await startLevel2(page);
  await drag(page, await endsOf(page, 0));
  // Follows the drag without a pause, while the game still shows the word just found. The mouse
  // stays down, so the press is there to be counted once that is over.
  const [next] = await lettersOf(page, 1);
  await page.mouse.move(next.x, next.y);
  await page.mouse.down();
  const chosen = 'board.soup.round.selected.has(board.soup.round.images[1].word.cells[0])';
  await expect.poll(() => inGame(page, chosen)).toBe(true);
});

test.describe('with several fingers', () => {
  test.use({ hasTouch: true });

  /** Takes all fingers that are on the page, but at the end only the one that leaves. */
  const touchesOf = async (page: Page) => {
    // Playwright's own touchscreen only taps; fingers that stay down and are told apart by id need
    // the protocol.
    const devTools = await page.context().newCDPSession(page);
    return (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: (Point & { id: number })[]) =>
      devTools.send('Input.dispatchTouchEvent', { type, touchPoints: points });
  };

  test('one drags over a word while others rest on the page or come to it', async ({ page }) => {
    await startLevel2(page);
    const touch = await touchesOf(page);
    const [first, last] = await endsOf(page, 0);
    const thumb = { id: 0, x: 20, y: 500 };
    const other = { id: 2, x: 20, y: 200 };
    await touch('touchStart', thumb);
    // The dragging finger isn't the first on the page, and a third arrives before it moves. A game
    // that followed the first or the latest finger would miss the word.
    await touch('touchStart', thumb, { id: 1, ...first });
    await touch('touchStart', thumb, { id: 1, ...first }, other);
    // One move leaps from the first letter to the last while the resting fingers keep their
    // places.
    await touch('touchMove', thumb, { id: 1, ...last }, other);
    const isFound = 'board.soup.round.images[0].completed';
    await expect.poll(() => inGame(page, isFound)).toBe(true);
  });

  test('letters between two that are tapped in a moment cost nothing', async ({ page }) => {
    await startLevel2(page);
    const touch = await touchesOf(page);
    const [[first], [second]] = [await lettersOf(page, 0), await lettersOf(page, 1)];
    await touch('touchStart', { id: 0, ...first });
    // Both happen between two steps.
    await inGame(page, '{ board.updateTrial = () => {}; }');
    await touch('touchEnd', { id: 0, ...first });
    await touch('touchStart', { id: 1, ...second });
    const outcome = await inGame(
      page,
      `{
        delete board.updateTrial;
        board.updateTrial();
        return [task.levels.getScore(), board.soup.round.selected.size];
      }`,
    );
    expect(outcome).toEqual([10, 2]);
  });

  test('a word whose last letter is held comes before another picture', async ({ page }) => {
    await startLevel2(page);
    const touch = await touchesOf(page);
    const letters = await lettersOf(page, 0);
    // Chooses all letters but the last, which leaves the word one touch short.
    await drag(page, letters.slice(0, -1));
    const last = { id: 0, ...letters[letters.length - 1] };
    const arrow = { id: 1, ...(await placeOf(page, 'board.column.arrows[1]')) };
    await touch('touchStart', last);
    // The arrow is pressed while the last letter is still held, so both await the game at once.
    // The word has to be settled first, or the picture would change under it.
    await touch('touchStart', last, arrow);
    await touch('touchEnd', last);
    const ticked = `{
      const card = board.column.carousel.cards.find(({ tick }) => tick.visible);
      return card && card.picture.texture.key.includes(board.soup.round.images[0].word.key);
    }`;
    // No card has a visible tick at first, and the expression stays undefined. Once one appears,
    // the next check tells whether it is on the picture of the word that was found.
    await expect.poll(() => inGame(page, ticked)).toBeDefined();
    expect(await inGame(page, ticked)).toBe(true);
  });
});

test('a page that is turned shows the column below the letters, and words are found there, too', async ({
  page,
}) => {
  await open(page, 'level=2&sublevel=1&seed=3');
  await page.getByRole('button', { name: 'Next' }).click();
  await turn(page, 390, 844);
  await tap(page, 'board.column.arrows[1]');
  // Gives false while the board is blocked and the index of the picture afterwards, so waiting for
  // 1 covers both the end of the movement and its result.
  const turned = '!board.uiBlocked && board.soup.round.current';
  await expect.poll(() => inGame(page, turned)).toBe(1);
  // The positions are asked for after the turn, since the letters lie elsewhere in the new layout.
  await drag(page, await endsOf(page, 3));
  await expect
    .poll(() => inGame(page, 'board.soup.round.images.map((picture) => picture.completed)[3]'))
    .toBe(true);
});

import { readFile } from 'node:fs/promises';
import { type Page, devices, expect, test } from '@playwright/test';

const folder = '/assets/tasks/training/MANDALA';
/** A drawing of a few shapes, which no level of the relaxation section shows. */
const SIMPLE = 1;

/** Runs a script in the page that knows the game as `task`, and its board as `board`. */
const inGame = <T>(page: Page, script: string) =>
  page.evaluate<T>(
    `(({ task, task: { factory, factory: { mandala: board, colorBar: bar } } }) => ${script})(MANDALA)`,
  );

const boardIsThere = (page: Page) =>
  page.waitForFunction('globalThis.MANDALA?.task?.factory?.mandala?.elements');

async function open(page: Page, sublevel: number) {
  await page.goto(`${folder}/?level=1&sublevel=${sublevel}`);
  await boardIsThere(page);
}

/** The middles of the shapes. In the simple drawing no other shape covers them. */
const findSpots = (page: Page) =>
  inGame<{ x: number; y: number }[]>(
    page,
    `board.elements.map((shape) => {
      const { x, y, width, height } = shape.getBoundingClientRect();
      return { x: x + width / 2, y: y + height / 2 };
    })`,
  );

const paintedColours = (page: Page) =>
  inGame<(string | null)[]>(
    page,
    'board.regions.map(({ painted, color }) => (painted ? color.toHexString() : null))',
  );

/** Lets the time pass that a colour takes, whatever the machine does meanwhile. */
const finishFills = (page: Page) => inGame(page, 'task.engineClock.advance(1001)');

test.describe('on a phone', () => {
  const { userAgent, viewport } = devices['Pixel 7'];
  test.use({ userAgent, viewport, hasTouch: true, isMobile: true });

  test('each shape of the mandalas can be hit', async ({ page }) => {
    await open(page, 5);
    for (const sublevel of [5, 4, 3, 2]) {
      await inGame(
        page,
        `{
        task.levels.setState({ level: 0, sublevel: ${sublevel} });
        factory.reset();
        task.newLevel();
      }`,
      );
      await boardIsThere(page);
      const shapes = await inGame<{ pieces: number; hasRoom: boolean }[]>(
        page,
        `{
          // The mandala in cells of a two-hundredth of its width.
          const SIDE = 200;
          const { left, top, width } = board.draw.getBoundingClientRect();
          const cells = Array.from({ length: SIDE * SIDE }, (_, i) => {
            const [x, y] = [i % SIDE, Math.floor(i / SIDE)].map((k) => ((k + 0.5) * width) / SIDE);
            return board.elements.indexOf(document.elementFromPoint(left + x, top + y));
          });
          const piecesOf = (region) => {
            const left = new Set(cells.keys().filter((i) => cells[i] === region));
            let pieces = 0;
            for (const first of left) {
              const edge = [first];
              let size = 0;
              for (let i = edge.pop(); i !== undefined; i = edge.pop()) {
                if (!left.delete(i)) continue;
                size++;
                edge.push(i - 1, i + 1, i - SIDE, i + SIDE);
              }
              if (size > 2) pieces++;
            }
            return pieces;
          };
          // A circle of 6 % of the width.
          const disc = [];
          for (let x = -6; x <= 6; x++) {
            for (let y = -6; y <= 6; y++) if (x * x + y * y <= 36) disc.push(x + SIDE * y);
          }
          return board.elements.map((_, region) => ({
            pieces: piecesOf(region),
            hasRoom: cells.some((_, i) => disc.every((step) => cells[i + step] === region)),
          }));
        }`,
      );
      expect(shapes.length).toBeGreaterThan(50);
      expect(shapes.filter(({ pieces, hasRoom }) => pieces !== 1 || !hasRoom)).toEqual([]);
    }
  });

  test('a finger paints the shape under its middle, also where it covers the next one', async ({
    page,
  }) => {
    await open(page, 2);
    // Just inside the right edge of each shape in the middle of the mandala.
    const places = await inGame<{ x: number; y: number; shape: number }[]>(
      page,
      `board.elements.slice(-24).map((element) => {
        const { x: left, y: top, width, height } = element.getBoundingClientRect();
        let [x, y] = [left + width / 2, top + height / 2];
        while (document.elementFromPoint(x + 3, y) === element) x++;
        return { x, y, shape: board.elements.indexOf(element) };
      })`,
    );
    await inGame(
      page,
      '(board.painted = [], board.fill = ({ index }) => board.painted.push(index))',
    );
    // Chromium takes each touch for that of a finger, and looks for something to press around it.
    for (const { x, y } of places) await page.touchscreen.tap(x, y);
    expect(await inGame(page, 'board.painted')).toEqual(places.map(({ shape }) => shape));
  });

  test('fingers paint and enlarge, and a moving one paints nothing', async ({ page }) => {
    await open(page, SIMPLE);
    const [first, second] = await findSpots(page);
    await page.touchscreen.tap(first.x, first.y);
    await finishFills(page);
    const colour = (await paintedColours(page))[0];
    expect(colour).toMatch(/^#/);
    // The shape has the focus now, which only keyboards need to see.
    const outline = 'getComputedStyle(document.activeElement).outlineStyle';
    expect(await inGame(page, outline)).toBe('none');

    const touches = await page.context().newCDPSession(page);
    const touch = (type: string, ...points: number[][]) =>
      touches.send('Input.dispatchTouchEvent', {
        type: type as 'touchStart',
        touchPoints: points.map(([x, y], id) => ({ x, y, id })),
      });
    const width = () => inGame<number>(page, 'board.draw.getBoundingClientRect().width');
    const before = await width();
    const { x, y } = second;
    await touch('touchStart', [x, y]);
    await touch('touchStart', [x, y], [x + 20, y]);
    await touch('touchMove', [x - 80, y], [x + 100, y]);
    await touch('touchEnd');
    // 160 px more between the fingers.
    expect((await width()) / before).toBeCloseTo(1.6, 1);
    await touch('touchStart', [x, y]);
    await touch('touchMove', [x + 30, y]);
    await touch('touchEnd');
    await finishFills(page);
    expect((await paintedColours(page)).filter(Boolean)).toEqual([colour]);

    // Turned to its side, with what is painted.
    const bar = page.locator('.color-bar-wrapper');
    await expect(bar).toHaveClass(/portrait/);
    await page.setViewportSize({ width: 844, height: 390 });
    await expect(bar).not.toHaveClass(/portrait/);
    expect(await width()).toBeLessThan(390);
    expect((await paintedColours(page))[0]).toBe(colour);
  });
});

test('the last colour that is missing calls the host, and so does each one after it', async ({
  page,
}) => {
  await open(page, SIMPLE);
  await inGame(page, 'void (task.game.allPaintedUp = () => (globalThis.calls ??= []).push(1))');
  const calls = () => page.evaluate<number>('globalThis.calls?.length ?? 0');
  const spots = await findSpots(page);
  for (const { x, y } of spots.slice(1)) await page.mouse.click(x, y);
  await finishFills(page);
  expect(await calls()).toBe(0);
  await page.mouse.click(spots[0].x, spots[0].y);
  // Whoever stores the colours now doesn't lose the one that is spreading.
  expect((await paintedColours(page))[0]).toBeNull();
  await inGame(page, 'board.commitFills()');
  expect((await paintedColours(page))[0]).toMatch(/^#/);
  await finishFills(page);
  expect(await calls()).toBe(1);

  // The board takes no taps until the host has answered.
  await page.mouse.click(spots[1].x, spots[1].y);
  await inGame(page, 'board.bringToFront()');
  await finishFills(page);
  expect(await calls()).toBe(1);
  await page.locator('.color').first().click();
  await page.mouse.click(spots[1].x, spots[1].y);
  await finishFills(page);
  expect(await calls()).toBe(2);
  expect((await paintedColours(page))[1]).toBe('#fbe56a');
});

test('a mandala can have groups of shapes that are painted together', async ({ page }) => {
  await open(page, SIMPLE);
  await inGame(
    page,
    `{
      const config = { groupColor: true, scale: 0.5 };
      factory.reset();
      factory.mandala = new board.constructor(factory, config, board.palette, []);
      factory.mandala.create('11', task.urlOf('img/kids/mandalas/11.svg'));
    }`,
  );
  await boardIsThere(page);
  await inGame(page, 'board._regionClick(board.elements[0], true)');
  const isPainted = (await paintedColours(page)).map(Boolean);
  expect(isPainted).toEqual([...Array(8).fill(true), false]);
});

test('the arrows lead to every colour, also after a tap further back', async ({ page }) => {
  await open(page, 5);
  const next = page.locator('.cb-arrow-bottom');
  const chosen = () => inGame<number>(page, 'bar.selectedIndex');
  for (let i = 0; i < 8; i++) await next.click();
  expect(await chosen()).toBe(11);
  await page.locator('.color').nth(6).click();
  for (let i = 0; i < 7; i++) await next.click();
  expect(await chosen()).toBe(13);
  await expect(page.locator('.color').last()).toBeInViewport();
  await expect(next).toBeDisabled();
});

test('keys alone choose a color and paint', async ({ page }) => {
  await open(page, SIMPLE);
  const { keyboard } = page;
  const shape = (name: string) => page.getByRole('button', { name, exact: true });
  await shape('Shape 1').focus();
  await keyboard.press('ArrowRight');
  await expect(shape('Shape 2')).toBeFocused();
  // The whole drawing is one stop on the way to the colors.
  await keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Previous color' })).toBeFocused();
  await keyboard.press('Tab');
  await keyboard.press('Enter');
  // At the first color, there is none before.
  await keyboard.press('Shift+Tab');
  await keyboard.press('Enter');
  await finishFills(page);
  await expect(shape('Shape 2: light yellow')).toBeFocused();
  expect((await paintedColours(page)).filter(Boolean)).toEqual(['#fbe56a']);
});

test('after the tutorial there is one board, and clearing it leaves nothing of the old one', async ({
  page,
}) => {
  await page.goto(`${folder}/`);
  await page.getByRole('button', { name: 'Next' }).click();
  await boardIsThere(page);
  await page.waitForTimeout(200);
  await expect(page.locator('.mandala')).toHaveCount(1);

  const [spot] = await findSpots(page);
  await inGame(page, `board.elements.slice(1).forEach((shape) => board._regionClick(shape, true))`);
  await page.mouse.click(spot.x, spot.y);
  await inGame(page, 'task.onTrialCompleted()');
  await boardIsThere(page);
  await finishFills(page);
  expect(await paintedColours(page)).toEqual(Array(9).fill(null));
  await page.mouse.click(spot.x, spot.y);
  await finishFills(page);
  expect((await paintedColours(page))[0]).toMatch(/^#/);
});

test('the model shows its colours twice, then other pictures, before the player can paint', async ({
  page,
}) => {
  const [GREEN, BLUE] = ['#47A66B', '#1F6FA8'];
  await page.route('**/levelsConfig.xml', (route) =>
    route.fulfill({
      contentType: 'text/xml',
      body: `<config><levels><level id="1"/>
        <level id="2" timemandaladisplay="true" colorinvert="true" neutralstimuli="true"
          palette="#EF8470,#FBE56A" paletteinvert="${GREEN},${BLUE}">
          <sublevel id="0" timemandaladisplay="10" numberofdifferences="2"/>
        </level></levels></config>`,
    }),
  );
  const drawing = await readFile('tasks/training/MANDALA/art/mandalas/10.svg');
  await page.route('**/20.svg', (route) =>
    route.fulfill({ contentType: 'image/svg+xml', body: drawing }),
  );
  await page.goto(`${folder}/?level=2&sublevel=0`);
  for (const text of ['Take a good look', 'Then paint it']) {
    await page.getByText(text).waitFor();
    await page.getByRole('button', { name: 'Next' }).click();
  }
  await boardIsThere(page);
  // From here on the time of play is the test's.
  await inGame(page, 'task.stage.pause()');
  const wait = (ms: number) => inGame(page, `task.engineClock.advance(${ms})`);
  const colours = () =>
    inGame<string[]>(
      page,
      `board.elements.map(({ style }) => '#' + style.fill.match(/\\d+/g)
        .map((part) => Number(part).toString(16).padStart(2, '0')).join('').toUpperCase())`,
    );
  const caption = () => inGame<string | null>(page, 'factory.mandalaText?.text ?? null');
  const model = [...Array(6).fill(GREEN), BLUE];
  expect(await caption()).toBe('MANDALA 1');
  expect(await colours()).toEqual(model);
  await wait(6000);
  expect(await caption()).toBe('MANDALA 2');
  expect((await colours()).filter((colour, i) => colour !== model[i])).toHaveLength(2);
  await wait(4000);
  expect(await caption()).toBeNull();
  expect(new Set(await colours())).toEqual(new Set(['#FFFFFF']));
  await expect(page.locator('.mandala')).toHaveCount(6);
  await expect(page.locator('#mandala-neutral-4')).toBeVisible();
  expect(await inGame(page, 'factory.uiBlocked')).toBe(true);
  await wait(400 + 11 * 300);
  await expect(page.locator('.mandala')).toHaveCount(1);
  expect(await inGame(page, 'factory.uiBlocked')).toBe(false);
  await expect(page.locator('.inverse .color-wrapper')).toHaveCount(2);
});

test('a task that is left at any step leaves nothing behind', async ({ page }) => {
  const errors: string[] = [];
  page.on('pageerror', ({ message }) => errors.push(message));
  await open(page, SIMPLE);
  const steps = {
    'while the files are loaded': '() => true',
    'while the drawing is fetched': '() => MANDALA.task.factory?.mandala',
    'with a board': '() => MANDALA.task.factory?.mandala?.elements',
    'while a colour spreads': `() => {
      const board = MANDALA.task.factory?.mandala;
      board?.elements && board._regionClick(board.elements[0]);
      return board?.elements;
    }`,
  };
  for (const [step, isReached] of Object.entries(steps)) {
    await page.evaluate('MANDALA.initTask(), MANDALA.startTask()');
    await page.waitForFunction(isReached, null, { polling: 5 });
    await page.evaluate('MANDALA.destroyTask()');
    await page.waitForTimeout(300);
    await expect(page.locator('#taskContainer > :not(canvas)'), step).toHaveCount(0);
  }
  expect(errors).toEqual([]);
});

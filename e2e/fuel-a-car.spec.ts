import { type FrameLocator, expect, test } from '@playwright/test';
import { signInAsNewUser, startTasksQuickly } from './app';
import { gameOf } from './game';

const { inGame, placeOf, tap, open, turn, finish } = gameOf('FUEL_A_CAR');

/** Clicks something of the board. */
async function click(frame: FrameLocator, what: string) {
  const position = await inGame<{ x: number; y: number }>(
    frame,
    `{
      const { clientWidth, clientHeight } = task.game.canvas;
      const { width, height } = task.game.world;
      const { centerX, centerY } = ${what}.getBounds();
      return { x: (centerX * clientWidth) / width, y: (centerY * clientHeight) / height };
    }`,
  );
  await frame.locator('canvas').click({ position });
}

const CAR = 'board.pictureOf(board.station.carsByLane.flat()[0])';
const runFor = (ms: number) => `{ for (let ms = 0; ms < ${ms}; ms += 10) board.updateTrial(10); }`;

test('a new player learns to serve cars with the mouse, and the server has the result', async ({
  page,
}) => {
  await startTasksQuickly(page);
  await signInAsNewUser(page);
  await page.goto('/#/gym?showTasks=true');
  await page.getByRole('button', { name: 'Play Fuel a Car' }).click();
  await page.getByRole('button', { name: 'Start Fuel a Car' }).click();

  const frame = page.frameLocator('#taskFrame');
  const serveWith = async (service: number) => {
    await frame.getByRole('button', { name: 'Next' }).click();
    await frame.getByText('This is the yellow one').waitFor();
    await click(frame, `board.row.buttons[${service}].picture`);
    await frame.getByText('Now bring it to the car').waitFor();
    await inGame(frame, runFor(5000));
    const tip = frame.getByText('This is what the car needs');
    await tip.waitFor();
    await click(frame, CAR);
    // Time may jump again once the tutorial has taken its next step.
    await tip.waitFor({ state: 'hidden' });
  };
  // The wrong fuel brings another car.
  await serveWith(1);
  await serveWith(0);
  await inGame(frame, runFor(2500));
  await frame.getByText('Press here').waitFor();
  await click(frame, CAR);
  await frame.getByRole('button', { name: 'Play' }).click();
  await expect(page.getByText('Level 1.1')).toBeVisible();

  await inGame(frame, runFor(6000));
  await click(frame, 'board.row.buttons[board.station.carsByLane[0][0].service].picture');
  await click(frame, CAR);
  await inGame(frame, runFor(2500));
  await click(frame, CAR);
  await expect(page.getByText('1 point')).toBeVisible();

  expect(await finish(page, frame)).toMatchObject({ level: 1, sublevel: 1, score: 1 });
});

test('a finger drags a service to the nearest car, or taps both', async ({ page }) => {
  await open(page, 'level=3&sublevel=1&seed=3');
  // Two cars wait, one above the other, and want different colours.
  await inGame(
    page,
    `{
      board.station.msToNextCar = Infinity;
      for (const lane of board.station.carsByLane) lane.length = 0;
      board.addCar(0, 0, 1500);
      board.addCar(1, 1, 1500);
      ${runFor(500)}
    }`,
  );
  const phases = () => inGame(page, 'board.station.carsByLane.flat().map(({ phase }) => phase)');
  const drag = async (service: number, car: number, shift: number) => {
    const from = await placeOf(page, `board.row.buttons[${service}].picture`);
    const to = await placeOf(page, `board.pictureOf(board.station.carsByLane[${car}][0])`);
    await page.mouse.move(from.x, from.y);
    await page.mouse.down();
    await page.mouse.move(to.x, to.y + shift, { steps: 4 });
    await page.waitForTimeout(150); // A shorter press is a tap.
    await page.mouse.up();
  };
  // It also touches the car above.
  await drag(1, 1, -60);
  expect(await phases()).toEqual(['waiting', 'filling']);
  await tap(page, 'board.row.buttons[0].picture');
  await tap(page, 'board.pictureOf(board.station.carsByLane[0][0])');
  expect(await phases()).toEqual(['filling', 'filling']);
});

test.describe('with a touch screen', () => {
  test.use({ hasTouch: true });

  test('fingers drag services in a desktop browser, too', async ({ page }) => {
    await page.addInitScript(`window['$rootScope.isInsideSite'] = true`);
    await open(page, 'level=1&sublevel=1&seed=3');
    await inGame(page, runFor(5000));
    const phase = () => inGame(page, 'board.station.carsByLane[0][0].phase');
    expect(await phase()).toBe('waiting');

    const service = await inGame<number>(page, 'board.station.carsByLane[0][0].service');
    const from = await placeOf(page, `board.row.buttons[${service}].picture`);
    const to = await placeOf(page, CAR);
    const session = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: (typeof to)[]) =>
      session.send('Input.dispatchTouchEvent', { type, touchPoints });
    await touch('touchStart', from);
    await touch('touchMove', { x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 });
    await touch('touchMove', to);
    await page.waitForTimeout(150); // A shorter press is a tap.
    await touch('touchEnd');
    await expect.poll(phase).toBe('filling');
  });
});

test('on a page held upright the services stand in two rows below the cars', async ({ page }) => {
  await open(page, 'level=7&sublevel=0&seed=3');
  await page.getByRole('button', { name: 'Next' }).click();
  await turn(page, 360, 560);
  await inGame(page, runFor(3000));
  const places = await inGame<{ left: number; right: number; width: number }[]>(
    page,
    `board.row.buttons.map(({ picture }) => {
      const { left, right, width } = picture.getBounds();
      return { left, right: task.game.world.width - right, width: width / task.view.pixels.x };
    })`,
  );
  for (const { left, right, width } of places) {
    expect(Math.min(left, right)).toBeGreaterThanOrEqual(0);
    expect(width).toBeGreaterThanOrEqual(48);
  }
  const car = 'board.station.carsByLane.flat().find(({ phase }) => phase !== "arriving")';
  await tap(page, `board.row.buttons[${car}.service].picture`);
  await tap(page, `board.pictureOf(${car})`);
  expect(await inGame(page, `${car}.phase`)).toBe('filling');
});

test('the last car of a run keeps its mark while the next run begins', async ({ page }) => {
  await open(page, 'level=1&sublevel=1&seed=3');
  const marks = await inGame(
    page,
    `{
      task.events = Array(7).fill(true);
      const { station } = board;
      while (board.station === station) board.updateTrial(10);
      return board.marks.length;
    }`,
  );
  expect(marks).toBe(1);
});

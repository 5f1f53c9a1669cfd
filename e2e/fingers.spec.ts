/*
 * Plays with several fingers at once on an emulated phone. The touches go through a session of the
 * Chrome DevTools Protocol, as the touchscreen of Playwright can only tap with a single finger.
 * Some tests check what belongs to the page and what to the game, such as zooming and taps on the
 * score bar. The others keep one finger down while another plays, and then read from the game's
 * state whether the right finger was heard.
 */
import { type CDPSession, type Page, devices, expect, test } from '@playwright/test';
import { playSamples, signInAsNewUser } from './app';
import { gameOf, startGame } from './game';

const { userAgent, viewport } = devices['Pixel 7'];
test.use({ userAgent, viewport, hasTouch: true, isMobile: true });

/**
 * The id tells which finger a point belongs to, so it has to stay the same from the start of a
 * touch to its end.
 */
interface Finger {
  x: number;
  y: number;
  id: number;
}

let screen: CDPSession;
test.beforeEach(async ({ page }) => {
  // A session is bound to one page, so each test needs a new one. Only Chromium offers them.
  screen = await page.context().newCDPSession(page);
});

/** Names all fingers that are down, but at the end those that leave. */
const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Finger[]) =>
  screen.send('Input.dispatchTouchEvent', { type, touchPoints });

const zoomOf = (page: Page) => page.evaluate(() => visualViewport!.scale);

test('fingers enlarge the instructions and pull them down to load them anew, but not the game', async ({
  page,
}) => {
  await playSamples(page);
  await signInAsNewUser(page);
  await page.goto('/#/task-instructions/DIGITS');
  const start = page.getByRole('button', { name: 'Start Digits' });
  await start.waitFor();
  const enlarge = () =>
    screen.send('Input.synthesizePinchGesture', { x: 200, y: 400, scaleFactor: 2 });
  await enlarge();
  // The gesture asks for twice the size; anything above 1.5 shows that the page has followed it.
  expect(await zoomOf(page)).toBeGreaterThan(1.5);

  // A dispatched click needs no place on the screen, so it doesn't matter where the enlarged page
  // has moved the button.
  await start.dispatchEvent('click');
  await page.frameLocator('#taskFrame').locator('canvas').waitFor();
  // Starting the game has to bring the enlarged page back to its normal size, and the next pinch
  // must then leave it there.
  await expect.poll(() => zoomOf(page)).toBe(1);
  await enlarge();
  expect(await zoomOf(page)).toBe(1);
  // No page is pulled down in a browser without a window, but this is what browsers go by.
  await expect(page.locator('html')).toHaveCSS('overscroll-behavior', 'none');

  await page.getByRole('button', { name: 'Pause' }).click();
  await page.getByRole('button', { name: 'Exit' }).click();
  // Leaving the game gives the page back its pull, and the pinch below its zoom.
  await expect(page.locator('html')).toHaveCSS('overscroll-behavior', 'auto');
  await enlarge();
  expect(await zoomOf(page)).toBeGreaterThan(1.5);
});

test('the score bar keeps its taps from the board below, and a thumb that rests there lets other fingers play', async ({
  page,
}) => {
  const { inGame } = gameOf('BREAKOUT');
  const frame = await startGame(page, 'BREAKOUT', 'Breakout');
  await frame.getByRole('button', { name: 'Next' }).waitFor();
  // Counts the touches that reach the canvas. The finger on the bar must add none and the one on
  // the board exactly one, although the first is still down.
  await inGame(
    frame,
    `{
      task.touches = 0;
      task.getCanvas().addEventListener('touchstart', () => task.touches++);
    }`,
  );

  const bar = { x: 200, y: 25, id: 0 };
  const board = { x: 200, y: 700, id: 1 };
  await touch('touchStart', bar);
  await touch('touchStart', bar, board);
  await expect.poll(() => inGame(frame, 'task.touches')).toBe(1);
  await touch('touchEnd');
});

test.describe('with a thumb that rests on the page', () => {
  // The thumb goes down before the other finger, so a game that heeds only the first touch would
  // hear nothing but the thumb.
  const thumb = { x: 5, y: 830, id: 0 };

  test('another finger cuts', async ({ page }) => {
    const { inGame, open } = gameOf('SLICE_AND_DROP');
    await open(page, 'level=1&sublevel=2');
    // As long as there is no scenario the expression gives undefined, which is not false, so the
    // poll goes on until one exists and has been shown.
    await expect.poll(() => inGame(page, 'board.scenario?.showing')).toBe(false);
    await touch('touchStart', thumb);
    await touch('touchStart', thumb, { x: 150, y: 380, id: 1 });
    await touch('touchMove', thumb, { x: 155, y: 600, id: 1 });
    await touch('touchEnd', { x: 155, y: 600, id: 1 });
    expect(await inGame(page, 'board.slices.getRemaining()')).toBe(2);
  });

  test('the bee follows the finger that pressed Start', async ({ page }) => {
    const { inGame, open, placeOf } = gameOf('BEE_BALLOON');
    await open(page, 'level=2&sublevel=1');
    const button = 'board.scenario?.startButton.sprite';
    // The place is read only once below, so the button must have come to this scale first.
    await expect.poll(() => inGame(page, `${button}.scale`)).toBe(0.8);
    const start = { ...(await placeOf(page, button)), id: 1 };
    await touch('touchStart', thumb);
    await touch('touchStart', thumb, start);
    await expect.poll(() => inGame(page, 'board.scenario.phase')).toBe('flying');
    // The finger has not been lifted since it pressed Start; the bee must follow that same touch.
    await touch('touchMove', thumb, { ...start, x: start.x - 15 });
    // How far the bee is to the left of where the finger began. The finger went 15 pixels, and
    // with more than 10 the bee has followed: from 200 to 188 is 12 and passes.
    const way = async () => start.x - (await placeOf(page, 'board.scenario.bee.sprite')).x;
    await expect.poll(way).toBeGreaterThan(10);
  });

  test('the penguin slides with each swipe, but not when the thumb leaves', async ({ page }) => {
    const { inGame, open } = gameOf('PENGUIN_MAZE');
    await open(page, 'level=6&sublevel=0');
    // Joined to a text such as '3,1', because toBe compares arrays by identity and two readings
    // would never be equal.
    const place = () => inGame(page, '[board.player.cell.x, board.player.cell.y].join()');
    const start = await place();
    await touch('touchStart', thumb);
    await touch('touchStart', thumb, { x: 200, y: 400, id: 1 });
    await touch('touchMove', thumb, { x: 350, y: 400, id: 1 });
    await touch('touchEnd', { x: 350, y: 400, id: 1 });
    const slid = await place();
    expect(slid).not.toBe(start);
    // While the player is disabled, a lifted thumb could not move it anyway, and the last check
    // would prove nothing.
    await expect.poll(() => inGame(page, 'board.player.isDisabled()')).toBe(false);
    await touch('touchEnd', thumb);
    expect(await place()).toBe(slid);
  });

  test('colors to paint with can be chosen', async ({ page }) => {
    await page.goto('/assets/tasks/training/MANDALA/?level=1&sublevel=1');
    const color = page.locator('.color').first();
    await color.waitFor();
    // There is a box, since waitFor has seen the color on the page.
    const { x, y } = (await color.boundingBox())!;
    const finger = { x: x + 10, y: y + 10, id: 1 };
    await touch('touchStart', thumb);
    await touch('touchStart', thumb, finger);
    await touch('touchEnd', finger);
    await expect(color).toHaveAttribute('aria-pressed', 'true');
  });
});

test.describe('at the service station', () => {
  const { inGame, open, placeOf } = gameOf('FUEL_A_CAR');
  // A piece of script that is looked up anew each time: the first car over all lanes, or undefined
  // as long as there is none.
  const car = 'board.station.carsByLane.flat()[0]';
  const phase = (page: Page) => inGame(page, `${car}?.phase`);

  /** A finger for the service that the first car wants, and one for the car. */
  const placeFingers = async (page: Page) => {
    await open(page, 'level=3&sublevel=1&seed=3');
    await expect.poll(() => phase(page)).toBe('waiting');
    // The service of a car is also the index of its button in the row.
    const service = await inGame<number>(page, `${car}.service`);
    const first = { ...(await placeOf(page, `board.row.buttons[${service}].picture`)), id: 0 };
    const second = { ...(await placeOf(page, `board.pictureOf(${car})`)), id: 1 };
    return { first, second };
  };

  test('who taps with two thumbs may press the car before the first has left the service', async ({
    page,
  }) => {
    const { first, second } = await placeFingers(page);
    await touch('touchStart', first);
    // The second finger lands while the first is still on the service, and both leave together
    // afterwards.
    await touch('touchStart', first, second);
    await touch('touchEnd', first, second);
    expect(await phase(page)).toBe('filling');
  });

  test('a drag goes on when another finger touches a car', async ({ page }) => {
    const { first, second } = await placeFingers(page);
    await touch('touchStart', first);
    // Halfway from the service to the car: between (100, 700) and (200, 300) this is (150, 500).
    const onTheWay = { ...first, x: (first.x + second.x) / 2, y: (first.y + second.y) / 2 };
    await touch('touchMove', onTheWay);
    await page.waitForTimeout(150); // A shorter press is a tap.
    await touch('touchStart', onTheWay, second);
    await touch('touchEnd', second);
    // The other finger has come and gone on the car itself, yet that must not end the drag or
    // count as its drop.
    expect(await phase(page)).toBe('waiting');
    // Takes the place of the second finger but the id of the first, so it is the dragging finger
    // that arrives at the car.
    await touch('touchMove', { ...second, id: 0 });
    await touch('touchEnd', { ...second, id: 0 });
    expect(await phase(page)).toBe('filling');
  });
});

import { type FrameLocator, type Page, expect } from '@playwright/test';
import { signInAsNewUser, startTasksQuickly } from './app';

interface Point {
  x: number;
  y: number;
}

/** Opens a game in the app as a new user does, and answers the frame in which it runs. */
export async function startGame(page: Page, key: string, name: string): Promise<FrameLocator> {
  await startTasksQuickly(page);
  await signInAsNewUser(page);
  await page.goto(`/#/task-instructions/${key}`);
  await page.getByRole('button', { name: `Start ${name}` }).click();
  return page.frameLocator('#taskFrame');
}

/** What tests do with a game, in the app or on its own page. */
export const gameOf = (key: string) => {
  /** Runs a script beside the game that knows it as `task` and its board as `board`. */
  const inGame = <T>(app: Page | FrameLocator, script: string) =>
    app
      .locator('canvas')
      .first()
      .evaluate<T, unknown>(`(({ task, task: { factory: board } }) => ${script})(${key})`);

  /** Where something of the board, or of a 3D game's scene, lies in the page. */
  const placeOf = (page: Page, what: string) =>
    inGame<Point>(
      page,
      `{
        const { left, top, width, height } = task.getCanvas().getBoundingClientRect();
        const thing = ${what};
        if (thing.getPosition) {
          const { x, y } = task.camera.camera.worldToScreen(thing.getPosition());
          return { x: left + x, y: top + y };
        }
        const { centerX, centerY } = thing.getBounds();
        const { world } = task.game;
        return { x: left + (width * centerX) / world.width, y: top + (height * centerY) / world.height };
      }`,
    );

  /** Opens the game's own page, and waits until it plays. */
  const open = async (page: Page, query: string) => {
    await page.goto(`/assets/tasks/training/${key}/?${query}`);
    await page.waitForFunction(`${key}.task?.has_init_game`);
  };

  /** Turns the page upright or on its side, and waits until the game has followed. */
  const turn = async (page: Page, width: number, height: number) => {
    await page.setViewportSize({ width, height });
    const isUpright = () => inGame(page, 'task.game.world.height > task.game.world.width');
    await expect.poll(isUpright).toBe(height > width);
  };

  /** Ends a game in the app as if its time were up, and answers the result that is sent. */
  const finish = async (page: Page, app: FrameLocator) => {
    const sent = page.waitForRequest('**/saveGameResult');
    await inGame(app, `void task.finish('TIME_IS_UP')`);
    return (await sent).postDataJSON().gameStateData;
  };

  const tap = async (page: Page, what: string) => {
    const { x, y } = await placeOf(page, what);
    await page.mouse.click(x, y);
  };
  return { inGame, placeOf, open, turn, finish, tap };
};

import type { Page } from '@playwright/test';

interface Point {
  x: number;
  y: number;
}

/** What tests do with a game on its own page. */
export const gameOf = (key: string) => {
  /** Runs a script in the page that knows the game as `task` and its board as `board`. */
  const inGame = <T>(page: Page, script: string) =>
    page.evaluate<T>(`(({ task, task: { factory: board } }) => ${script})(${key})`);

  /** Where something of the board lies in the page. */
  const placeOf = (page: Page, what: string) =>
    inGame<Point>(
      page,
      `{
        const { left, top, width, height } = task.game.canvas.getBoundingClientRect();
        const { centerX, centerY } = ${what}.getBounds();
        const { world } = task.game;
        return { x: left + (width * centerX) / world.width, y: top + (height * centerY) / world.height };
      }`,
    );

  const tap = async (page: Page, what: string) => {
    const { x, y } = await placeOf(page, what);
    await page.mouse.click(x, y);
  };
  return { inGame, placeOf, tap };
};

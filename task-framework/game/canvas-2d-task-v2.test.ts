// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { Canvas2DTaskV2 } from './canvas-2d-task-v2';
import type { View } from './phaser/fit';
import type { EngineGame, Stage } from './phaser/stage';

// `onResize` returns early for the size without area and for the repeated one, so only two of the
// four rounds reach `refit`.
it('lays itself out anew for each size that its container takes', () => {
  document.body.innerHTML = '<div id="taskContainer"></div>';
  const container = document.body.firstElementChild!;
  vi.stubGlobal('devicePixelRatio', 2.625);
  class Game extends Canvas2DTaskV2 {
    override setup() {
      const fit = () => this.fitWorld({} as View);
      const fill = (size = this.designSize) => {
        this.game = { world: size } as EngineGame;
        fit();
      };
      this.stage = { fill, refit: fit } as unknown as Stage;
      this.game = { world: this.designSize } as EngineGame;
    }
  }
  const game = new Game(undefined, {});
  const worlds: unknown[] = [];
  game.onViewChange = () => worlds.push(game.game?.world);
  const resize = vi.fn();
  game.factory = { resize };
  for (const [clientWidth, clientHeight] of [
    [0, 0],
    [1000, 600],
    [1000, 600],
    [1000, 500],
  ]) {
    // jsdom does no layout and reports 0 here, so the container gets sizes of its own. They must
    // be configurable, as redefining them with another value in the next round would throw
    // otherwise.
    Object.defineProperties(container, {
      clientWidth: { value: clientWidth, configurable: true },
      clientHeight: { value: clientHeight, configurable: true },
    });
    game.onResize();
  }
  // The ratio 2.625 counts as 3 here: 1000 × 3 = 3000 and 600 × 3 = 1800, then 500 × 3 = 1500.
  expect(worlds).toEqual([
    { width: 3000, height: 1800 },
    { width: 3000, height: 1500 },
  ]);
  expect(resize).toHaveBeenCalledTimes(2);
});

/*
 * Checks how the plugin cuts a frame into squares, with a fake texture that records each `add` and
 * a fake scene that records emitters. The side of a square is 8 times the texture's resolution.
 */
import { expect, it, vi } from 'vitest';
import { ExplodePlugin } from './explode-plugin';
import type { EngineGame } from './phaser/stage';

it.each([
  // A strip that holds no whole square is left out.
  { frame: { cutX: 100, cutY: 50, cutWidth: 20, cutHeight: 27 }, scale: 1, cut: [8, 6] },
  { frame: { cutX: 100, cutY: 50, cutWidth: 40, cutHeight: 54 }, scale: 2, cut: [16, 6] },
  { frame: { cutX: 100, cutY: 50, cutWidth: 7, cutHeight: 54 }, scale: 1, cut: [8, 0] },
])('cuts a frame column by column (%#)', ({ frame, scale, cut: [size, count] }) => {
  const texture = {
    has: (name: string) => name === 'snake',
    get: () => ({ ...frame, sourceIndex: 0, source: { resolution: scale } }),
    add: vi.fn(),
  };
  const particles = vi.fn();
  const game = {
    textures: { get: () => texture },
    scene: { scenes: [{ add: { layer: () => ({ scene: { add: { particles } } }) } }] },
  } as unknown as EngineGame & { explode: ExplodePlugin };
  new ExplodePlugin(game);
  game.explode.init();
  game.explode.add('burst', 'snake', 'atlas');

  // Lists squares down the first column, then the second. A frame of 20 × 27 at size 8 has 2
  // columns and 3 rows, so 6 squares.
  const squares = [0, 1].flatMap((column) => [0, 1, 2].map((row) => [column, row]));
  expect(texture.add.mock.calls).toEqual(
    squares
      .slice(0, count)
      .map(([x, y], i) => [`burst${i}`, 0, 100 + x * size, 50 + y * size, size, size]),
  );
  // A width of 7 holds no square, so `play` finds an empty list and must return without making an
  // emitter.
  if (count === 0) game.explode.play({ x: 0, y: 0 }, 'burst');
  expect(particles).not.toHaveBeenCalled();
});

/*
 * Checks what a game is told by ScaleHooks, with mocks standing in for its two hooks. Scales and
 * insets go in through the public methods, and the recorded calls show which were handed on, and
 * with what numbers.
 */
import { expect, it, vi } from 'vitest';
import { ScaleHooks } from './scale-hooks';

const game = () => ({ _setScale: vi.fn(), _updatePlayingAreaBox: vi.fn() });

it('hands on the proportions of the container when they have changed', () => {
  const task = game();
  const hooks = new ScaleHooks(task);
  hooks.onContainerSize({ width: 1920, height: 1080 });
  // Twice the height gives x = 2 / 1 = 2 and y = 1, so dy = 1 / 2. The same size again equals the
  // remembered proportions and adds no call.
  hooks.onContainerSize({ width: 1920, height: 2160 });
  hooks.onContainerSize({ width: 1920, height: 2160 });
  expect(task._setScale.mock.calls).toEqual([
    [{ x: 1, y: 1, dx: 1, dy: 1 }],
    [{ x: 2, y: 1, dx: 1, dy: 0.5 }],
  ]);
});

it.each(['insets first', 'scale first'])(
  'gives the first insets in game pixels once: %s',
  (order) => {
    const task = game();
    const hooks = new ScaleHooks(task);
    const steps = [
      () => hooks.onInsets({ top: 50, right: 0, bottom: 0, left: 10 }),
      () => hooks.onCanvasSize({ x: 2, y: 3 }),
    ];
    for (const step of order === 'insets first' ? steps : steps.reverse()) step();
    // The first box is kept, so 50 * 3 = 150 and 10 * 2 = 20 remain the only insets handed on.
    hooks.onInsets({ top: 9, right: 9, bottom: 9, left: 9 });
    hooks.onCanvasSize({ x: 7, y: 7 });

    expect(task._updatePlayingAreaBox).toHaveBeenCalledOnce();
    expect(task._updatePlayingAreaBox).toHaveBeenCalledWith(
      { top: 150, right: 0, bottom: 0, left: 20 },
      { x: 2, y: 3 },
    );
  },
);

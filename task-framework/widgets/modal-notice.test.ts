// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import type { Task } from '../core/task';
import { Canvas2DTask } from '../game/canvas-2d-task';
import type { EngineGame } from '../game/phaser/stage';
import { NotificationV1 } from './modal-notice';
import { fakeTask } from './testing';

/** Shown at half its size, 10 px from the left. */
const game = {
  world: { width: 1920, height: 1080 },
  canvas: { clientWidth: 960, clientHeight: 540, offsetLeft: 10, offsetTop: 0 },
} as EngineGame;

/**
 * Both methods give a new point at each call, because `getTransformedPosition` shifts the one it
 * receives in place.
 */
const spriteAt = (x: number, y: number, displayHeight = 40) =>
  ({
    displayWidth: 100,
    displayHeight,
    getCenter: () => ({ x, y }),
    getWorldPoint: () => ({ x, y }),
  }) as Phaser.GameObjects.Sprite;

// First row: the centre at x 100 lies in the left half, so the popup goes to the right edge, 100 +
// 50 = 150; at half size that is 75, and the canvas offset of 10 makes it 85. Second row: the left
// edge at 1750 is 170 from the right, which gives 85 + 10 = 95. A centre right on the middle line,
// as in the fourth row, counts as left and top.
it.each([
  [spriteAt(100, 100), 'horizontal', 'centerY arrow_left', { left: 85, top: 50 }],
  [spriteAt(1800, 100), 'horizontal', 'centerY arrow_right', { right: 95, top: 50 }],
  [spriteAt(1800, 1000), 'vertical', 'centerRightX arrow_bottom', { right: 70, bottom: 50 }],
  [spriteAt(960, 540), 'vertical', 'centerX arrow_top', { left: 490, bottom: 260 }],
  // Its upper edge lies in the other half.
  [spriteAt(100, 560, 200), 'vertical', 'centerX arrow_bottom', { left: 60, top: 230 }],
] as const)('places a popup beside a sprite (%#)', (sprite, direction, className, position) => {
  const options = NotificationV1.getRecommendedOptions(sprite, game, direction);
  expect(options).toEqual({ className, position });
});

it('holds the game until the player goes on', async () => {
  vi.spyOn(Canvas2DTask, 'isScaleFactorSet').mockResolvedValue();
  const steps: string[] = [];
  const task = Object.assign(fakeTask(), {
    pause: (reason: string) => void steps.push(`pause ${reason}`),
    resume: (reason: string) => void steps.push(`resume ${reason}`),
  });
  const texts = { TEXT_BOMB: 'Mind the bomb', TEXT_NEXT: 'Next' };
  const notice = new NotificationV1(game, texts, task as unknown as Task);
  for (const type of ['notification:open', 'notification:close'] as const) {
    notice.addEventListener(type, () => void steps.push(type));
  }

  // Not awaited yet: `show` pauses the task and emits the opening before its first await, so both
  // steps are there at once.
  const end = notice.show('TEXT_BOMB');
  expect(steps.splice(0)).toEqual(['pause notification', 'notification:open']);
  // The popup is added only after an await, so it has to be waited for.
  await vi.waitFor(() => expect(task.container.textContent).toBe('Mind the bombNext'));
  task.container.querySelector('button')!.click();
  await end;
  expect(steps).toEqual(['resume notification', 'notification:close']);
  expect(task.container.textContent).toBe('');
  expect(notice.shouldShow('TEXT_BOMB')).toBe(false);
});

import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { SampleTask } from './game';

/** One step of each usual kind. */
export class SampleTutorial extends QuorvTutorial<SampleTask> {
  override create(): void {
    const { factory: meadow } = this;
    const sign = { at: () => meadow.sign, key: 'TOOLTIP_SIGN', side: 'horizontal' as const };
    const flower = { at: () => meadow.open, side: 'vertical' as const };
    const low = { position: { x: '50%', y: '100% - 16px' }, anchor: { x: 0.5, y: 1 } };

    this.addSteps([
      { on: 'start', do: () => meadow.lock(true) },
      { explain: { key: 'TUTORIAL_WELCOME', ...low }, beside: [sign] },
      { pointOut: { ...flower, key: 'TUTORIAL_OPEN' }, hold: 'game' },
      {
        first: () => meadow.lock(false),
        ask: [{ ...flower, key: 'TUTORIAL_TAP', className: 'hid bounce' }],
        until: 'right',
      },
      { show: [{ ...sign, key: 'TUTORIAL_SIGN' }], forMs: 3000 },
      { explain: { key: 'TUTORIAL_END', button: 'TEXT_PLAY' } },
      {
        notice: 'NOTICE_WRONG',
        on: 'wrong',
        when: () => !this.hasStarted(),
        once: true,
      },
    ]);
  }

  override onEnd(): void {
    this.factory.lock(false);
  }
}

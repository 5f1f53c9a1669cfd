import { DeviceDetector } from '#task-framework/core/device-detector';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Sample3D } from './game';

export class Tutorial extends QuorvTutorial<Sample3D> {
  override create(): void {
    const { garden } = this.task;
    const walk = DeviceDetector.isMobile() ? 'TUTORIAL_WALK_MOBILE' : 'TUTORIAL_WALK';
    this.addSteps([
      {
        pointOut: { at: () => garden.flower, key: 'TUTORIAL_FLOWER', side: 'vertical' },
        hold: 'game',
      },
      { ask: [{ at: () => garden.beetle, key: walk, side: 'horizontal' }], until: 'moves' },
      { do: () => this.clear() },
    ]);
  }
}

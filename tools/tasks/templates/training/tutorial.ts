import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';

export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    this.addSteps([
      {
        on: 'ball',
        explain: {
          key: 'TUTORIAL_WELCOME',
          position: { x: '50%', y: '16px' },
          anchor: { x: 0.5, y: 0 },
        },
      },
      {
        ask: [{ at: () => this.factory.ball, key: 'TUTORIAL_TAP', side: 'horizontal', hand: true }],
        until: 'tapped',
      },
    ]);
  }
}

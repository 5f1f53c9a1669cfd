import { DeviceDetector } from '#task-framework/core/device-detector';
import { byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import { Key } from '#task-framework/widgets/key';
import type { Game } from './game';

const SPACE = 32;

/** Explains the pit, the controls and the next piece, and lets the player drop a first one. */
export class Tutorial extends QuorvTutorial<Game> {
  private spaceBar?: Key;

  override create(): void {
    const { factory, task } = this;
    const { hud } = factory;
    const device = DeviceDetector.isMobile() ? '_MOBILE' : '';
    if (DeviceDetector.isDesktop()) {
      this.spaceBar = new Key(task, SPACE, {
        id: 'spacebar-ui',
        className: 'hid',
        position: { x: '50%', y: '100% - 30px' },
        anchor: { x: 0.5, y: 1 },
        size: { width: 450 },
        text: 'TEXT_SPACEBAR',
      });
    }
    this.addSteps([
      {
        on: 'start',
        first: () => factory.pause(),
        pointOut: { at: () => task.view.room.ground, key: 'TEXT_TUTORIAL1', side: 'left' },
        hold: 'clock',
        then: () => factory.resume(),
      },
      {
        pointOut: { at: () => hud.turns, key: `TEXT_TUTORIAL2${device}`, side: 'right' },
        hold: 'clock',
      },
      {
        pointOut: { at: () => hud.waiting, key: 'TEXT_TUTORIAL3', side: 'right' },
        hold: 'clock',
      },
      {
        first: () => this.spaceBar?.show(),
        ask: [
          {
            key: `TEXT_TUTORIAL4${device}`,
            position: {
              // Over the pit, where it leaves time and layers in sight.
              x: '50%',
              // Held upright, below the next piece.
              y: byShape('var(--inset-top) + 10px', 'var(--inset-top) + min(144px, 26vh)'),
            },
            anchor: { x: 0.5, y: 0 },
            className: 'hid slide_bottom',
          },
        ],
        until: 'piecePlaced',
      },
    ]);
  }

  override onEnd(): void {
    this.spaceBar?.hide();
    this.factory.resume();
  }
}

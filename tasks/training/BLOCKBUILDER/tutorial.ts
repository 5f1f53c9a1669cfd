import { DeviceDetector } from '#task-framework/core/device-detector';
import { type PopupOptions, byShape } from '#task-framework/tutorials/popup-options';
import { QuorvTutorial } from '#task-framework/tutorials/tutorial';
import type { Game } from './game';

/** Left of the room, and below the hearts of which it speaks. */
const CORNER = {
  position: { x: 'var(--inset-left) + 10px', y: 'var(--inset-top) + 68px' },
  style: { maxWidth: 'max(210px, 18vw, 50vw - 45vh)' },
  anchor: { x: 0, y: 0 },
  className: 'hid slide_right',
  pause: false,
} satisfies PopupOptions;

/** The longest text. On a page held upright it is wide, and leaves the tiles in sight. */
const ABOVE_TILES = {
  ...CORNER,
  position: { ...CORNER.position, y: byShape(CORNER.position.y, 'var(--inset-top) + 10px') },
  style: { maxWidth: byShape(CORNER.style.maxWidth, '22em') },
};

/** What the shadows mean, then a first cube, then the view of the figure. */
export class Tutorial extends QuorvTutorial<Game> {
  override create(): void {
    const { controls, view } = this.factory;
    const device = DeviceDetector.isMobile() ? '_MOBILE' : '';
    this.addSteps([
      { on: 'start', explain: { key: 'TEXT_TUTORIAL1', ...ABOVE_TILES } },
      { explain: { key: 'TEXT_TUTORIAL2', ...CORNER } },
      {
        first: () => (controls.isEnabled = true),
        ask: [{ key: `TEXT_TUTORIAL3${device}`, ...CORNER }],
        until: 'placed',
        when: ({ detail }: CustomEvent<{ success: boolean }>) => detail.success,
      },
      {
        first: () => (controls.isEnabled = false),
        explain: { key: `TEXT_TUTORIAL4${device}`, ...CORNER },
        beside: [
          {
            at: () => view.frame,
            key: 'TEXT_DYNAMIC_VIEW',
            side: 'top',
            className: 'hid bounce',
            pause: false,
            // Between the room and the button: on a phone lying it has to do with two lines.
            style: { maxWidth: byShape('max(38vmin, 168px, 26vw)', '38vmin') },
          },
        ],
      },
    ]);
  }

  override onStart(): void {
    this.factory.controls.isEnabled = false;
  }

  override onEnd(): void {
    this.factory.controls.isEnabled = true;
  }
}

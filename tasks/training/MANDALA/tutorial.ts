/*
 * Shows a single notice in the game's page and reports when the player is done with it. The notice
 * gets a callback that leads to finish, which clears the page and emits the event that listeners
 * wait for.
 */
import { DOMContainer } from '#task-framework/classic/popups';
import { DeviceDetector } from '#task-framework/core/device-detector';
import { Emitter } from '#task-framework/core/emitter';
import type { Game } from './game';
import { renderNotice } from './notification';

/** Says how to paint, and lets the player try it. The time begins afterwards. */
export class Tutorial extends Emitter<{ 'tutorial:finished': void }> {
  private readonly domContainer: DOMContainer;

  constructor(private readonly task: Game) {
    super();
    this.domContainer = new DOMContainer(task.getHTMLContainer()!);
  }

  start(): void {
    const { languageBundle } = this.task;
    const device = DeviceDetector.isMobile() ? '_MOBILE' : '';
    // Starting again replaces a notice that is still there instead of adding a second one.
    this.domContainer.clear();
    this.domContainer.append(
      renderNotice(languageBundle, `TEXT_INTERACTIVE_TUTORIAL_01${device}`, () => this.finish()),
    );
  }

  finish(): void {
    this.domContainer.clear();
    this.emit('tutorial:finished');
  }
}

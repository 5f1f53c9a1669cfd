import { getText } from '#task-framework/core/texts';
import type { VideoPlayer } from '#task-framework/tutorials/interfaces';
import type { SampleTask } from './game';

/** A still picture for browsers that play no films. The level 3 has none, so that a failure can be seen too. */
export class StandInVideo implements VideoPlayer {
  private screen?: HTMLButtonElement;

  constructor(private readonly task: SampleTask) {}

  initVideo(level: number): Promise<void> {
    if (level === 3) return Promise.reject(new Error('There is no film for level 3'));
    this.screen = document.createElement('button');
    this.screen.className = 'sample-video';
    this.screen.textContent = `${getText(this.task.languageBundle, 'VIDEO')} ${level}`;
    Object.assign(this.screen.style, { position: 'absolute', inset: '0', width: '100%' });
    this.screen.addEventListener('click', () => this.task.endTutorial());
    this.task.getHTMLContainer()?.append(this.screen);
    return Promise.resolve();
  }

  finishVideo(): void {
    this.screen?.remove();
    this.screen = undefined;
  }

  isVideoActive(): boolean {
    return this.screen !== undefined;
  }

  playVideo(): void {
    this.screen?.classList.remove('paused');
  }

  pauseVideo(): void {
    this.screen?.classList.add('paused');
  }
}

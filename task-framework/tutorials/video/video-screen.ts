import type { PlayingAreaBox } from '#host-contract/task-actions';
import { Logger } from '../../core/logger';
import { offerInsets } from '../../game/insets';
import { createElement } from '../../widgets/elements';
import { addStyleSheet } from '../../widgets/style-sheet';
import { createButton } from './video-button';
import { css } from './video-screen.css';
import { VolumeControl } from './volume-control';

addStyleSheet('videotutorial', css);

export interface VideoEvents {
  ended(): void;
  skip(): void;
  /** The video has begun and can't go on. */
  error(reason: string): void;
}

const HLS = 'application/x-mpegURL';
const CONTROLS_MS = 3000;

/** A video over the whole page, with its controls. They follow the video, whoever plays or pauses it. */
export class VideoScreen {
  /** Settles when the video can play, and fails when it can't be loaded. Once closed it does neither. */
  readonly whenReady: Promise<void>;

  private readonly root = createElement('div', 'video-tutorial hidden', document.body);
  private readonly video = createElement('video', '', this.root);
  private readonly playButton: HTMLButtonElement;
  private readonly closing = new AbortController();
  private hiding?: ReturnType<typeof setTimeout>;

  constructor(url: string, insets: PlayingAreaBox, on: VideoEvents) {
    const { root, video } = this;
    offerInsets(root, insets);
    this.playButton = createButton('playButton', 'Play', root, () => {
      if (video.paused) this.play();
      else this.pause();
    });
    const panel = createElement('div', 'video-panel', root);
    createButton('replayButton', 'Replay', panel, () => this.replay());
    createButton('skipButton', 'Skip', panel, on.skip);
    new VolumeControl(panel, video);

    for (const type of ['pointermove', 'pointerdown', 'focusin', 'input']) {
      root.addEventListener(type, () => this.showControls());
    }
    this.listen('play', () => this.onPlayOrPause());
    this.listen('pause', () => this.onPlayOrPause());
    this.listen('ended', on.ended);
    this.onPlayOrPause();
    this.whenReady = this.load(url, on);
  }

  static get isSupported(): boolean {
    return document.createElement('video').canPlayType(HLS) !== '';
  }

  play(): void {
    // Browsers refuse sound before the first press. The play button then waits for it.
    this.video.play().catch((reason) => {
      Logger.log(`Video not played because: (${reason})`, 'debug', 'VideoTutorial');
    });
  }

  pause(): void {
    this.video.pause();
  }

  close(): void {
    this.closing.abort();
    clearTimeout(this.hiding);
    // An element that has left the page goes on loading and sounding.
    this.video.removeAttribute('src');
    this.video.load();
    this.root.remove();
  }

  private async load(url: string, on: VideoEvents): Promise<void> {
    const { video } = this;
    const reason = () => video.error?.message || `${url} can't be played`;
    const whenPlayable = new Promise<void>((resolve, reject) => {
      // Phones load no more before somebody presses "play".
      this.listen('loadedmetadata', resolve);
      this.listen('error', () => reject(new Error(reason())));
    });
    video.playsInline = true;
    video.autoplay = true;
    video.src = url;
    await whenPlayable;
    this.root.classList.remove('hidden');
    this.listen('error', () => on.error(reason()));
  }

  private replay(): void {
    this.video.currentTime = 0;
    this.play();
  }

  private onPlayOrPause(): void {
    const { paused } = this.video;
    this.root.classList.toggle('paused', paused);
    this.playButton.title = paused ? 'Play' : 'Pause';
    this.showControls();
  }

  /** They stay as long as the video is paused. */
  private showControls(): void {
    clearTimeout(this.hiding);
    this.root.classList.remove('idle');
    if (this.video.paused) return;
    this.hiding = setTimeout(() => this.root.classList.add('idle'), CONTROLS_MS);
  }

  private listen(type: keyof HTMLMediaElementEventMap, listener: () => void): void {
    this.video.addEventListener(type, listener, { signal: this.closing.signal });
  }
}

import { Howl } from 'howler';
import { wakeSound } from '../../core/device/sound-library';

/** A game's music, over and over as long as the game runs. */
export class BackgroundMusic {
  private player?: Howl;
  private isPaused = false;
  private hasEnded = false;

  /** Games without music fail to give an address. */
  async start(address: Promise<string>): Promise<void> {
    const source = await address.catch(() => undefined);
    if (!source || this.hasEnded) return;
    this.player = new Howl({ src: source, loop: true, volume: 1, onload: () => this.play() });
  }

  /** Music that is still on its way begins when it has come. */
  private play(): void {
    if (!this.isPaused && this.player?.state() === 'loaded' && !this.player.playing()) {
      this.player.play();
    }
  }

  pause(): void {
    this.isPaused = true;
    this.player?.pause();
  }

  resume(): void {
    this.isPaused = false;
    wakeSound();
    this.play();
  }

  end(): void {
    this.hasEnded = true;
    this.player?.unload();
  }
}

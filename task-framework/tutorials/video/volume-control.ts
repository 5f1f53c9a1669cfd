import { createElement } from '../../widgets/elements';
import { createButton } from './video-button';

/** Up to here the sound button counts a video as silent. */
const SILENT = 0.05;

/** The sound button and the volume slider of a video, which begins at full volume. */
export class VolumeControl {
  private readonly button: HTMLButtonElement;
  private readonly bar: HTMLElement;
  private readonly slider: HTMLInputElement;
  /** The sound button brings this back. */
  private savedVolume = 100;

  constructor(
    panel: HTMLElement,
    private readonly video: HTMLVideoElement,
  ) {
    this.button = createButton('soundButton', 'Sound off', panel, () => this.toggle());
    this.bar = createElement('div', 'slider-container', panel);
    createElement('div', 'thumb', this.bar);
    this.slider = createElement('input', 'slider', this.bar);
    Object.assign(this.slider, { type: 'range', min: '0', max: '100', title: 'Volume' });
    this.slider.addEventListener('input', () => this.set(this.slider.valueAsNumber));
    createElement('div', 'slider-background', this.bar);
    createElement('div', 'slider-background-fill', this.bar);
    this.set(this.savedVolume);
  }

  private toggle(): void {
    const { muted, volume } = this.video;
    this.set(muted || volume <= SILENT ? this.savedVolume : 0);
  }

  /** From 0 to 100. */
  private set(value: number): void {
    // The slider still stands where the button found it, or at 0 when it was dragged there.
    if (value === 0) this.savedVolume = this.slider.valueAsNumber;
    this.slider.value = String(value);
    this.bar.style.setProperty('--volume', String(value / 100));
    this.video.volume = value / 100;
    this.video.muted = value === 0;
    this.button.classList.toggle('muted', value === 0);
    this.button.title = value === 0 ? 'Sound on' : 'Sound off';
  }
}

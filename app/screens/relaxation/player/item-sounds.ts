import { computed, signal } from '@angular/core';
import { Howl } from 'howler';

const fadeMs = 300;

export interface ItemSoundsOptions {
  /** An endless sound goes on with the next item; others play once, and each begins at a tap. */
  readonly isEndless: boolean;
  /** Comes in while it plays, instead of as a whole before. */
  readonly isStreamed: boolean;
  addressOf(key: string): string;
  whenFirstPlayed(key: string): void;
  /** It plays at its full volume. */
  whenHeard(): void;
  /** The last sound has gone after the end. */
  whenSilent(): void;
}

/**
 * Plays the sound of one item at a time. When the user chooses another, the old one fades out before
 * the new one is loaded: of quick choices only the last one counts.
 */
export class ItemSounds {
  readonly isPlaying = signal(false);
  /** From the beginning of the old sound's end until the new one is there. */
  private readonly isChanging = signal(false);
  readonly isActive = computed(() => this.isPlaying() || this.isChanging());

  private sound?: Howl;
  private soundKey?: string;
  /** What the user wants to hear, and whether now. */
  private chosenKey?: string;
  private isOn = false;
  private fade?: ReturnType<typeof setTimeout>;

  constructor(private readonly options: ItemSoundsOptions) {}

  /** The first one is made ready. */
  choose(key: string): void {
    if (key === this.chosenKey) return;
    this.chosenKey = key;
    if (!this.options.isEndless) this.isOn = false;
    this.update();
  }

  toggle(): void {
    const isOn = !this.isActive();
    // A sound that is still on its way needs no second call.
    if (isOn === this.isOn) return;
    this.isOn = isOn;
    this.update();
  }

  end(): void {
    clearTimeout(this.fade);
    const finish = () => {
      this.release();
      this.options.whenSilent();
    };
    if (!this.sound?.playing()) return finish();
    this.sound.fade(this.sound.volume(), 0, fadeMs);
    setTimeout(finish, fadeMs);
  }

  /** Brings what is heard in line with what is wanted. After a fade it runs again. */
  private update(): void {
    const { sound, isOn } = this;
    if (this.fade) return;
    if (!sound) return this.load(this.chosenKey!);

    const isPlaying = sound.playing();
    if (this.soundKey !== this.chosenKey) {
      if (isPlaying) this.fadeOut(sound);
      else if (isOn) this.load(this.chosenKey!);
    } else if (sound.state() === 'loaded' && isPlaying !== isOn) {
      if (!isOn) return void sound.pause();
      sound.play();
      this.options.whenHeard();
    }
  }

  private load(key: string): void {
    this.release();
    const sound = new Howl({
      src: this.options.addressOf(key),
      loop: this.options.isEndless,
      volume: 0,
      html5: this.options.isStreamed,
      preload: false,
    });
    this.sound = sound;
    this.soundKey = key;

    // The library tells late, when another sound may have taken the place.
    const whileCurrent = (act: () => void) => () => {
      if (sound === this.sound) act();
    };
    const follow = whileCurrent(() => this.isPlaying.set(sound.playing()));
    const stop = whileCurrent(() => {
      this.isOn = false;
      this.isPlaying.set(false);
    });
    const giveUp = whileCurrent(() => {
      this.isOn = false;
      this.isChanging.set(false);
      this.release();
    });
    sound.once(
      'load',
      whileCurrent(() => this.begin(sound)),
    );
    sound.once('play', () => this.options.whenFirstPlayed(key));
    sound.on('play', follow).on('pause', follow);
    if (!this.options.isEndless) sound.on('end', stop);
    sound.on('loaderror', giveUp).on('playerror', giveUp);
    sound.load();
  }

  private begin(sound: Howl): void {
    if (!this.isOn) {
      sound.volume(1);
      this.isChanging.set(false);
      return;
    }
    sound.play();
    sound.fade(0, 1, fadeMs);
    this.afterFade(() => {
      this.isChanging.set(false);
      this.options.whenHeard();
    });
  }

  private fadeOut(sound: Howl): void {
    this.isChanging.set(true);
    sound.fade(1, 0, fadeMs);
    this.afterFade(() => this.release());
  }

  /** By the clock: the library ends a fade early when the sound is paused. */
  private afterFade(act: () => void): void {
    this.fade = setTimeout(() => {
      this.fade = undefined;
      act();
      this.update();
    }, fadeMs);
  }

  private release(): void {
    this.sound?.unload();
    this.sound = undefined;
    this.isPlaying.set(false);
  }
}

import { Howl, Howler } from 'howler';

/**
 * The one that plays music and soundscapes. The library creates it with its first sound, and where it doesn't run at
 * 44.1 kHz replaces it at that moment: on iPhones the new one would wait for another press.
 */
export function appAudioContext(): AudioContext | undefined {
  new Howl({ src: 'data:audio/wav;base64,', preload: false }).unload();
  return Howler.ctx ?? undefined;
}

/** At a press. Phones suspend sound for a call or another app, which the library doesn't notice. */
export function wakeSound(): void {
  // Where it fails, there is no sound to be had.
  Howler.ctx?.resume().catch(() => undefined);
}

import type { GameSound } from '../game/game-sound';

/** The id of the sound that speaks a word, such as "soundTurtle". */
export const wordSoundId = (word: string) => `sound${word[0].toUpperCase()}${word.slice(1)}`;

/**
 * The sounds of spoken words, which a test adds to its files by itself: for the `languageKey` of its texts.
 * For the build they stand in LATE_ASSETS, for "{lang}".
 */
export const wordSounds = (words: readonly string[], languageKey = 'en_US') =>
  words.map((word) => ({
    id: wordSoundId(word),
    type: 'audio',
    path: `/assets/sound/${languageKey}/${word}.mp3`,
    isSpoken: true,
  }));

/** Says a word of a task that has its sounds as members. Devices without sound load none: there it ends at once. */
export function speak(task: object, word: string, onEnd: () => void): void {
  const sound = (task as Partial<Record<string, GameSound>>)[wordSoundId(word)];
  if (sound) sound.play({ onEnd });
  else onEnd();
}

/** Lets iPhones play sound while their switch is on silent. The answer ends this, as the end of the page does. */
export function playDespiteSilentSwitch(): () => void {
  const { audioSession } = navigator as { audioSession?: { type: string } };
  if (!audioSession) return () => {};

  const obeyAgain = () => {
    audioSession.type = 'auto';
    window.removeEventListener('pagehide', obeyAgain);
  };
  audioSession.type = 'playback';
  // The host takes the frame away without a word, and the app around it would keep the type.
  window.addEventListener('pagehide', obeyAgain);
  return obeyAgain;
}

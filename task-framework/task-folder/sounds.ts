/** What a sound means. Every game uses the same sound for the same meaning. */
export type EffectName =
  | 'button'
  | 'pickUp'
  | 'drop'
  | 'select'
  | 'unselect'
  | 'slide'
  | 'reveal'
  | 'close'
  | 'hint'
  | 'right'
  | 'wrong'
  | 'away'
  | 'bonus'
  | 'power'
  | 'sublevelUp'
  | 'levelUp'
  | 'levelDown'
  | 'tick'
  | 'countdown'
  | 'start'
  | 'timeLow'
  | 'timeUp'
  | 'win'
  | 'softHit'
  | 'woodHit'
  | 'stoneHit'
  | 'pop'
  | 'splash'
  | 'puff';

/** The languages that have a voice, named as in the texts' `languageKey`. */
export type SpokenLanguage = 'en_US' | 'es_ES';

/** `stroll` suits most games; `still` reading and memory, `play` balls and animals, `drive` races, `wonder` space and 3D. */
export type Mood = 'still' | 'stroll' | 'play' | 'drive' | 'wonder';

/** Layers of a soundscape; they can be joined. */
export type SoundscapeLayer =
  | 'rain'
  | 'tent'
  | 'sea'
  | 'gulls'
  | 'wind'
  | 'brook'
  | 'waterfall'
  | 'underwater'
  | 'night'
  | 'birds'
  | 'fire'
  | 'thunder'
  | 'leaves'
  | 'purr'
  | 'cabin'
  | 'motor'
  | 'noise';

/** An effect of a game's own: the nearest meaning with one thing changed. */
export interface Effect {
  /**
   * Notes parted by ";": instrument, pitch, "@" start in ms, level in dB, as in "wood A4 -2; thumb D6 @95 -14".
   * `breath` glides and has a length: "breath 450>800 220ms".
   */
  notes: string;
  ms: number;
  /** LUFS of the loudest 200 ms. */
  loudness: number;
}

export type EffectRecipe = (
  | { effect: EffectName }
  /** The nth right answer in a row, from 0 to 11. */
  | { chain: number }
  | Effect
) & {
  /** The fixed volume at which the game plays the file: it is rendered louder by as much. */
  playedAt?: number;
  /** Makes a loop in which the sound returns after so many ms. */
  everyMs?: number;
};

export type SoundRecipe =
  | EffectRecipe
  /** A loop of 43 to 51 s; each game has a seed of its own. */
  | { music: Mood; seed: number }
  /** Music to relax to: as loud as a place, and it plays once. Each letter is a phrase, a small one has no melody. */
  | { music: Mood; seed: number; form: string }
  /** The sound of a place to relax in. It loops, or plays once: then it rises and fades away. */
  | { place: readonly SoundscapeLayer[]; seconds: number; seed?: number; playsOnce?: boolean }
  /** A loop for use inside a game, such as 'motor' with 2.4 s. */
  | { loop: readonly SoundscapeLayer[]; seconds: number }
  /** One word in one language. */
  | { word: string; language: SpokenLanguage };

/** A word in each language, with a file for each: the asset's path holds "{lang}". */
export interface SpokenWord {
  spoken: Readonly<Record<SpokenLanguage, string>>;
}

/** The default export of a task's `sounds.ts`: a recipe for each sound of its asset list. */
export type Sounds = Readonly<Record<string, SoundRecipe | SpokenWord>>;

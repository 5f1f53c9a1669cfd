import type { SoundRecipe } from '#task-framework/task-folder/sounds';

/** The default export of an item's `index.ts`. The build makes the item's media out of it. */
export interface RelaxationItem {
  /** SVG of 96 × 96. */
  icon: string;
  /** A soundscape, or a journey in the mind. */
  place?: Place;
  exercise?: Exercise;
}

export interface Place {
  /** SVG of 2400 × 2400, from which a lying and an upright picture are cut. A round button covers the middle of each. */
  scene: string;
  /** The height in the scene that is the middle of the lying picture. Wide pages show little above and below it. */
  middle?: number;
  sound: SoundRecipe;
}

/** A breathing exercise, for a video. */
export interface Exercise {
  /** What is done one after the other, beginning and ending with empty lungs. */
  phases: readonly Phase[];
  /** How often that is done in the video, which then starts again. */
  rounds: number;
  /** Of the flower that opens with the breath. Exercises for one nostril at a time show two leaves instead. */
  petalCount?: number;
  colours: ExerciseColours;
}

export interface Phase {
  air: 'in' | 'hold' | 'out';
  seconds: number;
  words: string;
  /** The only nostril that is open, as the user feels it. */
  nostril?: 'left' | 'right';
}

export interface ExerciseColours {
  sky: string;
  /** Rings of light around the flower, the outer one first. */
  light: readonly [string, string, string];
  /** From the far one to the one that bears the words. */
  hills: readonly [string, string, string];
  /** The outer petals first. Of two leaves: the left one, the right one, and one that is folded. */
  petals: readonly [string, string, string];
  heart: string;
}

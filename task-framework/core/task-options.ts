import type { Fit, Parts, Size } from '../game/phaser/fit';

/**
 * What differs between tasks on the one framework. A task's class names what it needs:
 * `static override options: TaskOptions = { fit: 'stretch' }`.
 */
export interface TaskOptions {
  /** Training, free play and teaser with their level files, the video tutorial, skins and saved games. */
  gameModes?: boolean;
  /** The board's "game:events" are scored and decide with target and time how the task ends. */
  gameEvents?: boolean;
  /**
   * - `stack`: any number of pause reasons at once, by rank
   * - `single`: one pause reason; the task ticks by itself and is released 100 ms after its end
   */
  clock?: 'stack' | 'single';
  /**
   * - `split`: video and step tutorial are two things
   * - `combined`: the step tutorial plays the videos itself
   * - `direct`: no videos, and a step without a delay answers at once
   */
  tutorial?: 'split' | 'combined' | 'direct';
  /** Start screen of free play: a row of levels, cards to choose from, or a form. */
  freeScreen?: 'slider' | 'carousel' | 'inputs';
  /** Pixels of the design. Without it the tasks in `GAME_KEYS` have 1920 × 1080, and all others 1008 × 656. */
  designSize?: Size;
  /** Tweens advance by 1/60 s with each step of play instead of with the time between frames. */
  frameTweens?: boolean;
  /** How the canvas fills its container, or a choice by the container's size. */
  fit?: Fit;
  /** The least that a page held upright shows, or board and panel there. The game fills such a page. */
  upright?: Size | Parts;
  /** Popups take touches and presses themselves, and a touch folds them. Tooltips let them through. */
  popupInput?: boolean;
  /** The last picture stays under the host's dialog when the task has ended. */
  keepPicture?: boolean;
}

type Default = 'gameModes' | 'gameEvents' | 'clock' | 'tutorial' | 'frameTweens' | 'fit';
type Flags = 'popupInput' | 'keepPicture';

/** The options with their defaults. */
export type ResolvedOptions = Readonly<TaskOptions & Required<Pick<TaskOptions, Default | Flags>>>;

const DEFAULTS: ResolvedOptions = {
  gameModes: true,
  gameEvents: false,
  clock: 'stack',
  tutorial: 'split',
  frameTweens: false,
  fit: 'all',
  popupInput: false,
  keepPicture: false,
};

export const resolveOptions = (options: TaskOptions): ResolvedOptions => ({
  ...DEFAULTS,
  ...options,
});

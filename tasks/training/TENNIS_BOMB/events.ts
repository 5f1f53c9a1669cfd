import type { AppEvents } from '#task-framework/scene3d/app-events';
import type { Ball } from './ball';
import type { Ring } from './ring';

/** What happens on the court. */
export interface TennisEvents {
  'balls:throw': [ball: Ball];
  /** A volley has been thrown; the number counts from 1. */
  'game:throw_balls': [volley: number];
  /** A ball has passed the player. */
  'balls:backplane': [ball: Ball];
  /** A ball is gone, for whatever reason. */
  'destroy:ball': [ball: Ball];
  /** It has been struck and flies into its ring. */
  'correct:ball': [ball: Ball];
  'dunk:ball': [ring: Ring];
  /** Half a second after a miss. */
  'wrong:ball': [];
  'take:bonus': [];
  'take:bomb': [];
  'life:take': [];
  'game:lost_life': [];
  'game:heal_life': [];
  /** Both may set up the next trial or end the game before they return. */
  'game:solved': [];
  'game:fail': [];
}

export type SoundName =
  'Reload' | 'Solved' | 'Machine' | 'Basket' | 'Bonus' | 'Heal' | 'Bomb' | 'Wrong' | 'Hit';

/** How the court tells the game what happens. */
export interface Reporter extends Pick<AppEvents<TennisEvents>, 'fire'> {
  playSound(name: SoundName): void;
}

import type { ColourWord } from './words';

/** What the player did: the button or the space bar, any other key, a press elsewhere, or nothing in time. */
export type UserAction = 'button' | 'hotkey' | 'anykey' | 'background' | 'timeout';

export interface WordAnswer {
  word: ColourWord;
  userAction: UserAction;
  isCorrect: boolean;
  /** Milliseconds from the frame that showed the word, by the page's clock. */
  reactionTime: number;
  /** The same without pauses. */
  responseTime: number;
}

export const isPress = (action: UserAction) => action === 'button' || action === 'hotkey';

/** The player did something that is no answer. */
export const isMissing = (action: UserAction) => action === 'anykey' || action === 'background';

export const isRightFor = ({ shouldPress }: ColourWord, action: UserAction) =>
  shouldPress ? isPress(action) : action === 'timeout';

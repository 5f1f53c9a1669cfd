import { sample } from '../../core/random';

/** The colours that are named and the inks in which the names are written. */
export const INKS = {
  GREEN: '#00A848',
  RED: '#D41926',
  YELLOW: '#FFDE00',
  GREY: '#878787',
  BROWN: '#936037',
  PINK: '#f43e96',
  BLACK: '#000000',
  ORANGE: '#E9741B',
  BLUE: '#009FE3',
  PURPLE: '#9d00e6',
} as const;

export type ColourId = keyof typeof INKS;
export const COLOURS = Object.keys(INKS) as ColourId[];

export interface ColourWord {
  /** The colour that the word names, and the key of its text. */
  id: ColourId;
  /** The colour of its ink. */
  colorId: ColourId;
  /** The word names its own ink: only then the player has to press. */
  shouldPress: boolean;
  /** For practice. It counts for no result of the measured words. */
  isTutorial?: boolean;
}

export const practiceWord = (id: ColourId, colorId = id): ColourWord => ({
  id,
  colorId,
  shouldPress: id === colorId,
  isTutorial: true,
});

/** M for words that name their ink. */
const ORDER = 'MNNMNMMNMNMMNMNN';
/** How many measured words there are of each kind, and in all. */
export const EACH_KIND = 8;
export const MEASURED_WORDS = ORDER.length;

/** The practice words of a test, then the measured ones. */
export function buildWords(practice: readonly ColourWord[]): ColourWord[] {
  const words = [...practice];
  for (const kind of ORDER) words.push(wordAfter(words.at(-1)!, kind === 'M'));
  return words;
}

/** Neither colour of a word comes back in the next one. */
function wordAfter(last: ColourWord, shouldPress: boolean): ColourWord {
  const fresh = COLOURS.filter((id) => id !== last.id && id !== last.colorId);
  const [id, other] = sample(fresh, 2);
  return { id, colorId: shouldPress ? id : other, shouldPress };
}

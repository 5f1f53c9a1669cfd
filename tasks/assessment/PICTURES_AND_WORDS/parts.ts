import { randomBelow, sample, shuffleArray } from '#task-framework/core/random';

export const IMAGES = [
  'turtle',
  'violin',
  'armchair',
  'hat',
  'bicycle',
  'scissors',
  'candle',
  'boat',
  'ladder',
  'mushroom',
  'tractor',
  'kite',
  'bell',
  'pencil',
  'basket',
  'cactus',
];

/** Always shown before they are heard. The other spoken words have no picture. */
const SHOWN_WORDS = ['turtle', 'violin', 'armchair'];
export const AUDIOS = [...SHOWN_WORDS, 'tomato', 'camel', 'window'];

/** Pictures in each part, and questions. */
export const PART_SIZE = 6;

export interface Part {
  images: readonly string[];
  /** What is asked for, in this order. */
  questions: readonly string[];
  /** The questions are spoken. */
  audio: boolean;
}

export function writtenPart(): Part {
  const images = sample(IMAGES, PART_SIZE);
  return { images, questions: getImageQuestions(images), audio: false };
}

export function spokenPart(): Part {
  return { images: getAudioList(), questions: sample(AUDIOS, PART_SIZE), audio: true };
}

/** At least one picture that was shown, and at least one that wasn't. */
function getImageQuestions(shown: readonly string[]): string[] {
  const count = 1 + randomBelow(PART_SIZE - 1);
  return shuffleArray([...sample(shown, count), ...sample(allBut(shown), PART_SIZE - count)]);
}

function getAudioList(): string[] {
  const others = sample(allBut(SHOWN_WORDS), PART_SIZE - SHOWN_WORDS.length);
  return shuffleArray([...SHOWN_WORDS, ...others]);
}

const allBut = (names: readonly string[]) => IMAGES.filter((name) => !names.includes(name));

import type { RandomSource } from '#task-framework/core/random';
import type { Mood } from '#task-framework/task-folder/sounds';
import type { StruckInstrument } from './instruments';

/** Bass and three voices. Held voices never rub and move by a third at most, so every order of chords flows. */
export const CHORDS = {
  D: ['D3', 'A3', 'D4', 'F#4'],
  Bm: ['B2', 'B3', 'D4', 'F#4'],
  G: ['G2', 'B3', 'D4', 'F#4'],
  Em: ['E3', 'B3', 'E4', 'A4'],
  A: ['A2', 'A3', 'E4', 'A4'],
  'F#m': ['F#2', 'A3', 'E4', 'A4'],
} as const;

export type Chord = keyof typeof CHORDS;

export interface MoodPlan {
  beatsPerMinute: number;
  /** Eighths in a bar: two of them make a beat. */
  steps: number;
  /** A letter is a phrase of four bars; a small one leaves the melody out. */
  form: string;
  lead: StruckInstrument;
  figure: StruckInstrument;
  padLevel: number;
  /** A bar with a sign for each eighth; "." is silent. */
  bass: string;
  taps?: string;
  /** One row of four chords is picked for each phrase. */
  chords: string[];
  /** A bar for each phrase: the voice of the chord, 1 to 3; 4 to 6 are an octave higher. */
  figures: [first: string, second: string];
  /** Motifs of two bars. */
  rhythms: string[];
}

export const MOODS: Record<Mood, MoodPlan> = {
  still: {
    beatsPerMinute: 60,
    steps: 8,
    form: 'ABa',
    lead: 'thumb',
    figure: 'string',
    padLevel: 1,
    bass: 'x.......',
    chords: ['D G Bm A', 'G D Em A', 'D Bm G A'],
    figures: ['1..2..3.', '2..3.4..'],
    rhythms: ['x...x...x.......', '..x.x.....x.....', 'x.....x.x...x...'],
  },
  stroll: {
    beatsPerMinute: 84,
    steps: 8,
    form: 'aABA',
    lead: 'thumb',
    figure: 'wood',
    padLevel: -6,
    bass: 'x....x..',
    chords: ['D Bm G A', 'G A Bm D', 'D Em G A'],
    figures: ['1.23.23.', '23.43.2.'],
    rhythms: ['x..xx...x.......', '..x.x.x.x...x...', 'x.x.x.....x.x...'],
  },
  play: {
    beatsPerMinute: 100,
    steps: 6,
    form: 'aABABA',
    lead: 'wood',
    figure: 'string',
    padLevel: -8,
    bass: 'x..x..',
    taps: '..x..x',
    chords: ['D G D A', 'Bm G D A', 'G D Em A'],
    figures: ['1.34.3', '2345.3'],
    rhythms: ['x.xx..x.....', 'x..x.xx..x..', 'xxxx..x..x..'],
  },
  drive: {
    beatsPerMinute: 112,
    steps: 8,
    form: 'aABABA',
    lead: 'wood',
    figure: 'mute',
    padLevel: -8,
    bass: 'x..x..x.',
    taps: '..x...x.',
    chords: ['Bm G D A', 'Bm D Em G', 'G A Bm D'],
    figures: ['13231323', '42342343'],
    rhythms: ['x.....x.x.......', 'x..x..x.x.......', '....x.x.x.....x.'],
  },
  wonder: {
    beatsPerMinute: 66,
    steps: 8,
    form: 'ABa',
    lead: 'string',
    figure: 'thumb',
    padLevel: 1,
    bass: 'x.......',
    chords: ['G F#m Em D', 'Em G F#m Bm', 'G D Em Bm'],
    figures: ['4..5.6..', '.5..6.4.'],
    rhythms: ['x.....x.x.......', '....x...x...x...', 'x...x.x.x.......'],
  },
};

/** The eighths at which something sounds, with their signs. */
export const beatsOf = (bar = '') =>
  Array.from(bar, (sign, step) => ({ sign, step })).filter(({ sign }) => sign !== '.');

/** Heights of a motif in steps of the scale. */
const SHAPES = [
  [0, 1, 2, 3, 2, 1],
  [0, 2, 1, 3, 2, 0],
  [3, 2, 1, 2, 1, 0],
  [1, 2, 1, 0, 1, 2],
  [0, 0, 2, 1, 0, 1],
];

const SCALE = ['D', 'E', 'F#', 'A', 'B'];

/** `step` counts from the start of the phrase, `height` in steps of the scale from D4. */
export interface MelodyNote {
  step: number;
  height: number;
}

export interface Phrase {
  chords: Chord[];
  /** A bar, as in `figures` of the mood. */
  figure: string;
  melody: MelodyNote[];
}

/** The motif sounds in two bars, begins again in the third a step higher, and comes to rest in the fourth. */
export function composePhrase(
  mood: MoodPlan,
  which: 'first' | 'second',
  random: RandomSource,
): Phrase {
  const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)];
  const chords = pick(mood.chords).split(' ') as Chord[];
  const rhythm = beatsOf(pick(mood.rhythms));
  const shape = pick(SHAPES);

  const home = which === 'first' ? 4 : 6;
  const motif = rhythm.map(({ step }, i) => ({ step, height: home + shape[i] }));
  const answer = motif
    .filter(({ step }) => step < mood.steps)
    .map(({ step, height }) => ({ step: step + 2 * mood.steps, height: height + 1 }));
  return {
    chords,
    figure: mood.figures[which === 'first' ? 0 : 1],
    melody: [...motif, ...answer, { step: 3 * mood.steps, height: home }],
  };
}

/** The note at this height; on a strong step the nearest one that belongs to the chord. */
export function noteAt(height: number, chord: Chord, isStrong: boolean): string {
  const letter = (at: number) => SCALE[at % SCALE.length];
  const belongs = (at: number) => CHORDS[chord].some((note) => note.slice(0, -1) === letter(at));
  const nearest = [0, -1, 1, -2].find((move) => belongs(height + move)) ?? 0;
  const at = isStrong ? height + nearest : height;
  return letter(at) + (4 + Math.floor(at / SCALE.length));
}

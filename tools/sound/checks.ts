import { integratedLoudness, lossOnPhone, loudestMoment, truePeak } from './loudness';
import { type Sound, SAMPLE_RATE, toLevel } from './signal';
import { centroid, loudestSpectrum, roughness } from './spectrum';

const AUDIBLE = 0.001;

export type Measures = ReturnType<typeof measure>;

export function measure(channels: readonly Sound[]) {
  const mono = channels[0].map((sample, i) => (sample + channels[channels.length - 1][i]) / 2);
  const spectrum = loudestSpectrum(mono);
  const loudest = loudestMoment(channels);
  const integrated = integratedLoudness(channels);
  return {
    /** True peak in dB. */
    peak: toLevel(Math.max(...channels.map(truePeak))),
    loudest,
    integrated,
    /** How far the loudest moment stands out. */
    swing: loudest - integrated,
    offset: toLevel(Math.abs(mono.reduce((sum, sample) => sum + sample, 0) / mono.length)),
    start: toLevel(Math.abs(mono[0])),
    end: toLevel(Math.abs(mono[mono.length - 1])),
    /** Silence before the sound. */
    lateMs: (1000 * mono.findIndex((sample) => Math.abs(sample) > AUDIBLE)) / SAMPLE_RATE,
    /** The longest silence. */
    gapMs: (1000 * longestSilence(mono)) / SAMPLE_RATE,
    centroid: centroid(spectrum),
    phone: lossOnPhone(channels),
    rough: roughness(spectrum),
    joint: Math.max(...channels.map(jointStep)),
  };
}

type Limits = { [Key in keyof Measures]?: readonly [least: number, most: number] };

const SILENT = [-200, -60] as const;
const EFFECT: Limits = {
  peak: [-24, -6],
  start: SILENT,
  end: SILENT,
  lateMs: [0, 10],
  phone: [-7, 0],
};
const LOOP: Limits = { offset: SILENT, gapMs: [0, 60], phone: [-6, 0] };

/** An effect is a tone when each of its notes has a clear pitch, else a noise. */
export type SoundKind = 'tone' | 'noise' | 'speech' | 'music' | 'gameLoop' | 'soundscape';

const LIMITS: Record<SoundKind, Limits> = {
  tone: { ...EFFECT, loudest: [-27, -16], centroid: [250, 1500], rough: [0, 0.05] },
  noise: { ...EFFECT, loudest: [-29, -19], centroid: [180, 1500] },
  speech: { ...EFFECT, peak: [-24, -2] },
  music: {
    ...LOOP,
    peak: [-24, -10],
    integrated: [-29.5, -28.5],
    swing: [2, 8],
    centroid: [180, 900],
    rough: [0, 0.04],
    joint: [-200, 0],
  },
  gameLoop: {
    ...LOOP,
    peak: [-26, -8],
    integrated: [-26.5, -25.5],
    swing: [0, 8],
    centroid: [150, 3500],
    joint: [-200, 6],
  },
  soundscape: {
    ...LOOP,
    peak: [-20, -2],
    integrated: [-20.5, -19.5],
    swing: [0, 8],
    centroid: [150, 3500],
    joint: [-200, 6],
  },
};

/** What to do about a value outside its limits. */
const ADVICE: Record<keyof Measures, string> = {
  peak: 'spread the notes in time',
  loudest: 'see the loudness of effects with a like meaning',
  integrated: 'the loudness was set for another kind of sound',
  swing: 'something stands out, or nothing moves: change that layer',
  offset: 'the wave has left its middle',
  start: 'it clicks: a longer attack',
  end: 'it clicks: a longer fade or a greater length',
  lateMs: 'it feels late: let it begin at once',
  gapMs: 'there is a hole: let the notes overlap',
  centroid: 'dull or sharp: change the octave or the instrument',
  phone: 'lost on a phone: add an octave or a tap',
  rough: 'notes rub: spread them',
  joint: 'the loop ticks at its joint',
};

/** What lies outside the limits of its kind, in words. */
export function faultsOf(kind: SoundKind, measures: Measures): string[] {
  const faults: string[] = [];
  for (const key of Object.keys(LIMITS[kind]) as (keyof Measures)[]) {
    const [least, most] = LIMITS[kind][key]!;
    const value = measures[key];
    // A value that is no number must fail too.
    if (value >= least && value <= most) continue;
    faults.push(`${key} is ${value.toFixed(2)}, must be ${least} to ${most} (${ADVICE[key]})`);
  }
  return faults;
}

function longestSilence(sound: Sound): number {
  let longest = 0;
  let silent = 0;
  for (const sample of sound) {
    silent = Math.abs(sample) < AUDIBLE ? silent + 1 : 0;
    longest = Math.max(longest, silent);
  }
  return longest;
}

/** How much the bend of the wave at the joint exceeds the usual bends around it, in dB. */
function jointStep(loop: Sound): number {
  const length = loop.length;
  const at = (i: number) => loop[(i + length) % length];
  const bend = (i: number) => Math.abs(at(i + 1) - 2 * at(i) + at(i - 1));
  const around = Array.from({ length: 4000 }, (_, i) => bend(i - 2000)).sort((a, b) => a - b);
  return toLevel(Math.max(bend(-1), bend(0)) / (around[3960] + 1e-6));
}

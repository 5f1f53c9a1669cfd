import type { RandomSource } from '#task-framework/core/random';
import { type Sound, addTone, bandPass, silence, soften, sweep, toAmplitude } from './signal';

interface Partial {
  /** Times the note's own frequency. */
  ratio: number;
  level: number;
  /** Part of the ring, since high partials fade first. */
  share: number;
}

interface Struck {
  /** Seconds until A4 has faded by 60 dB. */
  ring: number;
  attack: number;
  partials: Partial[];
  /** Level of the stroke's own noise. */
  knock?: number;
}

const partials = (...rows: [ratio: number, level: number, share: number][]): Partial[] =>
  rows.map(([ratio, level, share]) => ({ ratio, level, share }));

/** Everything that is struck or plucked is a sum of fading sine waves. */
const STRUCK = {
  wood: {
    ring: 0.9,
    attack: 0.002,
    partials: partials([1, 0, 1], [3.93, -17, 0.3], [9.4, -30, 0.1]),
    knock: -24,
  },
  mute: {
    ring: 0.35,
    attack: 0.005,
    partials: partials([1, 0, 1], [2, -12, 0.7], [3.93, -24, 0.3]),
    knock: -28,
  },
  thumb: {
    ring: 1.7,
    attack: 0.003,
    partials: partials([1, 0, 1], [2, -22, 0.6], [3, -34, 0.4], [6.27, -27, 0.06]),
    knock: -34,
  },
  string: {
    ring: 1.5,
    attack: 0.004,
    partials: partials([1, 0, 1], [2, -7, 0.75], [3, -15, 0.55], [4, -24, 0.42], [5, -27, 0.34]),
  },
  // The upper partials carry the bass on a phone's speaker.
  bass: {
    ring: 0.9,
    attack: 0.015,
    partials: partials([1, 0, 1], [2, -2, 0.9], [3, -9, 0.7], [4, -18, 0.5]),
  },
  tap: {
    ring: 0.09,
    attack: 0.001,
    partials: partials([1, 0, 1], [1.72, -6, 0.7], [2.9, -14, 0.4]),
  },
} satisfies Record<string, Struck>;

export type StruckInstrument = keyof typeof STRUCK;
export const isStruck = (name: string): name is StruckInstrument => Object.hasOwn(STRUCK, name);

const KNOCK = [
  { frequency: 390, level: 0 },
  { frequency: 760, level: -3 },
  { frequency: 1180, level: -9 },
];
const KNOCK_RING = 0.05;
const HIGHEST_PARTIAL = 12000;

export function strike(instrument: StruckInstrument, frequency: number, strength = 1): Sound {
  const { ring, attack, partials, knock }: Struck = STRUCK[instrument];
  const fade = ring * Math.sqrt(440 / frequency);
  const sound = silence(1.1 * fade + 0.03);
  const add = (pitch: number, level: number, seconds: number) =>
    addTone(sound, {
      frequency: pitch,
      amplitude: strength * toAmplitude(level),
      ring: seconds,
    });

  for (const { ratio, level, share } of partials) {
    // A soft stroke wakes fewer high partials.
    const softness = ratio === 1 ? 0 : 12 * (1 - strength);
    if (ratio * frequency < HIGHEST_PARTIAL) add(ratio * frequency, level - softness, share * fade);
  }
  if (knock !== undefined) {
    for (const part of KNOCK) add(part.frequency, knock + part.level, KNOCK_RING);
  }
  return soften(sound, attack, 0.03);
}

const FELT_HARMONICS = [1, 0.3, 0.16, 0.07, 0.04];

/**
 * A pad of felt that comes and goes slowly.
 * Its wave follows the clock (`at` is when it begins), so a note held over to the next chord goes on unbroken.
 */
export function felt(frequency: number, seconds: number, at: number, attack = 0.4 * seconds) {
  const sound = silence(seconds);
  FELT_HARMONICS.forEach((amplitude, i) => {
    const pitch = (i + 1) * frequency;
    addTone(sound, { frequency: pitch, amplitude, phase: 2 * Math.PI * ((pitch * at) % 1) });
  });
  return soften(sound, attack, 0.5 * seconds);
}

/** A drop that falls into water: its tone rises as the bubble closes. */
export function bubble(frequency: number, fade = 0.03, rise = 0.5): Sound {
  const drop = sweep(
    7 * fade,
    (time) => frequency * (1 + rise * (1 - Math.exp(-time / fade))),
    (time) => Math.exp(-time / fade),
  );
  return soften(drop, 0.003, fade);
}

/** A soft blow without a clear pitch. */
export function thump(frequency: number): Sound {
  const blow = sweep(
    0.35,
    (time) => frequency * (1 + 1.2 * Math.exp(-time / 0.025)),
    (time) => Math.exp(-time / 0.06),
    0.3,
  );
  return soften(blow, 0.003, 0.05);
}

/** Noise in a soft band that glides from one frequency to another. */
export function breath(from: number, to: number, seconds: number, random: RandomSource): Sound {
  const band = bandPass(1.4);
  const sound = silence(seconds);
  for (let i = 0; i < sound.length; i++) {
    const share = i / sound.length;
    const swell = Math.sin(Math.PI * share ** 0.7) ** 2;
    sound[i] = swell * band(2 * random() - 1, from * (to / from) ** share);
  }
  return sound;
}

/** A whistled note that glides, as birds and owls sing. */
export function whistle(from: number, to: number, seconds: number): Sound {
  return sweep(
    seconds,
    (time) => from * (to / from) ** (time / seconds),
    (time) => Math.max(0, Math.sin((Math.PI * time) / seconds)) ** 0.8,
    0.06,
  );
}

/** The smallest event: a drop on a leaf, a crack in the fire. */
export function crackle(frequency: number, fade: number): Sound {
  const sound = silence(1.2 * fade + 0.005);
  addTone(sound, { frequency, amplitude: 1, ring: fade });
  return soften(sound, 0.0007, 0.005);
}

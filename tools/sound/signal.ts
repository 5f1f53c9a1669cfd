/** A sound is a list of samples at 48 kHz. Levels are in dB, times in seconds unless their name says otherwise. */
export type Sound = Float32Array<ArrayBuffer>;
/** Takes a sample and its number, gives the filtered sample. */
export type Filter = (sample: number, index: number) => number;

export const SAMPLE_RATE = 48000;
const TURN = 2 * Math.PI;

export const samplesIn = (seconds: number) => Math.round(seconds * SAMPLE_RATE);
export const silence = (seconds: number): Sound => new Float32Array(samplesIn(seconds));
export const toAmplitude = (level: number) => 10 ** (level / 20);
export const toLevel = (amplitude: number) => 20 * Math.log10(Math.max(amplitude, 1e-9));

const SEMITONES: Record<string, number> = { C: -9, D: -7, E: -5, F: -4, G: -2, A: 0, B: 2 };

/** Hz of a note such as "F#4", equal temperament. */
export function frequencyOf(note: string): number {
  const [, name, sharp, octave] = /^([A-G])(#?)(\d)$/.exec(note) ?? [];
  if (!name) throw new Error(`"${note}" is no note: expected a letter, perhaps "#", and an octave`);
  return 440 * 2 ** ((SEMITONES[name] + (sharp ? 1 : 0)) / 12 + Number(octave) - 4);
}

export interface Tone {
  frequency: number;
  amplitude: number;
  /** Seconds until it has faded by 60 dB; without it the tone stays as it is. */
  ring?: number;
  /** Where in its turn the wave begins, in radians. */
  phase?: number;
}

/** Adds a sine wave, made by a recurrence: millions of them are needed. */
export function addTone(sound: Sound, { frequency, amplitude, ring = Infinity, phase = 0 }: Tone) {
  const step = (TURN * frequency) / SAMPLE_RATE;
  const loss = 0.001 ** (1 / (ring * SAMPLE_RATE));
  const turn = 2 * loss * Math.cos(step);
  const damp = loss * loss;
  let last = (amplitude * Math.sin(phase - step)) / loss;
  let now = amplitude * Math.sin(phase);
  for (let i = 0; i < sound.length; i++) {
    sound[i] += now;
    const next = turn * now - damp * last;
    last = now;
    now = next;
  }
}

/** A wave whose pitch and strength move: both functions get the seconds since its start. */
export function sweep(
  seconds: number,
  frequency: (time: number) => number,
  strength: (time: number) => number,
  overtone = 0,
): Sound {
  const sound = silence(seconds);
  let phase = 0;
  for (let i = 0; i < sound.length; i++) {
    const time = i / SAMPLE_RATE;
    phase += (TURN * frequency(time)) / SAMPLE_RATE;
    sound[i] = strength(time) * (Math.sin(phase) + overtone * Math.sin(2 * phase));
  }
  return sound;
}

const REACH = 16;

/** The wave between sample `i` and the next one, `part` of the way. */
export function waveBetween(sound: Sound, i: number, part: number): number {
  if (part === 0) return sound[i];
  let value = 0;
  for (let k = Math.max(1 - REACH, -i); k <= REACH && i + k < sound.length; k++) {
    const angle = Math.PI * (part - k);
    const window = Math.cos(angle / (2 * REACH + 1)) ** 2;
    value += (sound[i + k] * window * Math.sin(angle)) / angle;
  }
  return value;
}

/** A sound of another sample rate at ours. */
export function resampled(sound: Sound, rate: number): Sound {
  const step = rate / SAMPLE_RATE;
  return silence(sound.length / rate).map((_, i) => {
    const at = Math.floor(i * step);
    return waveBetween(sound, at, i * step - at);
  });
}

/** Lets the sound begin and end softly, along half a cosine. Changes the sound itself. */
export function soften(sound: Sound, attack: number, release: number): Sound {
  const ramp = (seconds: number, put: (i: number, share: number) => void) => {
    const length = Math.min(sound.length, Math.ceil(seconds * SAMPLE_RATE));
    for (let i = 0; i < length; i++) {
      put(i, 0.5 - 0.5 * Math.cos((Math.PI * i) / (seconds * SAMPLE_RATE)));
    }
  };
  ramp(attack, (i, share) => (sound[i] *= share));
  ramp(release, (i, share) => (sound[sound.length - 1 - i] *= share));
  return sound;
}

/** 6 dB less for each octave above the frequency. */
export function lowPass(frequency: number, rate = SAMPLE_RATE): Filter {
  const share = 1 - Math.exp((-TURN * frequency) / rate);
  let level = 0;
  return (sample) => (level += share * (sample - level));
}

/** Lets a band pass whose middle may move with every sample. */
export function bandPass(sharpness: number): (sample: number, frequency: number) => number {
  const damping = 1 / sharpness;
  let low = 0;
  let band = 0;
  return (sample, frequency) => {
    const g = Math.tan((Math.PI * Math.min(frequency, 16000)) / SAMPLE_RATE);
    const high = (sample - (damping + g) * band - low) / (1 + g * (g + damping));
    const middle = g * high + band;
    band = middle + g * high;
    low += 2 * g * middle;
    return damping * middle;
  };
}

/** Filters a whole sound. On a loop the filter has heard the last quarter second before it begins. */
export function filtered(sound: Sound, filter: Filter, isLoop = false): Sound {
  if (isLoop) {
    for (let i = sound.length - SAMPLE_RATE / 4; i < sound.length; i++) filter(sound[i], i);
  }
  return sound.map(filter);
}

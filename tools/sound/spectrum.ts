import { ComplexSignal, transform } from './fourier';
import { type Sound, SAMPLE_RATE } from './signal';

const SIZE = 16384;
const HZ = SAMPLE_RATE / SIZE;

/** Strengths of all frequencies in the loudest third of a second, in steps of 2.93 Hz. */
export function loudestSpectrum(sound: Sound): Float64Array {
  let loudest = 0;
  let mostPower = -1;
  for (let from = 0; from === 0 || from + SIZE <= sound.length; from += SIZE / 2) {
    let power = 0;
    for (const sample of sound.subarray(from, from + SIZE)) power += sample ** 2;
    if (power > mostPower) {
      mostPower = power;
      loudest = from;
    }
  }
  const signal = new ComplexSignal(SIZE);
  sound.subarray(loudest, loudest + SIZE).forEach((sample, i) => {
    signal.re[i] = sample * Math.sin((Math.PI * i) / SIZE) ** 2;
  });
  transform(signal);
  return signal.re.slice(0, SIZE / 2).map((re, i) => Math.hypot(re, signal.im[i]));
}

/** The middle of the spectrum in Hz: low is dull, high is sharp. */
export function centroid(spectrum: Float64Array): number {
  let power = 0;
  let weighted = 0;
  spectrum.forEach((strength, i) => {
    power += strength ** 2;
    weighted += i * strength ** 2;
  });
  return (HZ * weighted) / power;
}

/** Beating of neighbouring partials after Sethares: 0 for a pure tone, about 0.06 for a semitone. */
export function roughness(spectrum: Float64Array): number {
  const peaks = Array.from(spectrum, (strength, i) => ({ strength, frequency: HZ * i }))
    .filter(({ strength }, i) => i > 2 && strength > spectrum[i - 1] && strength >= spectrum[i + 1])
    .sort((a, b) => b.strength - a.strength)
    .slice(0, 24);

  let rough = 0;
  let power = 0;
  for (const low of peaks) {
    power += low.strength ** 2;
    const width = 0.24 / (0.0207 * low.frequency + 18.96);
    for (const high of peaks) {
      const gap = width * (high.frequency - low.frequency);
      if (gap <= 0) continue;
      const beating = Math.exp(-3.51 * gap) - Math.exp(-5.75 * gap);
      rough += beating * Math.min(low.strength, high.strength) ** 2;
    }
  }
  return rough / power;
}

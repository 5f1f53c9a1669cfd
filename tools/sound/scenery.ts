import type { RandomSource } from '#task-framework/core/random';
import { Sheet } from './sheet';
import { type Sound, SAMPLE_RATE, filtered, lowPass, samplesIn, toAmplitude } from './signal';

const TURN = 2 * Math.PI;

/** Strength at a sample. */
export type Movement = (index: number) => number;

/** A looped sheet with what landscapes are made of: bands of noise, slow movements, many small events. */
export class Scenery extends Sheet {
  constructor(
    seconds: number,
    readonly random: RandomSource,
  ) {
    super(seconds, true);
  }

  between(least: number, most: number) {
    return least + (most - least) * this.random();
  }

  /** A band of noise with gentle slopes. Each ear hears other grains, and moves by a movement of its own. */
  addNoise(level: number, low: number, high: number, newMovement: () => Movement = () => () => 1) {
    for (const ear of this.ears) {
      const top = lowPass(high);
      const secondTop = lowPass(high);
      const bottom = lowPass(low);
      const strength = newMovement();
      const grains = ear.map(() => 2 * this.random() - 1);
      const band = (sample: number, i: number) => {
        const soft = secondTop(top(sample, i), i);
        return strength(i) * (soft - bottom(soft, i));
      };
      const noise = filtered(grains, band, true);
      const amplitude = toAmplitude(level);
      for (let i = 0; i < ear.length; i++) ear[i] += amplitude * noise[i];
    }
  }

  /** A slow movement between 0 and 1. It closes over the loop, being waves with whole numbers of turns. */
  drift(period: number): Movement {
    const turns = this.seconds / period;
    const waves = [0.6, 1, 1.7, 2.6].map((share) => ({
      step: (TURN * Math.max(1, Math.round(share * turns))) / this.length,
      phase: TURN * this.random(),
    }));
    return (i) => {
      let sum = 0;
      for (const { step, phase } of waves) sum += Math.sin(phase + step * i);
      return 0.5 + sum / 8;
    };
  }

  /** Quick, uneven strength around 1, for leaves and foam. */
  flicker(frequency: number): () => number {
    const smooth = lowPass(frequency);
    const usual = 0.8 * Math.sqrt((TURN * frequency) / SAMPLE_RATE / 6);
    return () => Math.abs(smooth(2 * this.random() - 1, 0)) / usual;
  }

  /** The strength of something that comes at these times, rises and dies away. */
  swells(times: readonly number[], rise: number, fall: number): Sound {
    const strength: Sound = new Float32Array(this.length);
    const length = (rise + 5 * fall) * SAMPLE_RATE;
    for (const time of times) {
      const start = samplesIn(time);
      for (let i = 0; i < length; i++) {
        const t = i / SAMPLE_RATE;
        const swell =
          t < rise ? Math.sin((TURN / 4) * (t / rise)) ** 3 : Math.exp((rise - t) / fall);
        strength[(start + i) % this.length] += swell;
      }
    }
    return strength;
  }

  /** Many small sounds at random times: few near and loud, most far and soft. */
  scatter(perSecond: number, level: number, newSound: () => Sound, room = -10) {
    for (let k = 0; k < perSecond * this.seconds; k++) {
      const far = 1 - this.random() ** 2;
      const at = this.random() * this.seconds;
      const sound = newSound();
      this.add(at, sound, { level: level - 24 * far, pan: this.between(-0.8, 0.8), room });
    }
  }

  /** Times spread over the loop, one in each equal part of it, as far into the part as `shift` says. */
  spread(count: number, shift: () => number): number[] {
    return Array.from({ length: count }, (_, k) => ((k + shift()) / count) * this.seconds);
  }
}

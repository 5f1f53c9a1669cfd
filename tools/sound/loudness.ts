import { type Filter, type Sound, SAMPLE_RATE, waveBetween } from './signal';

/** A filter of second order with the usual five coefficients. */
function biquad(b0: number, b1: number, b2: number, a1: number, a2: number): Filter {
  let first = 0;
  let second = 0;
  return (x) => {
    const y = b0 * x + first;
    first = b1 * x - a1 * y + second;
    second = b2 * x - a2 * y;
    return y;
  };
}

/** Power over time as the ear weighs it (ITU-R BS.1770). A single channel counts for two speakers. */
function weightedPower(channels: readonly Sound[]): Float64Array {
  const power = new Float64Array(channels[0].length);
  const speakers = 2 / channels.length;
  for (const channel of channels) {
    const head = biquad(
      1.53512485958697,
      -2.69169618940638,
      1.19839281085285,
      -1.69065929318241,
      0.73248077421585,
    );
    const highPass = biquad(1, -2, 1, -1.99004745483398, 0.99007225036621);
    for (let i = 0; i < channel.length; i++) {
      power[i] += speakers * highPass(head(channel[i], i), i) ** 2;
    }
  }
  return power;
}

const toLufs = (power: number) => -0.691 + 10 * Math.log10(power + 1e-12);
const mean = (list: readonly number[]) =>
  list.reduce((sum, x) => sum + x, 0) / Math.max(list.length, 1);

/** Mean power of blocks that overlap by three quarters. A short sound is followed by silence. */
function blocksOf(power: Float64Array, seconds: number): number[] {
  const size = Math.round(seconds * SAMPLE_RATE);
  const blocks: number[] = [];
  for (let from = 0; from === 0 || from + size <= power.length; from += size / 4) {
    let sum = 0;
    for (const x of power.subarray(from, from + size)) sum += x;
    blocks.push(sum / size);
  }
  return blocks;
}

/** LUFS of the loudest 200 ms: the measure of short sounds. */
export const loudestMoment = (channels: readonly Sound[]) =>
  toLufs(Math.max(...blocksOf(weightedPower(channels), 0.2)));

/** LUFS of the whole, without its pauses: the measure of loops. */
export function integratedLoudness(channels: readonly Sound[]): number {
  const heard = blocksOf(weightedPower(channels), 0.4).filter((power) => toLufs(power) > -70);
  const gate = toLufs(mean(heard)) - 10;
  return toLufs(mean(heard.filter((power) => toLufs(power) > gate)));
}

/** How much softer the loudest moment is on a phone, whose speaker gives little below 400 Hz. */
export function lossOnPhone(channels: readonly Sound[]): number {
  const onPhone = channels.map((channel) =>
    channel.map(biquad(0.96365276, -1.92730553, 0.96365276, -1.92598397, 0.92862709)),
  );
  return loudestMoment(onPhone) - loudestMoment(channels);
}

/** The highest point of the wave, which may lie between two samples. */
export function truePeak(channel: Sound): number {
  let top = 0;
  for (const sample of channel) top = Math.max(top, Math.abs(sample));
  let peak = top;
  for (let i = 0; i < channel.length; i++) {
    if (Math.abs(channel[i]) < 0.7 * top) continue;
    for (const part of [0.25, 0.5, 0.75]) {
      peak = Math.max(peak, Math.abs(waveBetween(channel, i, part)));
    }
  }
  return peak;
}

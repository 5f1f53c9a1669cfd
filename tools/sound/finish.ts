import { type Sound, filtered, lowPass, samplesIn, toAmplitude } from './signal';

export type Meter = (channels: readonly Sound[]) => number;

/** Takes away what lies below 30 Hz and sets the loudness that the meter is to show. */
export function finish(
  channels: readonly Sound[],
  loudness: number,
  meter: Meter,
  isLoop = false,
): Sound[] {
  const clean = channels.map((channel) => {
    const rumble = lowPass(30);
    return filtered(channel, (sample, i) => sample - rumble(sample, i), isLoop);
  });
  return amplified(clean, loudness - meter(clean));
}

export function amplified(channels: readonly Sound[], level: number): Sound[] {
  const factor = toAmplitude(level);
  return channels.map((channel) => channel.map((sample) => factor * sample));
}

/** Turns a loop so that it begins in the quietest stretch of `size` seconds within its last `within` seconds. */
export function startedWhereQuiet(
  channels: readonly Sound[],
  size: number,
  within: number,
): Sound[] {
  const length = channels[0].length;
  const half = samplesIn(size / 2);
  let quietest = 0;
  let leastPower = Infinity;
  for (
    let middle = length - samplesIn(within) + half;
    middle < length - half;
    middle += Math.ceil(half / 4)
  ) {
    let power = 0;
    for (const channel of channels) {
      for (let i = middle - half; i < middle + half; i++) power += channel[i] ** 2;
    }
    if (power < leastPower) {
      leastPower = power;
      quietest = middle;
    }
  }
  return channels.map((channel) => {
    const turned: Sound = new Float32Array(length);
    turned.set(channel.subarray(quietest));
    turned.set(channel.subarray(0, quietest), length - quietest);
    return turned;
  });
}

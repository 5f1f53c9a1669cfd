import { seededSource } from '#task-framework/core/random';
import { convolve } from './fourier';
import {
  type Sound,
  SAMPLE_RATE,
  filtered,
  lowPass,
  samplesIn,
  silence,
  toAmplitude,
} from './signal';

export interface Placement {
  level?: number;
  /** From -1, left, to 1, right. */
  pan?: number;
  /** Level of what goes into the room, below the sound itself. */
  room?: number;
}

const LOOP_STEP = 0.12;

/** Loops last a multiple of 0.12 s: whole MP3 frames, and whole samples at 44.1 kHz too. */
export const loopSeconds = (seconds: number) => LOOP_STEP * Math.round(seconds / LOOP_STEP);

/** The sheet on which sounds are laid, for two ears. On a loop, what rings past the end sounds on at the start. */
export class Sheet {
  readonly left: Sound;
  readonly right: Sound;
  readonly seconds: number;
  private readonly toRoom: Sound;

  constructor(
    seconds: number,
    readonly isLoop = false,
  ) {
    this.seconds = isLoop ? loopSeconds(seconds) : seconds;
    this.left = silence(this.seconds);
    this.right = silence(this.seconds);
    this.toRoom = silence(this.seconds);
  }

  get length() {
    return this.left.length;
  }

  get ears(): [Sound, Sound] {
    return [this.left, this.right];
  }

  add(at: number, sound: Sound, { level = 0, pan = 0, room = -8 }: Placement = {}) {
    const angle = (Math.PI / 4) * (1 + pan);
    const left = toAmplitude(level) * Math.cos(angle);
    const right = toAmplitude(level) * Math.sin(angle);
    const send = toAmplitude(level + room);
    const start = samplesIn(at);
    for (let i = 0; i < sound.length; i++) {
      let to = start + i;
      if (to < 0 || to >= this.length) {
        if (!this.isLoop) continue;
        to = (to + this.length) % this.length;
      }
      this.left[to] += left * sound[i];
      this.right[to] += right * sound[i];
      this.toRoom[to] += send * sound[i];
    }
  }

  /** Lets everything that was laid so far sound in a room that is silent after so many seconds. */
  addRoom(seconds: number) {
    const dull = filtered(this.toRoom, lowPass(4200), this.isLoop);
    const source = dull.filter((_, i) => i % ROOM_STEP === 0);
    const echoes = convolve(source, [roomFor(0, seconds), roomFor(1, seconds)], this.isLoop);
    this.ears.forEach((ear, side) => {
      const between = interpolated(echoes[side], this.length);
      const soft = filtered(between, lowPass(5000), this.isLoop);
      for (let i = 0; i < ear.length; i++) ear[i] += soft[i];
    });
  }
}

/** The room is dark, so every third sample is enough for it. */
const ROOM_STEP = 3;
const ROOM_RATE = SAMPLE_RATE / ROOM_STEP;
const ROOM_PARTS = 5;

/** Hundreds of single echoes that grow thinner, weaker and darker. Each ear has its own. */
function roomFor(ear: number, seconds: number): Sound {
  const random = seededSource(11 + ear);
  const whole: Sound = new Float32Array(Math.ceil((seconds + 0.05) * ROOM_RATE));
  for (let part = 0; part < ROOM_PARTS; part++) {
    let echoes: Sound = new Float32Array(whole.length);
    const count = Math.round((900 * 0.8 ** part * seconds) / ROOM_PARTS);
    for (let echo = 0; echo < count; echo++) {
      const time = 0.012 + (seconds * (part + (echo + random()) / count)) / ROOM_PARTS;
      const sign = random() < 0.5 ? -1 : 1;
      const amplitude = 0.1 * 0.8 ** (-part / 2) * 0.001 ** (time / seconds);
      echoes[Math.round(time * ROOM_RATE)] += sign * amplitude;
    }
    for (let k = 0; k < part; k++) echoes = echoes.map(lowPass(3000 * 0.7 ** k, ROOM_RATE));
    echoes.forEach((x, i) => (whole[i] += x));
  }
  return whole;
}

/** Back to full rate, with straight lines between the samples. */
function interpolated(sparse: Float32Array, length: number): Sound {
  const full: Sound = new Float32Array(length);
  for (let i = 0; i < length; i++) {
    const at = Math.floor(i / ROOM_STEP);
    const next = sparse[(at + 1) % sparse.length];
    full[i] = sparse[at] + ((next - sparse[at]) * (i % ROOM_STEP)) / ROOM_STEP;
  }
  return full;
}

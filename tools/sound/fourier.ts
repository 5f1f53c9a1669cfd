/** A signal in two parts: real and imaginary. */
export class ComplexSignal {
  readonly re: Float64Array;
  readonly im: Float64Array;

  constructor(readonly size: number) {
    this.re = new Float64Array(size);
    this.im = new Float64Array(size);
  }
}

/** Turns a signal into its spectrum in place; its size is a power of two. */
export function transform({ re, im, size }: ComplexSignal) {
  const swap = (list: Float64Array, i: number, j: number) => {
    const kept = list[i];
    list[i] = list[j];
    list[j] = kept;
  };
  for (let i = 1, mirrored = 0; i < size; i++) {
    let bit = size >> 1;
    for (; mirrored & bit; bit >>= 1) mirrored ^= bit;
    mirrored |= bit;
    if (i < mirrored) {
      swap(re, i, mirrored);
      swap(im, i, mirrored);
    }
  }
  for (let half = 1; half < size; half *= 2) {
    for (let k = 0; k < half; k++) {
      const angle = (-Math.PI * k) / half;
      const cos = Math.cos(angle);
      const sin = Math.sin(angle);
      for (let i = k; i < size; i += 2 * half) {
        const j = i + half;
        const x = cos * re[j] - sin * im[j];
        const y = cos * im[j] + sin * re[j];
        re[j] = re[i] - x;
        im[j] = im[i] - y;
        re[i] += x;
        im[i] += y;
      }
    }
  }
}

/** The way back: a spectrum becomes its signal. */
function transformBack({ re, im, size }: ComplexSignal) {
  transform({ re: im, im: re, size });
  for (let i = 0; i < size; i++) {
    re[i] /= size;
    im[i] /= size;
  }
}

/**
 * Runs a signal through two responses at once, one for each ear: they are the real and the imaginary part.
 * On a loop, what rings past the end sounds on at the start.
 */
export function convolve(
  source: Float32Array,
  responses: readonly [Float32Array, Float32Array],
  isLoop: boolean,
): [Float32Array, Float32Array] {
  const length = source.length;
  const tail = responses[0].length;
  const size = 2 ** Math.ceil(Math.log2(2 * tail));
  const stride = size - tail + 1;

  const room = new ComplexSignal(size);
  room.re.set(responses[0]);
  room.im.set(responses[1]);
  transform(room);

  const ears: [Float32Array, Float32Array] = [new Float32Array(length), new Float32Array(length)];
  for (let from = 0; from < length; from += stride) {
    const block = new ComplexSignal(size);
    block.re.set(source.subarray(from, Math.min(from + stride, length)));
    transform(block);
    for (let i = 0; i < size; i++) {
      const re = block.re[i] * room.re[i] - block.im[i] * room.im[i];
      block.im[i] = block.re[i] * room.im[i] + block.im[i] * room.re[i];
      block.re[i] = re;
    }
    transformBack(block);
    const end = isLoop ? size : Math.min(size, length - from);
    for (let i = 0; i < end; i++) {
      const to = (from + i) % length;
      ears[0][to] += block.re[i];
      ears[1][to] += block.im[i];
    }
  }
  return ears;
}

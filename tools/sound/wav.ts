/*
 * Converts sound between samples from -1 to 1 and the bytes of a 16-bit WAV file. Both directions
 * count on a header of exactly 44 bytes. The encoder interleaves its channels and takes their
 * length from the first; the decoder reads one channel and brings it from the file's own rate to
 * the program's.
 */
import { type Sound, SAMPLE_RATE, resampled } from './signal';

const HEADER_BYTES = 44;
const SAMPLE_BYTES = 2;

/** A plain WAV file with 16 bits a sample. */
export function encodeWav(channels: readonly Sound[]): Buffer {
  const frameBytes = SAMPLE_BYTES * channels.length;
  const dataBytes = frameBytes * channels[0].length;
  const file = Buffer.alloc(HEADER_BYTES + dataBytes);
  file.write('RIFF', 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(channels.length, 22);
  file.writeUInt32LE(SAMPLE_RATE, 24);
  file.writeUInt32LE(SAMPLE_RATE * frameBytes, 28);
  file.writeUInt16LE(frameBytes, 32);
  file.writeUInt16LE(8 * SAMPLE_BYTES, 34);
  file.write('data', 36);
  file.writeUInt32LE(dataBytes, 40);
  channels.forEach((channel, side) =>
    channel.forEach((sample, i) => {
      // Clamping comes first because writeInt16LE throws beyond 16 bits: 1.5 is written as 32767,
      // and -1 as -32767.
      const value = Math.round(0x7fff * Math.max(-1, Math.min(1, sample)));
      file.writeInt16LE(value, HEADER_BYTES + i * frameBytes + side * SAMPLE_BYTES);
    }),
  );
  return file;
}

/** Reads a plain WAV file with one channel and 16 bits a sample. */
export function decodeWav(file: Buffer): Sound {
  // Rounding down drops an odd last byte.
  const length = Math.floor((file.length - HEADER_BYTES) / SAMPLE_BYTES);
  const samples: Sound = new Float32Array(length);
  for (let i = 0; i < length; i++) {
    samples[i] = file.readInt16LE(HEADER_BYTES + i * SAMPLE_BYTES) / 0x7fff;
  }
  return resampled(samples, file.readUInt32LE(24));
}

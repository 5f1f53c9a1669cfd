import { createMp3Encoder } from 'wasm-media-encoders';
import { type Sound, SAMPLE_RATE } from './signal';

const FRAME = 1152;
/** Whole frames that lead into a sound and out of it. */
const LEAD_IN = 2 * FRAME;
const LEAD_OUT = FRAME;
const ENCODER_DELAY = 576;

const KBPS = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
const BYTES_PER_KBPS = (FRAME / 8 / SAMPLE_RATE) * 1000;

export interface Mp3Options {
  /** From 0, best, to 9. */
  vbrQuality: number;
  isLoop: boolean;
}

/**
 * An MP3 file that starts at once and loops without a gap: players cut what the encoder adds, as the first frame tells.
 * A loop is led in by its own end and out by its own start, so that both sides of the joint are coded alike.
 */
export async function encodeMp3(
  channels: readonly Sound[],
  { vbrQuality, isLoop }: Mp3Options,
): Promise<Buffer> {
  const length = channels[0].length;
  const padded = channels.map((channel) => {
    const whole = new Float32Array(LEAD_IN + length + LEAD_OUT);
    whole.set(channel, LEAD_IN);
    if (isLoop) {
      for (let i = 0; i < LEAD_IN; i++) {
        whole[LEAD_IN - 1 - i] = channel[length - 1 - (i % length)];
      }
      for (let i = 0; i < LEAD_OUT; i++) whole[LEAD_IN + length + i] = channel[i % length];
    }
    return whole;
  });

  const encoder = await createMp3Encoder();
  encoder.configure({
    sampleRate: SAMPLE_RATE,
    outputSampleRate: SAMPLE_RATE,
    channels: channels.length === 1 ? 1 : 2,
    vbrQuality,
  });
  // The encoder uses its buffer again, so each answer is copied.
  const music = Buffer.concat([
    Buffer.from(encoder.encode(padded)),
    Buffer.from(encoder.finalize()),
  ]);
  return Buffer.concat([infoFrame(music, length, LEAD_IN + ENCODER_DELAY), music]);
}

const INFO_FRAME_BYTES = 192;
const LONGEST_PADDING = 0xfff;

/** A silent frame with the fields "Xing" and "LAME", in which players look for length, delay and padding. */
function infoFrame(music: Buffer, length: number, delay: number): Buffer {
  const starts: number[] = [];
  for (let at = 0; at < music.length; at += BYTES_PER_KBPS * KBPS[music[at + 2] >> 4]) {
    starts.push(at);
  }
  const padding = starts.length * FRAME - delay - length;
  if (padding > LONGEST_PADDING) {
    throw new Error(`A padding of ${padding} samples doesn't fit: at most ${LONGEST_PADDING}`);
  }

  const frame = Buffer.alloc(INFO_FRAME_BYTES);
  const isMono = music[3] >> 6 === 3;
  frame.set([0xff, 0xfb, 0x54, music[3]]);
  const xing = isMono ? 21 : 36;
  frame.write('Xing', xing);
  frame.writeUInt32BE(0b1111, xing + 4);
  frame.writeUInt32BE(starts.length, xing + 8);
  frame.writeUInt32BE(music.length + frame.length, xing + 12);
  for (let percent = 0; percent < 100; percent++) {
    const start = starts[Math.floor((percent * starts.length) / 100)];
    frame[xing + 16 + percent] = (256 * start) / music.length;
  }

  const lame = xing + 120;
  frame.write('LAME3.100', lame);
  frame.writeUIntBE((delay << 12) | padding, lame + 21, 3);
  frame.writeUInt32BE(music.length + frame.length, lame + 28);
  frame.writeUInt16BE(crc16(music), lame + 32);
  frame.writeUInt16BE(crc16(frame.subarray(0, lame + 34)), lame + 34);
  return frame;
}

function crc16(bytes: Uint8Array): number {
  let crc = 0;
  for (const byte of bytes) {
    crc ^= byte;
    for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? (crc >> 1) ^ 0xa001 : crc >> 1;
  }
  return crc;
}

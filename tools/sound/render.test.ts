/*
 * Checks sounds from their recipes to the finished samples or files. Effects and music are
 * measured against the limits of their kind, MP3 files by the length that their first frame
 * states, and WAV files by their samples. No stored recordings are compared: the tests rest on
 * measured numbers and, for words, on rendering twice.
 */
import { describe, expect, it } from 'vitest';
import { faultsOf, measure } from './checks';
import { EFFECTS, chainEffect, isTone, renderEffect } from './effects';
import { renderMusic } from './music';
import { renderSound } from './render';
import { SAMPLE_RATE } from './signal';
import { decodeWav } from './wav';

const MP3_FRAME = 1152;

/** Samples that a player gives of a file: all its frames, less what the first one says to cut. */
function playedSamples(file: Buffer): number {
  const info = file.indexOf('Xing');
  // Three bytes hold two numbers of 12 bits, the delay above the padding. With 10 frames, a delay
  // of 2880 and a padding of 1000, 11520 - 2880 - 1000 leaves 7640 samples.
  const cut = file.readUIntBE(info + 141, 3);
  return file.readUInt32BE(info + 8) * MP3_FRAME - (cut >> 12) - (cut & 0xfff);
}

describe('effects', () => {
  it('keep the limits of their kind, all of them', () => {
    // 0 and 11 are the ends of what chainEffect accepts; a longer ladder would move the upper one.
    const effects = { ...EFFECTS, firstOfChain: chainEffect(0), lastOfChain: chainEffect(11) };
    const faults = Object.entries(effects).flatMap(([name, effect]) => {
      const found = faultsOf(isTone(effect) ? 'tone' : 'noise', measure(renderEffect(effect)));
      return found.map((fault) => `${name}: ${fault}`);
    });
    expect(faults).toEqual([]);
  });

  it('have exactly their length as MP3, and begin at once', async () => {
    const file = await renderSound({ effect: 'tick' }, 'mp3');
    expect(playedSamples(file)).toBe(0.09 * SAMPLE_RATE);
  });

  // The first two rows are well-formed notes whose fault lies in how they sound; the last two
  // already throw while the notes are read or played.
  it.each([
    { notes: 'wood A2', fault: 'lost on a phone' },
    { notes: 'mute A4; mute A#4', fault: 'notes rub' },
    { notes: 'mute A4 7', fault: '"7" in "mute A4 7" is neither' },
    { notes: 'horn A4', fault: 'no instrument "horn"' },
  ])('fail when they would sound bad: $notes', async ({ notes, fault }) => {
    const sound = renderSound({ notes, ms: 400, loudness: -20 }, 'mp3');
    await expect(sound).rejects.toThrow(fault);
  });

  it('are louder in the file when the game plays them softly, as far as it can hold them', async () => {
    const highest = async (playedAt?: number) => {
      const wav = await renderSound({ effect: 'right', playedAt }, 'wav');
      // The samples follow a header of 44 bytes and take two bytes each. byteOffset is needed
      // because a Buffer may be a view into a larger ArrayBuffer.
      const samples = new Int16Array(wav.buffer, wav.byteOffset + 44, (wav.length - 44) / 2);
      return Math.max(...samples) / 0x7fff;
    };
    const usual = await highest();
    expect((await highest(0.8)) / usual).toBeCloseTo(1 / 0.8, 2);
    // Playing at a tenth would ask for a wave ten times as high; the file stops 2 dB below full
    // scale, at about 0.79.
    expect(await highest(0.1)).toBeCloseTo(10 ** (-2 / 20), 2);
  });
});

describe('words', () => {
  it.each([
    { word: 'turtle', language: 'en_US' },
    { word: 'tortuga', language: 'es_ES' },
  ] as const)(
    'begin at once, as loud as an answer, and are the same each time: $word',
    async (recipe) => {
      const wav = await renderSound(recipe, 'wav');
      const { lateMs, loudest, gapMs } = measure([decodeWav(wav)]);
      expect(lateMs).toBeLessThanOrEqual(10);
      expect(loudest).toBeCloseTo(EFFECTS.right.loudness, 1);
      expect(gapMs).toBeLessThan(100);
      expect(await renderSound(recipe, 'wav')).toEqual(wav);
    },
  );
});

describe('loops', () => {
  it('last whole steps of 0.12 s, so that they close without a gap', async () => {
    const clock = await renderSound({ effect: 'tick', everyMs: 1000 }, 'mp3');
    // Neither 1 s nor 2 s is a whole number of 0.12 s steps, but 3 s is 25 of them, so the loop
    // holds three ticks.
    expect(playedSamples(clock)).toBe(3 * SAMPLE_RATE);
  });

  it('of places go on without an end, or rise once and fade away', async () => {
    const audibleParts = async (playsOnce: boolean) => {
      const sound = decodeWav(
        await renderSound({ place: ['rain'], seconds: 12, playsOnce }, 'wav'),
      );
      const part = 0.1 * SAMPLE_RATE;
      // Looks at a tenth of a second at the start, from the middle and at the end; one sample
      // above 0.01 makes a part audible.
      return [0, sound.length / 2, sound.length - part].map((from) =>
        sound.subarray(from, from + part).some((sample) => Math.abs(sample) > 0.01),
      );
    };
    expect(await audibleParts(false)).toEqual([true, true, true]);
    expect(await audibleParts(true)).toEqual([false, true, false]);
  });

  it('of music keep their limits', () => {
    expect(faultsOf('music', measure(renderMusic('still', 3, 'A')))).toEqual([]);
  });
});

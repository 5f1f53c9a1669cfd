/*
 * Renders a music loop from a mood and a seed. Two phrases are composed once, the letters of the
 * form then say which one each group of four bars plays, and pad, bass, taps, melody and figure
 * all go onto one looping sheet. One random source serves first the composing and then the
 * strokes, so an extra draw changes what follows it. At the end the loop gets its room, is turned
 * to start at a quiet spot and is brought to its loudness.
 */
import { seededSource } from '#task-framework/core/random';
import type { Mood } from '#task-framework/task-folder/sounds';
import { CHORDS, MOODS, beatsOf, composePhrase, noteAt } from './composer';
import { finish, startedWhereQuiet } from './finish';
import { type StruckInstrument, felt, strike } from './instruments';
import { integratedLoudness } from './loudness';
import { type Placement, Sheet, loopSeconds } from './sheet';
import { type Sound, frequencyOf, soften } from './signal';

const BARS_IN_PHRASE = 4;
const LEVELS = { pad: -28, bass: -20, figure: -13, lead: -14, tap: -15 };
/** The bars of a phrase swell and calm down. */
const SWELL = [-1.5, 0, 0.5, -1];
const CENTS = 2 ** (1 / 1200);

/** A loop composed from a mood and a seed. `form` may shorten it. */
export function renderMusic(name: Mood, seed: number, form = MOODS[name].form): Sound[] {
  const mood = MOODS[name];
  const { steps } = mood;
  const random = seededSource(seed);
  const bars = BARS_IN_PHRASE * form.length;
  // A step lasts 30 / beatsPerMinute seconds, half a beat: 8 steps at 60 make a bar of 4 s before
  // loopSeconds has its say on the whole length. Dividing afterwards lets the bars fill the loop
  // exactly.
  const barSeconds = loopSeconds((bars * steps * 30) / mood.beatsPerMinute) / bars;
  const phrases = {
    A: composePhrase(mood, 'first', random),
    B: composePhrase(mood, 'second', random),
  };
  const sheet = new Sheet(bars * barSeconds, true);

  /** Strong steps are played stronger, and no stroke is quite like another. */
  function play(
    instrument: StruckInstrument,
    frequency: number,
    bar: number,
    step: number,
    placement: Placement,
  ) {
    // With 8 steps this gives 1 for step 0, 0.86 for step 4, 0.78 for steps 2 and 6, and 0.7 for
    // the odd ones.
    const weight = step === 0 ? 1 : step === steps / 2 ? 0.86 : step % 2 === 0 ? 0.78 : 0.7;
    const at = (bar + step / steps) * barSeconds + 0.008 * random();
    sheet.add(at, strike(instrument, frequency, weight + 0.05 * random()), placement);
  }

  for (let bar = 0; bar < bars; bar++) {
    const letter = form[Math.floor(bar / BARS_IN_PHRASE)];
    const barInPhrase = bar % BARS_IN_PHRASE;
    const isLast = bar === bars - 1;
    // A small letter picks the same phrase as its capital, but the bars then go without the
    // melody.
    const { chords, figure, melody } = phrases[letter.toUpperCase() as 'A' | 'B'];
    const chord = chords[barInPhrase];
    const [bass, ...voices] = CHORDS[chord];
    const swell = SWELL[barInPhrase];
    // The music takes a breath where the loop closes.
    const isHeard = (step: number) => !isLast || step <= steps / 2;

    // The pad's bars overlap, but not over the joint. Each voice is two, 6 cents apart, one for each ear.
    const early = bar === 0 ? 0 : barSeconds / 4;
    const late = isLast ? 0.2 : barSeconds / 3;
    const padStart = bar * barSeconds - early;
    for (const voice of voices) {
      for (const side of [-1, 1]) {
        const frequency = frequencyOf(voice) * CENTS ** (3 * side);
        const attack = bar === 0 ? 0.7 : undefined;
        const pad = felt(frequency, early + barSeconds + late, padStart, attack);
        sheet.add(padStart, pad, { level: LEVELS.pad + mood.padLevel + swell, pan: 0.7 * side });
      }
    }

    for (const { step } of beatsOf(mood.bass)) {
      const level = LEVELS.bass + swell - (step === 0 ? 0 : 3);
      play('bass', frequencyOf(bass), bar, step, { level, room: -20 });
    }
    for (const { step } of beatsOf(mood.taps)) {
      if (!isHeard(step)) continue;
      play('tap', 880, bar, step, { level: LEVELS.tap + swell, pan: 0.5 });
    }

    const hasMelody = letter === letter.toUpperCase();
    // Melody steps count through the whole phrase: with 8 to a bar, step 19 is step 3 of the bar
    // with index 2.
    const song = melody
      .filter(({ step }) => hasMelody && Math.floor(step / steps) === barInPhrase)
      .map(({ step, height }) => ({ step: step % steps, height }));
    for (const { step, height } of song) {
      const note = noteAt(height, chord, step % (steps / 2) === 0);
      const placement = { level: LEVELS.lead + swell, pan: 0.25, room: -4 };
      play(mood.lead, frequencyOf(note), bar, step, placement);
    }

    // The figure leaves out what the melody plays.
    const isFree = (step: number) => song.every((note) => note.step !== step);
    for (const { step, sign } of beatsOf(figure)) {
      if (!isFree(step) || !isHeard(step)) continue;
      // Signs count the voices from 1 and go round: with three voices, sign 4 is the first voice
      // again, an octave higher.
      const voice = Number(sign);
      const octave = voice > voices.length ? 2 : 1;
      const frequency = octave * frequencyOf(voices[(voice - 1) % voices.length]);
      play(mood.figure, frequency, bar, step, { level: LEVELS.figure + swell, pan: -0.35 });
    }
  }

  sheet.addRoom(1.6);
  const loop = startedWhereQuiet(sheet.ears, 0.02, 0.5);
  // The fades work on the arrays themselves. At 8 ms each they stay within the quiet 20 ms around
  // the joint.
  for (const ear of loop) soften(ear, 0.008, 0.008);
  return finish(loop, -29, integratedLoudness, true);
}

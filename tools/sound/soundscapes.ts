/*
 * Builds looped landscapes out of noise bands and many small placed sounds. The layers asked for
 * write one after another into a single Scenery, adding to what is already there; then the room is
 * added, and the two ears are given a starting point and finished to the wanted loudness. Every
 * layer has to close over the loop, so movements turn a whole number of times, events that run
 * past the end wrap round, and steady tones are tuned to the loop's length.
 */
import { seededSource } from '#task-framework/core/random';
import type { SoundscapeLayer } from '#task-framework/task-folder/sounds';
import { finish, startedWhereQuiet } from './finish';
import { bubble, crackle, thump, whistle } from './instruments';
import { integratedLoudness } from './loudness';
import { Scenery } from './scenery';
import { type Sound, addTone, bandPass, filtered, silence, soften, toAmplitude } from './signal';

/** Layers laid over one another: 'brook' and 'birds' are a forest. */
export function renderSoundscape(
  layers: readonly SoundscapeLayer[],
  seconds: number,
  { loudness = -20, seed = 1 } = {},
): Sound[] {
  // All layers draw from this one random source. The same seed, length and layers repeat the same
  // sound, but one more draw in a layer changes everything drawn after it, in later layers too.
  const scenery = new Scenery(seconds, seededSource(seed));
  for (const layer of layers) LAYERS[layer](scenery);
  // The room must come after the layers, since it answers only what has been laid so far. It hears
  // what went through add; noise bands and tones written straight to the ears stay dry.
  scenery.addRoom(1.8);
  const loop = startedWhereQuiet(scenery.ears, 0.0005, scenery.seconds);
  return finish(loop, loudness, integratedLoudness, true);
}

/** A song is a row of whistles: from Hz, to Hz, seconds, pause. */
type Whistle = [from: number, to: number, seconds: number, pause: number];

const CUCKOO: Whistle[] = [
  [740, 735, 0.22, 0.2],
  [587, 583, 0.34, 0.7],
];
const BIRDS: { pan: number; level: number; every: number; song: Whistle[] }[] = [
  {
    pan: -0.5,
    level: -38,
    every: 6.5,
    song: [
      [1760, 1980, 0.2, 0.05],
      [2100, 1760, 0.26, 0.08],
      [1570, 1570, 0.16, 0.04],
      [2350, 1870, 0.34, 0],
    ],
  },
  {
    pan: 0.6,
    level: -40,
    every: 5.2,
    song: [3150, 2500, 3150, 2500, 3150, 2500].map((hz) => [hz, 0.97 * hz, 0.11, 0.05]),
  },
  { pan: 0.1, level: -39, every: 12, song: [...CUCKOO, ...CUCKOO] },
];

const CRICKETS = [
  { pitch: 3300, pan: -0.6, pause: 0.74, level: -43 },
  { pitch: 3650, pan: 0.7, pause: 0.91, level: -46 },
  { pitch: 2950, pan: 0.1, pause: 1.13, level: -47 },
];

/** Three places where the water falls, each with its own pitch. */
const FALLS = [
  { pitch: 420, pan: -0.5, perSecond: 14, level: -24 },
  { pitch: 640, pan: 0.4, perSecond: 24, level: -27 },
  { pitch: 1050, pan: 0, perSecond: 34, level: -31 },
];

const LAYERS: Record<SoundscapeLayer, (scenery: Scenery) => void> = {
  rain(s) {
    // One drift is shared by both ears, so the rain swells on both sides together, between 0.7 and
    // 1.2, though the grains differ.
    const far = s.drift(10);
    s.addNoise(-20, 600, 4000, () => (i) => 0.7 + 0.5 * far(i));
    s.addNoise(-24, 80, 250);
    // A power of a random number spreads the pitch evenly by ratio, here from 1200 to 4200.
    // Scatter places each drop between -17 and -41 dB; a middling draw of 0.5 gives -35.
    s.scatter(420, -17, () => crackle(1200 * 3.5 ** s.random(), s.between(0.005, 0.015)));
    s.scatter(5, -24, () => bubble(s.between(450, 1150), s.between(0.012, 0.024), 0.3));
  },

  /** The cloth answers each drop with a low, short tone. */
  tent(s) {
    s.addNoise(-26, 400, 2500);
    const dropOnCloth = () => {
      const sound = crackle(190 * 2.4 ** s.random(), 0.05);
      addTone(sound, { frequency: s.between(900, 1800), amplitude: 0.25, ring: 0.012 });
      return sound;
    };
    s.scatter(150, -21, dropOnCloth, -14);
  },

  /** First the swell, then the breaker, last the foam that fizzes out. */
  sea(s) {
    // About one wave in 9 s: a loop of 60 s gets 7, one in each part of 8.6 s. As the shift is at
    // most a quarter of a part, two waves never start closer than three quarters of one.
    const waves = s.spread(Math.round(s.seconds / 9), () => s.between(0, 0.25));
    const later = (seconds: number) => waves.map((time) => time + seconds);
    // The peaks follow one another: swell 3.5 s after the start of a wave, breaker at 1.8 + 2 =
    // 3.8 s, foam at 2.8 + 1.4 = 4.2 s. The foam also dies away slowest.
    const swell = s.swells(waves, 3.5, 1.4);
    const breaker = s.swells(later(1.8), 2, 1.1);
    const foam = s.swells(later(2.8), 1.4, 2.4);
    s.addNoise(-11, 60, 260, () => (i) => 0.4 + swell[i]);
    s.addNoise(-13, 250, 1300, () => (i) => 0.2 + breaker[i]);
    s.addNoise(-21, 1300, 4000, () => {
      // Made inside the callback, so that each ear gets a flicker with a filter state of its own.
      const fizz = s.flicker(60);
      return (i) => (0.15 + foam[i]) * (0.6 + 0.4 * fizz());
    });
  },

  gulls(s) {
    for (let at = 3; at < s.seconds - 4; at += s.between(9, 14)) {
      const pan = s.between(-0.7, 0.7);
      const cries = 3 + Math.floor(3 * s.random());
      for (let k = 0; k < cries; k++) {
        const pitch = 1 - 0.03 * k;
        const placement = { level: -32 - k, pan, room: 0 };
        s.add(at + 0.48 * k, whistle(1050 * pitch, 1600 * pitch, 0.12), placement);
        // The falling part starts 0.03 s before the rising one ends, both at the same pitch, so
        // the two join into one cry.
        s.add(at + 0.48 * k + 0.09, whistle(1600 * pitch, 950 * pitch, 0.3), placement);
      }
    }
  },

  /** Gusts open a soft band; the leaves answer only the strong ones. */
  wind(s) {
    const gust = s.drift(16);
    for (const ear of s.ears) {
      const band = bandPass(0.9);
      const own = s.drift(10);
      const grains = ear.map(() => 2 * s.random() - 1);
      const air = filtered(
        grains,
        (sample, i) => {
          // The weights add up to 1 and both drifts stay between 0 and 1, so strength does too. It
          // moves pitch and loudness together: at 0.5 the band sits at 490 Hz with a factor of
          // 0.5.
          const strength = 0.7 * gust(i) + 0.3 * own(i);
          return band(sample, 180 + 620 * strength) * (0.15 + strength ** 1.5);
        },
        true,
      );
      for (let i = 0; i < ear.length; i++) ear[i] += toAmplitude(-12) * air[i];
    }
    s.addNoise(-18, 1600, 4200, () => {
      const leaves = s.flicker(9);
      // The power holds back weak gusts: 0.5 leaves 0.18 of the strength, 0.9 still 0.77.
      return (i) => gust(i) ** 2.5 * (0.5 + 0.4 * leaves());
    });
  },

  brook(s) {
    const flow = s.drift(5);
    s.addNoise(-22, 300, 1800, () => (i) => 0.7 + 0.5 * flow(i));
    for (const { pitch, pan, perSecond, level } of FALLS) {
      for (let k = 0; k < perSecond * s.seconds; k++) {
        const frequency = pitch * 2 ** s.between(-0.4, 0.8);
        // Lower drops get a larger second value: nine periods plus 0.008, which is 0.029 at 420 Hz
        // and 0.017 at 1050 Hz.
        const drop = bubble(frequency, 9 / frequency + 0.008, s.between(0.15, 0.45));
        const placement = { level: level - 12 * s.random(), pan: pan + s.between(-0.2, 0.2) };
        s.add(s.between(0, s.seconds), drop, placement);
      }
    }
  },

  waterfall(s) {
    const flow = s.drift(4);
    s.addNoise(-12, 100, 700, () => (i) => 0.8 + 0.3 * flow(i));
    s.addNoise(-15, 700, 3500, () => {
      const spray = s.flicker(25);
      return () => 0.7 + 0.3 * spray();
    });
  },

  /** Now and then a string of bubbles rises. */
  underwater(s) {
    const flow = s.drift(11);
    s.addNoise(-6, 40, 200, () => (i) => 0.4 + 0.8 * flow(i));
    s.addNoise(-24, 200, 600);
    for (let start = 1; start < s.seconds - 2; start += s.between(4, 8)) {
      const pan = s.between(-0.6, 0.6);
      const bubbles = 5 + Math.floor(6 * s.random());
      for (let k = 0, at = start; k < bubbles; k++, at += s.between(0.05, 0.12)) {
        // The base climbs 22 Hz with each bubble, but the random part reaches 60, so a single step
        // may also go down.
        const drop = bubble(240 + 22 * k + s.between(0, 60), 0.035, 0.4);
        s.add(at, drop, { level: s.between(-35, -27), pan, room: -2 });
      }
    }
  },

  /** Crickets, each with its own time, and an owl far away. */
  night(s) {
    const air = s.drift(6);
    s.addNoise(-17, 80, 420, () => (i) => 0.6 + 0.6 * air(i));
    for (const { pitch, pan, pause, level } of CRICKETS) {
      for (const at of s.spread(Math.round(s.seconds / pause), () => s.between(0, 0.06))) {
        // Three pulses of 26 ms with 8 ms between them, each 2 dB louder than the one before.
        for (const pulse of [0, 1, 2]) {
          const chirp = whistle(pitch, 0.99 * pitch, 0.026);
          s.add(at + 0.034 * pulse, chirp, { level: level + 2 * pulse, pan, room: -2 });
        }
      }
    }
    for (let at = 2; at < s.seconds - 3; at += 17) {
      for (const [later, seconds] of [
        [0, 0.5],
        [1.1, 0.25],
        [1.5, 0.7],
      ]) {
        // With room at 2 the room gets more than the ears do directly, which makes the owl sound
        // far away.
        s.add(at + later, whistle(370, 350, seconds), { level: -42, pan: -0.4, room: 2 });
      }
    }
  },

  /** Each bird keeps to its one song; now and then it leaves out the last note. */
  birds(s) {
    const air = s.drift(6);
    s.addNoise(-25, 150, 900, () => (i) => 0.5 + 0.8 * air(i));
    for (const { pan, level, every, song } of BIRDS) {
      // A loop shorter than half of `every` would round to no song at all; each bird sings at
      // least once.
      const count = Math.max(1, Math.round(s.seconds / every));
      for (const start of s.spread(count, () => s.between(0.15, 0.55))) {
        let at = start;
        for (const [from, to, seconds, pause] of s.random() < 0.3 ? song.slice(0, -1) : song) {
          s.add(at, whistle(from, to, seconds), { level: level + 2 * s.random(), pan, room: -3 });
          at += seconds + pause;
        }
      }
    }
  },

  /** Twigs, each of a few cracks close together. */
  fire(s) {
    s.addNoise(-23, 60, 300, () => {
      const flames = s.flicker(4);
      return () => 0.5 + 0.4 * flames();
    });
    s.addNoise(-36, 600, 2500);
    for (let twig = 0; twig < 2 * s.seconds; twig++) {
      const start = s.between(0, s.seconds);
      const placement = { level: s.between(-42, -28), pan: s.between(-0.5, 0.5) };
      const cracks = 2 + Math.floor(8 * s.random());
      for (let k = 0; k < cracks; k++) {
        const crack = crackle(800 * 4 ** s.random(), s.between(0.006, 0.016));
        // Squaring crowds the cracks towards the start of the twig: half of them fall within the
        // first 0.06 s of 0.25.
        s.add(start + 0.25 * s.random() ** 2, crack, placement);
      }
    }
  },

  /** Far rolls without a crack, each of several blows that run into one another. */
  thunder(s) {
    const blows: number[] = [];
    // The last start lies more than 8 s before the end, so a loop of 12 s or less has no thunder.
    for (let at = 4; at < s.seconds - 8; at += s.between(18, 26)) {
      for (let blow = 0; blow < 6; blow++) blows.push(at + 4 * s.random() ** 1.5);
    }
    const roll = s.swells(blows, 0.35, 1.3);
    s.addNoise(-13, 45, 160, () => (i) => roll[i]);
    s.addNoise(-22, 160, 500, () => (i) => roll[i] ** 1.5);
  },

  /** Steps on dry leaves: heel, then toe. */
  leaves(s) {
    const steps = s.spread(Math.round(s.seconds / 0.72), () => s.between(0, 0.08));
    steps.forEach((at, step) => {
      const pan = step % 2 === 0 ? -0.2 : 0.2;
      for (const { later, seconds, grains } of [
        { later: 0, seconds: 0.13, grains: 90 },
        { later: 0.15, seconds: 0.26, grains: 130 },
      ]) {
        for (let k = 0; k < grains; k++) {
          const grain = crackle(900 * 4 ** s.random(), s.between(0.006, 0.018));
          // The mean of two draws gathers the grains around the middle of each tread and thins
          // them out at both ends.
          const moment = later + (seconds * (s.random() + s.random())) / 2;
          s.add(at + moment, grain, { level: s.between(-44, -36), pan });
        }
      }
      s.add(at, thump(90), { level: -42, pan });
    });
    s.addNoise(-36, 200, 1200);
  },

  /** A cat purrs faster while it breathes in than while it breathes out. */
  purr(s) {
    // A whole number of breaths fills the loop, so the length of a breath gives way: 60 s hold 23
    // breaths of 2.61 s.
    const breaths = Math.round(s.seconds / 2.6);
    const length = s.seconds / breaths;
    for (let breath = 0; breath < breaths; breath++) {
      for (const { from, to, beats, level } of [
        { from: 0.02, to: 0.46, beats: 25, level: -14 },
        { from: 0.5, to: 0.97, beats: 22, level: -11 },
      ]) {
        for (let t = from * length; t < to * length; t += s.between(1, 1.06) / beats) {
          const swell = Math.sin((Math.PI * (t / length - from)) / (to - from)) ** 0.6;
          const beat = silence(0.07);
          for (const [frequency, share] of [
            [130, 0.8],
            [260, 0.8],
            [430, 0.7],
            [700, 0.4],
          ]) {
            const pitch = frequency * s.between(1, 1.08);
            addTone(beat, { frequency: pitch, amplitude: swell * share, ring: 0.05 });
          }
          // Beats start about 40 ms apart but last 70 ms, so they overlap; the soft ends keep each
          // one from clicking.
          s.add(breath * length + t, soften(beat, 0.004, 0.02), { level, room: -16 });
        }
      }
    }
    s.addNoise(-38, 200, 900);
  },

  cabin(s) {
    const air = s.drift(8);
    s.addNoise(-9, 60, 300, () => (i) => 0.9 + 0.2 * air(i));
    s.addNoise(-19, 300, 1800);
    for (const hum of [98, 147]) {
      // Whole numbers of turns, so that the hum goes on over the joint.
      const frequency = Math.round(hum * s.seconds) / s.seconds;
      for (const ear of s.ears) addTone(ear, { frequency, amplitude: toAmplitude(-38) });
    }
  },

  /** A small engine: 2.4 s are enough, the playback rate gives the speed. */
  motor(s) {
    // Rounded to whole turns in the loop: 2.4 s hold 89 turns, 37.08 per second. The overtones are
    // multiples of this and close as well.
    const turnsPerSecond = Math.round(37 * s.seconds) / s.seconds;
    const hum = silence(s.seconds);
    for (let k = 0; k < 24; k++) {
      const frequency = (k + 1) * turnsPerSecond;
      // Random phases keep the 24 waves from all peaking at the same moment.
      addTone(hum, { frequency, amplitude: 0.94 ** k, phase: 2 * Math.PI * s.random() });
    }
    s.add(0, hum, { level: -20 });
    s.addNoise(-18, 150, 2500);
  },

  /** Even noise, softer than white. */
  noise(s) {
    s.addNoise(-12, 60, 3500);
  },
};

/*
 * Turns short lines of text into finished sounds. Each effect holds a loudness, a length in
 * milliseconds and its notes as a string. The string stays unread until an effect is rendered or
 * classified, so a misspelt mark in the table throws only then. Rendering parses the notes, plays
 * each through its instrument, lays them on one sheet, adds the room, mixes both sides into one
 * channel, damps it and sets the loudness last.
 */
import { type RandomSource, seededSource } from '#task-framework/core/random';
import type { Effect, EffectName } from '#task-framework/task-folder/sounds';
import { finish } from './finish';
import { breath, bubble, isStruck, strike, thump } from './instruments';
import { loudestMoment } from './loudness';
import { Sheet } from './sheet';
import { type Sound, frequencyOf, soften } from './signal';

/**
 * `loudness` is in LUFS of the loudest 200 ms, since renderEffect measures with loudestMoment; a
 * level inside `notes` only shifts one note against the others.
 */
const effect = (loudness: number, ms: number, notes: string): Effect => ({ loudness, ms, notes });

/** What begins or waits sounds on A, what is done comes home to D, what fails ends on E. */
export const EFFECTS: Record<EffectName, Effect> = {
  button: effect(-25, 180, 'mute A4; tap A4 -10'),
  pickUp: effect(-24, 300, 'thumb A4; bubble A4 -8'),
  drop: effect(-23, 320, 'wood D4; tap D5 -4'),
  select: effect(-24, 350, 'thumb A4'),
  unselect: effect(-25, 250, 'mute E4'),
  slide: effect(-28, 260, 'breath 450>800 220ms'),
  reveal: effect(-23, 500, 'breath 600>1100 180ms -6; thumb E5 @80'),
  close: effect(-23, 600, 'breath 800>280 300ms -4; wood D4 @250; tap D5 @250 -6'),
  hint: effect(-21, 1000, 'thumb A4; thumb E5 @30 -2; thumb B5 @60 -10'),
  right: effect(-18, 700, 'wood A4 -2; wood D5 @95; thumb D6 @95 -14'),
  wrong: effect(-20, 450, 'mute A4 -3; mute E4 @140; mute E3 @140 -4'),
  away: effect(
    -23,
    2400,
    [0, 1, 2, 3, 4, 5, 6, 7].map((k) => `mute E4 @${300 * k} -${k}`).join(';'),
  ),
  bonus: effect(-20, 600, 'thumb A5 -2; thumb D6 @75; wood D5 @75 -6'),
  power: effect(-20, 600, 'mute D5 -4; mute E5 @55 -3; mute F#5 @110 -2; wood A5 @165'),
  sublevelUp: effect(-18, 900, 'wood F#4 -3; wood A4 @100 -2; wood D5 @200; thumb A5 @200 -14'),
  levelUp: effect(
    -17,
    1600,
    `wood D4 -3; wood F#4 @110 -3; wood A4 @220 -2; wood D5 @330;
     thumb F#5 @440 -7; thumb A5 @550 -8; thumb D6 @660 -10`,
  ),
  levelDown: effect(-20, 1300, 'thumb A4 -2; thumb F#4 @170 -2; thumb D4 @340'),
  tick: effect(-28, 90, 'tap A4; tap A5 -8'),
  countdown: effect(-20, 400, 'wood A4'),
  start: effect(-18, 900, 'wood D5; thumb D5 -4; thumb A5 -12'),
  timeLow: effect(-21, 500, 'wood E5 -2; wood E5 @150'),
  timeUp: effect(-18, 1500, 'wood D5; wood A4 @180; wood D4 @360; string D3 @360 -4'),
  win: effect(
    -16,
    2600,
    `string D4 -2; string A4 @120 -2; wood D5 @240; wood F#5 @360 -1; wood A5 @480 -3;
     string D3 @720 -4; string A3 @750 -3; string F#4 @780 -2; string D5 @810 -3; thumb D6 @840 -9`,
  ),
  softHit: effect(-23, 250, 'thump D3 -3; tap D4'),
  woodHit: effect(-23, 300, 'tap E4; mute D4 -3'),
  stoneHit: effect(-25, 150, 'tap B4; tap E5 -3'),
  pop: effect(-23, 160, 'bubble A4; tap A4 -10'),
  splash: effect(
    -22,
    600,
    'breath 1800>600 320ms -2; bubble D5 @60 -2; bubble A5 @130 -5; bubble F#5 @210 -7',
  ),
  puff: effect(-20, 600, 'thump D3 -3; breath 900>250 480ms +1'),
};

const LADDER = 'D4 E4 F#4 A4 B4 D5 E5 F#5 A5 B5 D6 E6 F#6 A6 B6'.split(' ');
/**
 * The thumb plays three rungs above the wood, so the last start is index 11 of 15 notes: E6 with
 * B6 above it.
 */
const LONGEST_CHAIN = LADDER.length - 4;

/** Right answers in a row climb the scale. */
export function chainEffect(n: number): Effect {
  // `in` looks for an index, so it turns away negative numbers, fractions and NaN; the second test
  // keeps n + 3 on the ladder.
  if (!(n in LADDER) || n > LONGEST_CHAIN) {
    throw new Error(`A chain goes from 0 to ${LONGEST_CHAIN}, not to ${n}`);
  }
  return effect(-19, 600, `wood ${LADDER[n]}; thumb ${LADDER[n + 3]} @60 -12`);
}

/**
 * `pitch` stays text, because breath takes a glide such as "450>800" where the others take a note
 * name. `at` and `seconds` are in seconds, and a length of 0 means that none was given.
 */
interface Note {
  instrument: string;
  pitch: string;
  at: number;
  level: number;
  seconds: number;
}

/** Reads "wood A4 @95 -2; breath 450>800 220ms". */
function readNotes(text: string): Note[] {
  return text.split(';').map((part) => {
    const [instrument, pitch, ...marks] = part.trim().split(/\s+/);
    const note: Note = { instrument, pitch, at: 0, level: 0, seconds: 0 };
    for (const mark of marks) {
      if (/^@\d+$/.test(mark)) note.at = Number(mark.slice(1)) / 1000;
      else if (/^[-+]\d+(\.\d+)?$/.test(mark)) note.level = Number(mark);
      else if (/^\d+ms$/.test(mark)) note.seconds = parseInt(mark) / 1000;
      else
        throw new Error(`"${mark}" in "${part.trim()}" is neither a start, a level nor a length`);
    }
    return note;
  });
}

function play({ instrument, pitch, seconds }: Note, random: RandomSource): Sound {
  if (instrument === 'breath') {
    const [from, to] = pitch.split('>').map(Number);
    // Asked this way round, the test also catches a missing half: "450" without ">" leaves `to`
    // undefined, and no comparison with it holds.
    if (!(from > 0 && to > 0 && seconds > 0)) {
      throw new Error(`"breath ${pitch}" needs two frequencies and a length, as "450>800 220ms"`);
    }
    return breath(from, to, seconds, random);
  }
  const frequency = frequencyOf(pitch);
  if (instrument === 'bubble') return bubble(frequency);
  if (instrument === 'thump') return thump(frequency);
  if (isStruck(instrument)) return strike(instrument, frequency);
  throw new Error(`There is no instrument "${instrument}"`);
}

/**
 * One note outside this list makes the whole effect no tone: `right` is a tone, `button` isn't
 * because of its tap.
 */
const PITCHED = ['wood', 'mute', 'thumb', 'string'];
export const isTone = ({ notes }: Effect) =>
  readNotes(notes).every(({ instrument }) => PITCHED.includes(instrument));

/** One channel: phones have one speaker, and meaning must not depend on the side. */
export function renderEffect({ notes, ms, loudness }: Effect): Sound[] {
  // A new source with a fixed seed gives breath the same noise at each rendering.
  const random = seededSource(1);
  const sheet = new Sheet(ms / 1000);
  for (const note of readNotes(notes)) {
    sheet.add(note.at, play(note, random), { level: note.level, room: -4 });
  }
  sheet.addRoom(0.5);
  // Damped as with a finger: 40 dB at the end.
  const damped = sheet.left.map(
    (sample, i) => ((sample + sheet.right[i]) / 2) * 0.01 ** ((i / sheet.length) ** 4),
  );
  // The damping takes about 2.5 dB halfway through and 40 dB at the end. Loudness is set last,
  // because damping and softening would change it.
  return finish([soften(damped, 0.0005, 0.02)], loudness, loudestMoment);
}

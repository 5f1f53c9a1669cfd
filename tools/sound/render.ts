/*
 * Turns a recipe into the bytes of an MP3 or WAV file. Which key the recipe holds decides how its
 * samples are made. They are then measured against the limits of their kind, and a fault throws
 * before anything is encoded. Soundscapes and music with a form share a last step that may fade
 * the ends; effects get a gain and, if they return at an interval, become a loop.
 */
import type { Effect, EffectRecipe, SoundRecipe } from '#task-framework/task-folder/sounds';
import { type Measures, type SoundKind, faultsOf, measure } from './checks';
import { EFFECTS, chainEffect, isTone, renderEffect } from './effects';
import { amplified, finish } from './finish';
import { integratedLoudness } from './loudness';
import { type Mp3Options, encodeMp3 } from './mp3';
import { renderMusic } from './music';
import { Sheet } from './sheet';
import { type Sound, soften } from './signal';
import { renderSoundscape } from './soundscapes';
import { renderWord } from './speech';
import { encodeWav } from './wav';

export type SoundFormat = 'mp3' | 'wav';

interface Rendered extends Mp3Options {
  channels: Sound[];
}

/** Makes the file of a sound. A sound outside the limits of its kind fails with what to change. */
export async function renderSound(recipe: SoundRecipe, format: SoundFormat): Promise<Buffer> {
  const { channels, ...options } = await render(recipe);
  return format === 'wav' ? encodeWav(channels) : encodeMp3(channels, options);
}

async function render(recipe: SoundRecipe): Promise<Rendered> {
  if ('place' in recipe) {
    const { place, seconds, seed, playsOnce = false } = recipe;
    return toRelax(renderSoundscape(place, seconds, { seed }), playsOnce);
  }
  // This must be asked before 'music': a recipe with a form holds music too, and would otherwise
  // become a loop without fades.
  if ('form' in recipe) {
    const music = renderMusic(recipe.music, recipe.seed, recipe.form);
    return toRelax(finish(music, SOUNDSCAPE_LOUDNESS, integratedLoudness, true), true);
  }
  if ('music' in recipe) {
    const channels = renderMusic(recipe.music, recipe.seed);
    check('music', channels);
    return { channels, isLoop: true, vbrQuality: 6 };
  }
  if ('loop' in recipe) {
    const channels = renderSoundscape(recipe.loop, recipe.seconds, { loudness: -26 });
    check('gameLoop', channels);
    return { channels, isLoop: true, vbrQuality: 4 };
  }
  if ('word' in recipe) {
    const channels = await renderWord(recipe.word, recipe.language);
    check('speech', channels);
    return { channels, isLoop: false, vbrQuality: 5 };
  }

  const effect = effectOf(recipe);
  const sound = renderEffect(effect);
  const measures = check(isTone(effect) ? 'tone' : 'noise', sound);
  const channels = amplified(sound, gainFor(recipe.playedAt, measures.peak));
  return recipe.everyMs === undefined
    ? { channels, isLoop: false, vbrQuality: 5 }
    : { channels: repeated(channels, recipe.everyMs), isLoop: true, vbrQuality: 5 };
}

const SOUNDSCAPE_LOUDNESS = -20;
const RISE_SECONDS = 4;
const FADE_SECONDS = 8;

function toRelax(channels: Sound[], playsOnce: boolean): Rendered {
  // Measured before the fades, because soften changes the samples in place and the quiet ends
  // would count in the measures.
  check('soundscape', channels);
  if (playsOnce) channels.forEach((channel) => soften(channel, RISE_SECONDS, FADE_SECONDS));
  return { channels, isLoop: !playsOnce, vbrQuality: 7 };
}

function check(kind: SoundKind, channels: readonly Sound[]): Measures {
  const measures = measure(channels);
  const faults = faultsOf(kind, measures);
  if (faults.length > 0) throw new Error(faults.join('; '));
  return measures;
}

function effectOf(recipe: EffectRecipe): Effect {
  if ('notes' in recipe) return recipe;
  if ('chain' in recipe) return chainEffect(recipe.chain);
  const effect = EFFECTS[recipe.effect];
  if (!effect) throw new Error(`there is no effect "${recipe.effect}"`);
  return effect;
}

const HIGHEST_PEAK = -2;

/** What a game plays softly is rendered louder, as far as the file can hold it. */
function gainFor(playedAt = 1, peak: number): number {
  if (!(playedAt > 0 && playedAt <= 1)) {
    throw new Error(`playedAt is ${playedAt}, must be above 0 and at most 1`);
  }
  // A playedAt of 0.5 asks for 6 dB more. A peak at -12 dB leaves 10 dB, so all 6 are given; at -5
  // dB the gain stops at 3. A peak above -2 dB gives a negative gain.
  return Math.min(-20 * Math.log10(playedAt), HIGHEST_PEAK - peak);
}

const LOOP_STEP_MS = 120;
const MOST_REPEATS = LOOP_STEP_MS;

/** A loop in which the sound returns in even time: as often as fills a length that loops without a gap. */
function repeated(channels: readonly Sound[], everyMs: number): Sound[] {
  let times = 1;
  // Stops at the first total that is a multiple of 120 ms: 500 ms needs 6 repeats, 3000 ms. A
  // whole number gets there within 120. Sheet rounds loops to this step, so another total would
  // make the last gap uneven.
  while ((times * everyMs) % LOOP_STEP_MS !== 0 && times < MOST_REPEATS) times++;
  if ((times * everyMs) % LOOP_STEP_MS !== 0) {
    throw new Error(`everyMs is ${everyMs}, must be a whole number`);
  }
  const sheet = new Sheet((times * everyMs) / 1000, true);
  // Pan -1 puts the sound at unchanged strength into the left ear alone, which becomes the single
  // channel. What outlasts the end wraps to the start.
  for (let k = 0; k < times; k++) sheet.add((k * everyMs) / 1000, channels[0], { pan: -1 });
  return [sheet.left];
}

/*
 * Turns the settings of a level or the teaser into a trial by splitting four comma-separated texts
 * into lists, while the other settings pass through unchanged.
 */
import type { LevelSettings } from '#task-framework/task-folder/levels';
import type { levelsConfig } from './levels';
import type { Trial } from './rules';

type Settings = LevelSettings<typeof levelsConfig>;
/** A level with its sublevel, or the teaser, in one record. */
export type TrialSettings = Omit<Settings['level'] & Settings['sublevel'], 'id'>;

/**
 * Entries stay strings and keep their spaces; an empty text gives a list with one empty entry, not
 * an empty list.
 */
const listOf = (text: string) => text.split(',');

export const trialOf = (settings: TrialSettings): Trial => ({
  ...settings,
  types: listOf(settings.types),
  secondsBetweenControlled: listOf(settings.secondsBetweenControlled),
  secondsBetweenUncontrolled: listOf(settings.secondsBetweenUncontrolled),
  secondsBetweenTrains: listOf(settings.secondsBetweenTrains),
});

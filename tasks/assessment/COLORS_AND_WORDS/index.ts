/*
 * Registers the task's class and its assets under its key.
 */
import { registerTask } from '#task-framework/classic/entry';
import { ASSETS } from './assets';
import { ColorsAndWordsTask } from './task';

registerTask('COLORS_AND_WORDS', ColorsAndWordsTask, ASSETS);

/*
 * Registers the task class under its key, with its assets.
 */
import { registerTask } from '#task-framework/classic/entry';
import { ASSETS } from './assets';
import { PicturesAndWordsTask } from './task';

registerTask('PICTURES_AND_WORDS', PicturesAndWordsTask, ASSETS);

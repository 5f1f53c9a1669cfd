/*
 * Registers the task class with its assets under its key.
 */
import { registerTask } from '#task-framework/classic/first-generation/entry';
import { ASSETS } from './assets';
import { TheNumbers } from './task';

registerTask('THE_NUMBERS', TheNumbers, ASSETS);

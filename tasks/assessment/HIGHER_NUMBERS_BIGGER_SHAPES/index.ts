/*
 * Registers the task class and its assets under the task's key.
 */
import { registerTask } from '#task-framework/classic/first-generation/entry';
import { ASSETS } from './assets';
import { HigherNumbersBiggerShapes } from './task';

registerTask('HIGHER_NUMBERS_BIGGER_SHAPES', HigherNumbersBiggerShapes, ASSETS);

/*
 * Registers the moving-balls test with its assets under its key.
 */
import { registerTask } from '#task-framework/classic/entry';
import { ASSETS } from './assets';
import { FastAndSlowTask } from './task';

registerTask('FAST_AND_SLOW', FastAndSlowTask, ASSETS);

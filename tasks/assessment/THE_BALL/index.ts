/*
 * Registers the task class with its assets under its key.
 */
import { registerTask } from '#task-framework/classic/entry';
import { ASSETS } from './assets';
import { TheBallTask } from './task';

registerTask('THE_BALL', TheBallTask, ASSETS);

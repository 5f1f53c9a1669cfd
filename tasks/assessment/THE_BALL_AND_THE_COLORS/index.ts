/*
 * Registers the task class with its assets under its key.
 */
import { registerTask } from '#task-framework/classic/entry';
import { ASSETS } from './assets';
import { TheBallAndTheColorsTask } from './task';

registerTask('THE_BALL_AND_THE_COLORS', TheBallAndTheColorsTask, ASSETS);

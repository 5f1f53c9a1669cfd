/*
 * Registers the task class and its assets under one key.
 */
import { registerTask } from '#task-framework/classic/first-generation/entry';
import { ASSETS } from './assets';
import { TheFlowers } from './task';

registerTask('THE_FLOWERS', TheFlowers, ASSETS);

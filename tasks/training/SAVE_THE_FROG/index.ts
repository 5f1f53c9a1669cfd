/*
 * Registers the game and its assets under the task's name.
 */
import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { Game } from './game';

registerTask('SAVE_THE_FROG', Game, ASSETS);

import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { Game } from './game';

registerTask('MOUSE_CHALLENGE', Game, ASSETS);

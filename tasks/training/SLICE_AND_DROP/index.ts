import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { Game } from './game';

registerTask('SLICE_AND_DROP', Game, ASSETS);

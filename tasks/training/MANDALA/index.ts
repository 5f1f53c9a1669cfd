import { registerTask } from '#task-framework/classic/entry';
import { ASSETS } from './assets';
import { Game } from './game';

registerTask('MANDALA', Game, ASSETS);

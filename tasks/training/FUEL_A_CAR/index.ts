import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { Game } from './game';

registerTask('FUEL_A_CAR', Game, ASSETS);

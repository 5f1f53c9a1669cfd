import { registerTask } from '#task-framework/classic/first-generation/entry';
import { ASSETS } from './assets';
import { TheBlueSquare } from './task';

registerTask('THE_BLUE_SQUARE', TheBlueSquare, ASSETS);

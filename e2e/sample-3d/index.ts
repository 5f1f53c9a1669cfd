import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { Sample3D } from './game';

registerTask('SAMPLE_3D', Sample3D, ASSETS);

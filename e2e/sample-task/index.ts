import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { SampleTask } from './game';

registerTask('SAMPLE_TASK', SampleTask, ASSETS);

import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { SampleBase } from './game';

registerTask('SAMPLE_BASE', SampleBase, ASSETS);

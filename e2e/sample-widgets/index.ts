import { registerTask } from '#task-framework/core/entry';
import { ASSETS } from './assets';
import { SampleWidgets } from './game';

registerTask('SAMPLE_WIDGETS', SampleWidgets, ASSETS);

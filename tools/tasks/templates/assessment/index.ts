import { registerTask } from '#task-framework/classic/first-generation/entry';
import { ASSETS } from './assets';
import { Test } from './task';

registerTask('NEW_TASK', Test, ASSETS);

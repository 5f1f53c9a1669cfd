/*
 * Registers the task's class and its assets under the task's key.
 */
import { registerTask } from '#task-framework/classic/entry';
import { ASSETS } from './assets';
import { ObjectsTask } from './task';

registerTask('OBJECTS_SEEN_OR_HEARD_BEFORE', ObjectsTask, ASSETS);

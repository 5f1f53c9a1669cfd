import { registerTask } from '#task-framework/core/entry';
import { Canvas2DTask } from '#task-framework/game/canvas-2d-task';

/** A game without any content: what it costs is what the framework costs. It stands in the place of the sample. */
registerTask('SAMPLE_TASK', Canvas2DTask, [
  { id: 'levelsConfig', type: 'xml', path: '/assets/xml/levelsConfig.xml' },
]);

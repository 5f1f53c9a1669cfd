/// <reference types="playcanvas" />
import { registerTask } from '#task-framework/core/entry';
import { Scene3DTask } from '#task-framework/scene3d/scene-3d-task';

/** The same in 3D. */
registerTask('SAMPLE_3D', Scene3DTask, [
  { id: 'levelsConfig', type: 'xml', path: '/assets/xml/levelsConfig.xml' },
]);

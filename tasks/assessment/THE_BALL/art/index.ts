/*
 * Takes the shared tracking art and gives it the large ball as its atlas.
 */
import { LARGE_BALL_FRAMES, TRACKING_ART } from '#task-framework/classic/tracking/art';
import type { Art } from '#task-framework/task-folder/art';

export default { ...TRACKING_ART, atlas: LARGE_BALL_FRAMES } satisfies Art;

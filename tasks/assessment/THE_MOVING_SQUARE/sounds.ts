/*
 * Maps the continuous fail sound to the 'away' effect.
 */
import type { Sounds } from '#task-framework/task-folder/sounds';

export default { soundFailContinous: { effect: 'away' } } satisfies Sounds;

/*
 * Renders a sound for each message from the parent thread and posts back either the file or the
 * error's text, so a recipe that fails still gets an answer.
 */
import { parentPort } from 'node:worker_threads';
import type { SoundRecipe } from '#task-framework/task-folder/sounds';
import { type SoundFormat, renderSound } from './render';

export interface RenderJob {
  recipe: SoundRecipe;
  format: SoundFormat;
}
export type RenderAnswer = { file: Uint8Array } | { error: string };

parentPort?.on('message', async ({ recipe, format }: RenderJob) => {
  let answer: RenderAnswer;
  try {
    answer = { file: await renderSound(recipe, format) };
  } catch (error) {
    answer = { error: error instanceof Error ? error.message : String(error) };
  }
  parentPort?.postMessage(answer);
});

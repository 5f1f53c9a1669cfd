import type { Game } from './game';
import type { WordQuestWord } from './grid';

/** Where the pictures of all words lie. */
export const FOLDER = '/assets/img/words/';

/** The texture of a word's picture. */
export const pictureOf = (key: string) => `${FOLDER}${key}.png`;

/** Settles when all have come or failed: a picture that doesn't arrive holds up no trial. */
export async function loadPictures(task: Game, words: readonly WordQuestWord[]): Promise<void> {
  const load = (path: string) =>
    task.loadPicture(path).catch(() => task.dispatchLoadingError(task.urlOf(path)));
  await Promise.all(words.map(({ key }) => load(pictureOf(key))));
}

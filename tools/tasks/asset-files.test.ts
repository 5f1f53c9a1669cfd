/*
 * Checks how audio assets become files, without rendering any sound. A fake studio returns each
 * recipe as JSON, so a test can read back which word and language ended up at which path. The
 * other cases pair a sound with the wrong kind of path and expect an error that names the asset.
 */
import { expect, it, vi } from 'vitest';
import { wordSounds } from '#task-framework/classic/spoken-words';
import type { Sounds } from '#task-framework/task-folder/sounds';
import type { RenderJob } from '../sound/render-worker';
import { type Sources, makeAsset, placeOf } from './asset-files';

// Replaces only the cache, so that each call reaches the fake studio and nothing is kept between
// runs.
vi.mock(import('./files'), async (original) => ({
  ...(await original()),
  cached: (_parts, make) => make(),
}));

const sounds: Sounds = {
  soundTurtle: { spoken: { en_US: 'turtle', es_ES: 'tortuga' } },
  soundFail: { effect: 'wrong' },
};
/** Its files hold the recipe. */
const studio = { render: async ({ recipe }: RenderJob) => Buffer.from(JSON.stringify(recipe)) };
const sources = { ready: new Map(), sounds, studio } as unknown as Sources;

it.each([
  ['en_US', 'turtle'],
  ['es_ES', 'tortuga'],
])('speaks a word where a test with texts in %s looks for it', async (language, word) => {
  // The asset is declared once with "{lang}", then looked up under the path of a single language.
  const files = await makeAsset(wordSounds(['turtle'], '{lang}')[0], sources);
  const [{ path }] = wordSounds(['turtle'], language);
  expect(JSON.parse(String(files.get(placeOf(path))))).toEqual({ word, language });
});

it.each([
  { id: 'soundTurtle', path: 'sound/turtle.mp3' },
  { id: 'soundFail', path: 'sound/{lang}/fail.mp3' },
])('names the asset when $id has the path $path', async ({ id, path }) => {
  const made = makeAsset({ id, type: 'audio', path }, sources);
  await expect(made).rejects.toThrow(`asset "${id}": ${path}`);
});

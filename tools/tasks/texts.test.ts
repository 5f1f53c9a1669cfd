import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { readTexts } from './texts';

let folder: string;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'texts-'));
  await mkdir(join(folder, 'texts'));
  await writeFile(join(folder, 'texts/en.json'), '{ "TEXT_NEXT": "Next", "TEXT_HINT": "Hint" }');
  await writeFile(join(folder, 'texts/es.json'), '{ "TEXT_NEXT": "Siguiente" }');
  await writeFile(join(folder, 'texts/index.ts'), 'export default {};');
});

afterAll(() => rm(folder, { recursive: true }));

it('joins the texts that a task makes with those of its files, in each language', async () => {
  const made = { en: { WORD: 'crab' }, es: { WORD: 'cangrejo' } };
  expect(await readTexts(folder, made)).toEqual({
    en: { WORD: 'crab', TEXT_NEXT: 'Next', TEXT_HINT: 'Hint' },
    es: { WORD: 'cangrejo', TEXT_NEXT: 'Siguiente', TEXT_HINT: 'Hint' },
  });
});

it('names the keys that English lacks', async () => {
  const texts = readTexts(folder, { es: { WORD: 'cangrejo' } });
  await expect(texts).rejects.toThrow('"es" have keys that English lacks: WORD');
});

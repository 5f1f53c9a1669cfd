import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { joinTexts } from './texts';

it('joins the texts of shell and tasks and names a key that comes twice', () => {
  const folder = mkdtempSync(join(tmpdir(), 'mindyard-texts-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const write = (name: string, texts: object) => {
    writeFileSync(join(folder, name), JSON.stringify(texts));
    return join(folder, name);
  };
  const shell = write('shell.en.json', { HELP: 'Help' });
  const snake = write('snake.json', { SNAKE_NAME: 'Snake' });
  expect(joinTexts([shell, snake])).toEqual({ HELP: 'Help', SNAKE_NAME: 'Snake' });
  expect(() => joinTexts([shell, snake, write('copy.json', { SNAKE_NAME: '' })])).toThrow(
    /copy\.json has the text SNAKE_NAME/,
  );
});

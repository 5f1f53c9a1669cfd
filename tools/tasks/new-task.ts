// Makes the folder of a new task, small but playable: npx tsx tools/tasks/new-task.ts training|assessment KEY
import { existsSync } from 'node:fs';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { filesBelow } from './files';
import { ROOT } from './places';

const [kind = '', key = ''] = process.argv.slice(2);

async function makeFolder(): Promise<void> {
  if (!['training', 'assessment'].includes(kind) || !/^[A-Z][A-Z\d_]*$/.test(key)) {
    throw new Error('Say training or assessment and a key, as in: training WATER_LILIES');
  }
  const folder = join(ROOT, 'tasks', kind, key);
  if (existsSync(join(folder, 'index.ts'))) throw new Error(`tasks/${kind}/${key} has its code`);

  const template = join(ROOT, 'tools/tasks/templates', kind);
  for (const path of filesBelow(template)) {
    const target = join(folder, path);
    const text = await readFile(join(template, path), 'utf8');
    await mkdir(dirname(target), { recursive: true });
    const own = text
      // Tasks know the engine's types from their own tsconfig.json.
      .replace('/// <reference types="phaser" />\n', '')
      .replaceAll('NEW_TASK', key)
      .replace('NEW_NAME', nameOf(key));
    await writeFile(target, own, { flag: 'wx' });
  }
  console.log(`tasks/${kind}/${key} is there.
Give it a row in app/core/model/task-table.ts: ${key}: { kind: '${kind}', skills: ['RESPONSE_TIME'] },
Then it is in the app after npm start, and by itself at /assets/tasks/${kind}/${key}/`);
}

/** WATER_LILIES becomes "Water Lilies". */
const nameOf = (key: string) =>
  key
    .split('_')
    .map((word) => word[0] + word.slice(1).toLowerCase())
    .join(' ');

makeFolder().catch((error: Error) => {
  console.error(error.message);
  process.exitCode = 1;
});

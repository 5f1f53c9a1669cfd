import { availableParallelism } from 'node:os';

export interface Build {
  name: string;
  build: () => Promise<'built' | 'same' | void>;
}

/** Builds things side by side. One that fails doesn't keep the others from being built. */
export async function buildAllOf(builds: readonly Build[]): Promise<boolean> {
  const waiting = [...builds];
  const results: boolean[] = [];
  const buildNext = async () => {
    for (let next = waiting.shift(); next; next = waiting.shift()) results.push(await report(next));
  };
  await Promise.all(Array.from({ length: availableParallelism() }, buildNext));
  return results.every((isDone) => isDone);
}

/** Says how it went. */
async function report({ name, build }: Build): Promise<boolean> {
  const start = performance.now();
  try {
    const result = await build();
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    if (result === 'built') console.log(`${name}: built in ${seconds} s`);
    // `npm start` waits for what has been opened.
    process.send?.(name);
    return true;
  } catch (error) {
    const lines = (error as Error).message.split('\n');
    console.error(lines.map((line) => `${name}: ${line}`).join('\n'));
    return false;
  }
}

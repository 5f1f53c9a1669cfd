import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

/** What a first visit may load before the first screen stands, compressed. */
export const firstLoadLimitKb = 350;

/** The part of the bundler's report that tells which script needs which. */
export interface BuildReport {
  outputs: Record<string, { entryPoint?: string; imports: { path: string; kind: string }[] }>;
}

/** The scripts of the app's start and of the welcome screen, with all that they import at once. */
export function firstScripts({ outputs }: BuildReport): string[] {
  const waiting = Object.keys(outputs).filter(
    (name) =>
      name.endsWith('.js') && /app\/main\.ts$|\/welcome/.test(outputs[name].entryPoint ?? ''),
  );
  const found = new Set<string>();
  for (let script = waiting.pop(); script; script = waiting.pop()) {
    if (found.has(script)) continue;
    found.add(script);
    for (const { path, kind } of outputs[script]?.imports ?? []) {
      if (kind === 'import-statement') waiting.push(path);
    }
  }
  return [...found];
}

export function printFirstLoad(site: string, report: BuildReport) {
  const sizes = firstScripts(report)
    .map((script) => ({
      script,
      kb: brotliCompressSync(readFileSync(join(site, script))).length / 1024,
    }))
    .sort((a, b) => b.kb - a.kb);
  const total = sizes.reduce((sum, { kb }) => sum + kb, 0);

  console.log('Scripts of a first visit, compressed:');
  for (const { script, kb } of sizes) console.log(`${kb.toFixed(1).padStart(8)} KB  ${script}`);
  console.log(`${total.toFixed(1).padStart(8)} KB  in all, of ${firstLoadLimitKb} KB allowed`);
  if (total > firstLoadLimitKb) {
    throw new Error('A first visit loads too much script. Load more of it only when it is needed.');
  }
}

import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

/** What a first visit may load before the first screen stands, compressed. */
const firstLoadLimitKb = 350;

/** The part of the bundler's report that tells which script needs which. */
export interface BuildReport {
  outputs: Record<string, { entryPoint?: string; imports: { path: string; kind: string }[] }>;
}

/** The welcome screen opens once the document store has been asked for a session. */
const firstEntryPoints = /app\/main\.ts$|\/welcome|\/pouchdb-browser\//;

/** The scripts of the app's start and of the welcome screen, with all that they import at once. */
export function firstScripts({ outputs }: BuildReport): string[] {
  const waiting = Object.keys(outputs).filter(
    (name) => name.endsWith('.js') && firstEntryPoints.test(outputs[name].entryPoint ?? ''),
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
  const large = sizes.filter(({ kb }) => kb >= 5);
  const sum = (scripts: typeof sizes) => scripts.reduce((all, { kb }) => all + kb, 0);
  const total = sum(sizes);

  const print = (kb: number, what: string) =>
    console.log(`${kb.toFixed(1).padStart(8)} KB  ${what}`);
  console.log('Scripts of a first visit, compressed:');
  for (const { script, kb } of large) print(kb, script);
  print(total - sum(large), `${sizes.length - large.length} smaller ones`);
  print(total, `in all, of ${firstLoadLimitKb} KB allowed`);
  if (total > firstLoadLimitKb) {
    throw new Error('A first visit loads too much script. Load more of it only when it is needed.');
  }
}

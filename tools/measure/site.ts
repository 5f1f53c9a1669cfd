import { type Page, chromium } from '@playwright/test';
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { ensureChromium, findChromium } from '../chromium.mjs';
import { giveUp, project, run } from '../prepare.mjs';

interface Look {
  width?: number;
  height?: number;
  /** Settings of Chromium. */
  flags?: string[];
}

/** WebGL without a graphics card takes all of the machine. So games draw on a plain canvas. */
export const WITHOUT_WEBGL = '--disable-3d-apis';

/** Each page has a browser of its own, with an empty cache. */
export type OpenPage = (look?: Look) => Promise<Page>;

/**
 * Builds the site, serves it with data of its own, and prints what `measure` finds out in its pages.
 * `SITE_DIR` names a site that is built already.
 */
export async function measureSite(
  title: string,
  measure: (openPage: OpenPage) => Promise<Record<string, string | number>>,
): Promise<void> {
  process.chdir(project);
  ensureChromium();
  if (!process.env['SITE_DIR'] && !run(['tsx', 'tools/build.ts'])) {
    giveUp('The app could not be built: see above.');
  }
  const dataDir = mkdtempSync(join(tmpdir(), 'mindyard-measure-'));
  const services = spawn(process.execPath, ['--import', 'tsx', 'local-services/main.ts'], {
    env: { PORT: '0', ...process.env, DATA_DIR: dataDir },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  const ends = [() => services.kill(), () => rmSync(dataDir, { recursive: true, force: true })];
  try {
    const [words] = (await once(services.stdout, 'data')) as [Buffer];
    services.stdout.resume();
    const [baseURL] = /http:\S+/.exec(words.toString())!;

    const rows = await measure(
      async ({ width = 1008, height = 706, flags = [WITHOUT_WEBGL] } = {}) => {
        const browser = await chromium.launch({
          executablePath: findChromium(),
          args: flags,
        });
        ends.unshift(() => browser.close());
        const page = await browser.newPage({
          baseURL,
          viewport: { width, height },
          locale: 'en-US',
        });
        page.on('pageerror', (error) => console.error(error.message));
        // The compiler of these scripts names functions by a helper that pages don't have.
        await page.addInitScript('globalThis.__name = (value) => value');
        // Without the panels of developers.
        await page.addInitScript("window['$rootScope.isProduction'] = true");
        return page;
      },
    );

    const width = Math.max(...Object.keys(rows).map((name) => name.length));
    console.log(`\n${title}`);
    for (const [name, value] of Object.entries(rows)) {
      console.log(`  ${name.padEnd(width)}  ${value}`);
    }
  } finally {
    for (const end of ends) await end();
  }
}

/** The value below which the given share of all values lies. */
export function quantile(values: readonly number[], share: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.round(share * (sorted.length - 1))];
}

export const ms = (value: number, digits = 1) => `${value.toFixed(digits)} ms`;

import { defineConfig } from '@playwright/test';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { findChromium } from './tools/chromium.mjs';

/** Asks the system for a port that nobody uses. */
const freePort = () =>
  new Promise<string>((resolve) => {
    const probe = createServer().listen(0, '127.0.0.1', () => {
      const address = probe.address();
      probe.close(() => resolve(typeof address === 'object' ? String(address?.port) : ''));
    });
  });

// This file is read again in each worker, which must find the same port.
if (!process.env['BROWSER_TEST_PORT']) {
  process.env['BROWSER_TEST_PORT'] = await freePort();
  const folder = mkdtempSync(join(tmpdir(), 'mindyard-browser-tests-'));
  process.env['BROWSER_TEST_DATA'] = folder;
  process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
}
const port = process.env['BROWSER_TEST_PORT'] ?? '';
const dataDir = process.env['BROWSER_TEST_DATA'] ?? '';
const address = `http://127.0.0.1:${port}`;

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.spec.ts',
  outputDir: 'test-results/browser',
  fullyParallel: true,
  // A shared machine may stall for seconds, and without a graphics card games load slowly.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  // The report names as flaky what passes only then.
  retries: 1,
  reporter: [['list'], ['json', { outputFile: 'test-results/browser.json' }]],
  use: {
    baseURL: address,
    locale: 'en-US',
    screenshot: 'only-on-failure',
    trace: 'on-first-retry',
    // WebGL without a graphics card takes twice the time; the test of Candy Factory has it.
    launchOptions: { executablePath: findChromium(), args: ['--disable-3d-apis'] },
  },
  webServer: {
    command: 'npx tsx local-services/main.ts',
    url: address,
    env: { PORT: port, DATA_DIR: dataDir },
  },
});

import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { ensureChromium } from './chromium.mjs';
import { giveUp, prepare, project, run } from './prepare.mjs';

const reports = join(project, 'test-results');
const typedFolders = [
  'host-contract',
  'task-framework',
  'task-loader',
  'tasks',
  'local-services',
  'tools',
];

/** Each part gives the numbers of what passed and failed. */
const parts = {
  lint: () => steps(['eslint', '.'], ['prettier', '--check', '--log-level', 'warn', '.']),
  types: () =>
    steps(
      ['ngc', '-p', 'app/tsconfig.json', '--noEmit'],
      ['tsc', '-p', 'app/tsconfig.tests.json'],
      ...typedFolders.map((folder) => ['tsc', '-p', folder]),
    ),
  unit: () => {
    const report = join(reports, 'unit.json');
    return cases(report, 'unit', [
      ...['vitest', 'run', '--reporter=default', '--reporter=json'],
      `--outputFile.json=${report}`,
    ]);
  },
  build: () => steps(['tsx', 'tools/build.ts']),
  production: () => steps(['tsx', 'tools/build.ts', '--production', '--sample-settings']),
  browser: () => {
    ensureChromium();
    if (!run(['tsx', 'tools/build.ts'])) return { passed: 0, failed: 1 };
    return cases(join(reports, 'browser.json'), 'browser', ['playwright', 'test']);
  },
};

function steps(...commands) {
  const passed = commands.filter((command) => {
    const isFine = run(command);
    if (!isFine) console.error(`Failed: ${command.join(' ')}`);
    return isFine;
  }).length;
  return { passed, failed: commands.length - passed };
}

/** Runs a test program and reads the numbers in its report. */
function cases(report, kind, command) {
  mkdirSync(reports, { recursive: true });
  rmSync(report, { force: true });
  const isFine = run(command);
  const { numPassedTests, numFailedTests, stats } = existsSync(report)
    ? JSON.parse(readFileSync(report, 'utf8'))
    : {};
  const passed = (kind === 'unit' ? numPassedTests : stats?.expected + stats?.flaky) || 0;
  const failed = (kind === 'unit' ? numFailedTests : stats?.unexpected) || 0;
  // A test file that can't even be read has no failed case.
  return { passed, failed: isFine ? failed : Math.max(failed, 1) };
}

const asked = process.argv.slice(2);
const unknown = asked.find((name) => !(name in parts));
if (unknown)
  giveUp(`There is no part "${unknown}". The parts are: ${Object.keys(parts).join(', ')}.`);

prepare();
const results = (asked.length ? asked : Object.keys(parts)).map((name) => {
  console.log(`\n--- ${name}`);
  return { name, ...parts[name]() };
});

console.log('');
for (const { name, passed, failed } of results) {
  console.log(`${failed ? 'FAILED' : 'passed'}  ${name}: ${passed} passed, ${failed} failed`);
}
const sum = (field) => results.reduce((total, result) => total + result[field], 0);
console.log(`${sum('passed')} passed, ${sum('failed')} failed`);
process.exit(sum('failed') ? 1 : 0);

import { copyFileSync, existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { checkProductionSettings } from '../settings/check';
import { giveUp, project, run } from './prepare.mjs';
import { contentHash, filesUnder } from './site/files';
import { BuildReport, printFirstLoad } from './site/first-load';
import { writeIcons } from './site/icons';
import { listLicences } from './site/licences';
import { writePhonePackage } from './site/phone-package';
import { copyAssets, writeDrawnPictures } from './site/pictures';
import { writeTexts } from './site/texts';
import { filesBelow, writeWhole } from './tasks/files';
import { publishFramePage } from './tasks/frame-page';

// Builds what is out of date into dist/site: npx tsx tools/build.ts
// With --without-tasks: only what the app needs to start.
// With --production: the site to publish, with settings/production.ts, into dist/production/browser, and what the
// phone apps take in, into dist/production/phone.
// With --sample-settings: the same where there are no settings yet, to see that it can be built.
process.chdir(project);

const isProduction = process.argv.includes('--production');
const site = isProduction ? 'dist/production/browser' : 'dist/site';
const stampFile = isProduction ? 'dist/production/built.json' : 'dist/built.json';

interface Step {
  what: string;
  /** The step is left out while these files and folders are what they were. */
  madeFrom: string[];
  only?: RegExp;
  make: () => void | Promise<void>;
}

const steps: Step[] = [
  {
    what: 'app',
    madeFrom: ['app', 'host-contract', 'settings', 'angular.json', 'tsconfig.json'],
    make: buildApp,
  },
  {
    what: 'texts and pictures',
    madeFrom: ['assets', 'relaxation', 'tasks', 'tools/site'],
    only: /^assets|^relaxation|^tools|app-texts\.\w+\.json$|icon\.svg$|MANDALA\/art/,
    make: async () => {
      copyAssets(site);
      writeTexts(site);
      await writeDrawnPictures(site);
      await writeIcons(site);
    },
  },
  {
    what: 'page for tasks',
    madeFrom: ['task-loader', 'host-contract', 'tools/engine', 'tools/tasks'],
    make: () => publishFramePage(isProduction),
  },
];
if (!process.argv.includes('--without-tasks')) {
  const edition = isProduction ? ['--production'] : [];
  steps.push({
    what: 'tasks',
    madeFrom: [
      ...['tasks', 'task-framework', 'task-loader', 'host-contract', 'e2e', 'tools'],
      'app/core/model/task-table.ts',
    ],
    make: () => build(['tsx', 'tools/tasks/build.ts', ...edition]),
  });
  steps.push({
    what: 'relaxation media',
    madeFrom: [
      ...['relaxation', 'task-framework/core/random.ts', 'task-framework/task-folder', 'tools'],
      'tasks/training/MANDALA/art',
    ],
    make: () => build(['tsx', 'tools/media/build.ts', ...edition]),
  });
}

function build(command: string[], options = {}) {
  if (!run(command, options)) throw new Error(`"${command.join(' ')}" failed.`);
}

function buildApp() {
  const target = isProduction
    ? ['--configuration', 'production', '--output-path', 'dist/production']
    : ['--configuration', 'development'];
  build(['ng', 'build', '--stats-json', ...target], { isQuiet: true });

  const folder = isProduction ? 'dist/production' : site;
  const licences = readFileSync(join(folder, '3rdpartylicenses.txt'), 'utf8');
  writeFileSync(join(site, '3rdpartylicenses.txt'), listLicences(licences));

  const reportFile = join(folder, 'stats.json');
  const report = JSON.parse(readFileSync(reportFile, 'utf8')) as BuildReport;
  rmSync(reportFile);
  removeEarlierScripts(report);
  printFirstLoad(site, report);
}

/** Names change with the content, so each build would add its files to those of the last. */
function removeEarlierScripts({ outputs }: BuildReport) {
  for (const name of filesBelow(site)) {
    const isHashed = /^(media\/)?[^/]+-[A-Z0-9]{8}\.\w+(\.map)?$/.test(name);
    if (isHashed && !(name in outputs)) rmSync(join(site, name));
  }
}

async function checkSettings() {
  const own = 'settings/production.ts';
  const sample = 'settings/production.sample.ts';
  if (!existsSync(own) && process.argv.includes('--sample-settings')) {
    copyFileSync(sample, own);
    process.once('exit', () => rmSync(own));
    process.once('SIGINT', () => process.exit(130));
  }
  if (!existsSync(own)) giveUp(`Copy ${sample} to ${own} and fill in your addresses and keys.`);

  const { deploymentSettings } = await import(pathToFileURL(resolve(own)).href);
  const faults = checkProductionSettings(deploymentSettings);
  if (faults.length) giveUp(`${own}:\n${faults.join('\n')}`);
}

if (isProduction) await checkSettings();

const built: Record<string, string> =
  existsSync(site) && existsSync(stampFile) ? JSON.parse(readFileSync(stampFile, 'utf8')) : {};

try {
  for (const { what, madeFrom, only = /./, make } of steps) {
    const files = ['.browserslistrc', 'package-lock.json', ...madeFrom]
      .flatMap((path) => filesUnder(path))
      .filter((file) => only.test(file) && !/\.(test|spec)\.ts$/.test(file));
    const state = contentHash(files);
    if (built[what] === state) continue;

    console.log(`Building the ${what}.`);
    await make();
    built[what] = state;
    await writeWhole(stampFile, JSON.stringify(built));
  }
  if (isProduction) writePhonePackage(site, 'dist/production/phone');
} catch (error) {
  giveUp(error instanceof Error ? error.message : String(error));
}

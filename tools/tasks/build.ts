// Builds tasks into the site: npx tsx tools/tasks/build.ts [KEY…] [--production] [--watch]
// Without keys it builds all tasks. The samples of the browser tests stay out of a production build.
import { execFile } from 'node:child_process';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { parseArgs, promisify } from 'node:util';
import sharp from 'sharp';
import { buildAllOf } from '../reported-builds';
import { Studio } from '../sound/studio';
import { hashOf } from './files';
import { publishFramePage } from './frame-page';
import { ROOT } from './places';
import { type Edition, hashOfCommonSources, publishTask } from './publish';
import { findTasks } from './task-folder';
import { whenSourcesChange } from './watch';

const { values: options, positionals: keys } = parseArgs({
  allowPositionals: true,
  options: { production: { type: 'boolean' }, watch: { type: 'boolean' } },
});

/**
 * Returns whether everything was built instead of ending the process, since watching calls it
 * again after a change. Tasks are looked up anew each time, so added ones are found.
 */
async function buildAll(): Promise<boolean> {
  const all = await findTasks();
  const unknown = keys.filter((key) => !all.some((task) => task.key === key));
  if (unknown.length > 0) {
    console.error(`There is no task ${unknown.join(', ')}`);
    return false;
  }
  // Keys win over the edition: a sample named by its key is built even with --production.
  const tasks = all.filter(({ key, isSample }) =>
    keys.length > 0 ? keys.includes(key) : !(isSample && options.production),
  );

  // One studio serves all tasks of a run, and its workers are ended even when a build fails.
  const studio = await Studio.open();
  try {
    const edition = await newEdition(studio);
    const page = { name: 'task page', build: () => publishFramePage(edition.isProduction) };
    const isPageBuilt = await buildAllOf([page]);
    const builds = tasks.map((task) => ({
      name: task.key,
      build: () => publishTask(task, edition),
    }));
    // The tasks come first in this expression, so they are built even if the task page failed.
    return (await buildAllOf(builds)) && isPageBuilt;
  } finally {
    await studio.close();
  }
}

async function newEdition(studio: Studio): Promise<Edition> {
  // The text of these two modules becomes part of the cache keys of pictures, so editing either
  // makes pictures anew. Code that shapes pictures but lives elsewhere would have to be added.
  const pictureSources = ['atlas.ts', 'pictures.ts'].map((file) =>
    readFile(join(ROOT, 'tools/tasks', file)),
  );
  const isProduction = options.production ?? false;
  // With both flags the mode is "watched", though `isProduction` stays true.
  const mode = options.watch ? 'watched' : isProduction ? 'production' : 'development';
  return {
    studio,
    pictureCode: hashOf(JSON.stringify(sharp.versions), ...(await Promise.all(pictureSources))),
    isProduction,
    isWatched: options.watch ?? false,
    commonHash: hashOf(mode, hashOfCommonSources()),
    frameworkCommit: await readFrameworkCommit(),
  };
}

/** Branch, commit and time of the last change to the framework. */
async function readFrameworkCommit(): Promise<string> {
  const git = async (...values: string[]) =>
    (await promisify(execFile)('git', values, { cwd: ROOT })).stdout.trim();
  try {
    const branch = await git('rev-parse', '--abbrev-ref', 'HEAD');
    const folders = ['task-framework', 'host-contract'];
    // Gives branch, short hash and commit time in seconds, joined by colons. The fallback below
    // has the same three parts, so a build also works without git.
    return `${branch}:${await git('log', '-1', '--format=%h:%ct', '--', ...folders)}`;
  } catch {
    return 'unknown:unknown:0';
  }
}

// Setting the exit code, unlike calling `process.exit`, lets watching go on after a failed first
// build.
if (!(await buildAll())) process.exitCode = 1;
if (options.watch) whenSourcesChange(buildAll);

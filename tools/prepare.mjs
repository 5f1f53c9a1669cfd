// Plain JavaScript on Node's own modules: this runs before anything is installed.
import { spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync, readFileSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const project = fileURLToPath(new URL('..', import.meta.url));

/** Ends the whole run with one sentence instead of a stack. */
export function giveUp(sentence) {
  console.error(`\n${sentence}`);
  process.exit(1);
}

/**
 * Runs a command of the system or of an installed package and tells whether it went well.
 * @param {string[]} command
 * @param {{ environment?: Record<string, string>, isQuiet?: boolean }} [options] A quiet command
 *   shows what it has to say only when it fails.
 */
export function run([name, ...parameters], { environment = {}, isQuiet = false } = {}) {
  const binaries = join(project, 'node_modules', '.bin');
  const options = {
    cwd: project,
    stdio: isQuiet ? 'pipe' : 'inherit',
    maxBuffer: Infinity,
    env: { ...process.env, PATH: `${binaries}${delimiter}${process.env.PATH}`, ...environment },
  };
  // On Windows most commands are scripts: only a shell runs them, and it would part a path at each space.
  const line = [name, ...parameters.map((value) => `"${value}"`)].join(' ');
  const { status, stdout, stderr } =
    process.platform === 'win32'
      ? spawnSync(line, { ...options, shell: true })
      : spawnSync(name, parameters, options);
  if (isQuiet && status !== 0) console.error(`${stdout}${stderr}`);
  return status === 0;
}

/** Checks what the machine must bring, then installs the packages that are missing or outdated. */
export function prepare() {
  const { engines } = readJson('package.json');
  const [major, minor] = engines.node.match(/\d+/g).map(Number);
  const [ownMajor, ownMinor] = process.versions.node.split('.').map(Number);
  if (ownMajor < major || (ownMajor === major && ownMinor < minor)) {
    giveUp(
      `This needs Node ${major}.${minor} or newer, and here runs ${process.versions.node}: see nodejs.org.`,
    );
  }
  try {
    accessSync(project, constants.W_OK);
  } catch {
    giveUp(`The folder ${project} can't be written, so nothing can be installed or built there.`);
  }

  if (packagesAreInstalled()) return;
  console.log('Installing packages. This takes a minute or two.');
  if (!run(['npm', 'ci', '--no-audit', '--no-fund', '--loglevel=error'])) {
    giveUp(
      'The packages could not be installed: see above. Is there a connection to the npm registry?',
    );
  }
}

/** npm notes what it has installed in a lock file of its own. */
function packagesAreInstalled() {
  if (!existsSync(join(project, 'node_modules/.package-lock.json'))) return false;
  const installed = readJson('node_modules/.package-lock.json').packages;
  return Object.entries(readJson('package-lock.json').packages).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  );
}

const readJson = (path) => JSON.parse(readFileSync(join(project, path), 'utf8'));

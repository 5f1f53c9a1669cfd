import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { giveUp, run } from './prepare.mjs';

// The first one has no windows to draw, and starts in half the time.
const names = [
  'chromium-headless-shell',
  ...['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'],
];

/** The browser of this machine, or nothing: then Playwright looks for its own. */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => names.map((name) => join(folder, name))).find(existsSync);
}

export function ensureChromium() {
  if (findChromium()) return;
  console.log('Installing Chromium for the browser tests.');
  const isRoot = process.getuid?.() === 0;
  const fromDebian = isRoot && existsSync('/usr/bin/apt-get');
  const options = { environment: { DEBIAN_FRONTEND: 'noninteractive' }, isQuiet: true };
  if (fromDebian && run(['apt-get', 'update', '-q'], options)) {
    if (run(['apt-get', 'install', '-qy', names[0]], options)) return;
  }
  if (!run(['playwright', 'install', 'chromium'])) {
    giveUp('No Chromium could be installed. Install one and name it in CHROMIUM_PATH.');
  }
}

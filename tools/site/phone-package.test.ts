import { existsSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { writePhonePackage } from './phone-package';

it('packs the app for phones without the files that they download', () => {
  const folder = mkdtempSync(join(tmpdir(), 'mindyard-phone-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const files = {
    'index.html': true,
    'assets/tasks/phaser.min.js': true,
    'assets/tasks/playcanvas.min.js': true,
    'assets/tasks/training/MAHJONG/assets/tiles.png': true,
    'assets/tasks/training/SNAKE/assets/snake.png': false,
    'assets/tasks/assessment/THE_BALL/js/Task.min.js': false,
    'assets/tasksCode/assessment/THE_BALL/js/Task.min.js': true,
    'assets/spa/SOUNDSCAPES/CAMPFIRE/Sound.mp3': true,
    'assets/spa/SOUNDSCAPES/RAIN/Sound.mp3': false,
    'assets/spa/BREATHING/4-7-8_BREATHING/Portrait.mp4': false,
    'assets/spa/BREATHING/4-7-8_BREATHING/Icon@2x.png': true,
  };
  for (const path of Object.keys(files)) {
    mkdirSync(join(folder, 'site', dirname(path)), { recursive: true });
    writeFileSync(join(folder, 'site', path), '');
  }
  writePhonePackage(join(folder, 'site'), join(folder, 'phone'));
  const isPacked = (path: string) => existsSync(join(folder, 'phone', path));
  expect(Object.fromEntries(Object.keys(files).map((path) => [path, isPacked(path)]))).toEqual(
    files,
  );
});

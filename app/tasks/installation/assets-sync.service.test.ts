import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { writeTar } from '../../../tools/tasks/tar';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { SETTINGS } from '../../core/settings';
import { CloudLogDouble } from '../../data/testing/server-double';
import { AssetsSyncService, State } from './assets-sync.service';
import { causeOfFailure } from './install-errors';
import { Phone } from './testing/phone';

const settings = {
  production: true,
  omnibusVersion: 'v1',
  taskDownloadBaseUrl: 'https://tasks.test',
};
const urlOf = (path: string) => `https://tasks.test/omnibus/v1/spa/${path}.tar`;
const media = new Map(
  ['Sound.mp3', 'Portrait.mp4'].map((name) => [name, new Uint8Array(3000)] as const),
);
const archive = Uint8Array.from(writeTar(media, new Date(0)));
const archives = {
  [urlOf('SOUNDSCAPES/RAIN')]: archive,
  [urlOf('BREATHING/DEEP_BREATHING')]: archive,
};
const rain = { RAIN: 'SOUNDSCAPES' };
const breath = { DEEP_BREATHING: 'BREATHING' };
const mandala = { MANDALA_1: 'DIY_ART' };

let phone: Phone;
let sizeAnswer = () =>
  of({ status: 200, headers: new Headers({ 'Content-Length': String(archive.length) }) });

function start() {
  TestBed.configureTestingModule({
    providers: [
      { provide: SETTINGS, useValue: settings },
      { provide: CloudLogService, useValue: new CloudLogDouble() },
      { provide: MobileDeviceService, useValue: { nativeHttpHead: () => sizeAnswer() } },
    ],
  });
  const assets = TestBed.inject(AssetsSyncService);
  const states: string[] = [];
  const installed: string[] = [];
  assets.installAssetsState$.subscribe((state) => states.push(State[state]));
  assets.installedAsset$.subscribe(([section, item]) => installed.push(`${section}/${item}`));
  return { assets, states, installed };
}

beforeEach(() => {
  for (const name of ['log', 'error'] as const) {
    vi.spyOn(console, name).mockImplementation(() => undefined);
  }
  phone = new Phone(archives);
  phone.addFile('application/www/assets/spa/SOUNDSCAPES/RAIN/Icon@1x.png', 'icon');
  phone.addFile('application/www/assets/spa/DIY_ART/MANDALA_1/Icon@1x.png', 'icon');
  window.nativeBridge = phone.bridge;
});
afterEach(() => delete window.nativeBridge);

it('installs the items that lack their media, also over the rest of an old folder', async () => {
  phone.addFile('data/ondemand^v1^SOUNDSCAPES^RAIN/Portrait.jpg', 'old');
  const { assets, states, installed } = start();
  const progress: number[] = [];
  assets.installAssetsProgress$.subscribe((percent) => progress.push(percent));
  const run = assets.installAssetsIfRequired([mandala, rain, breath]);
  expect(assets.installAssetsIfRequired([])).toBe(run);
  expect(await run).toBe(true);

  expect(states).toEqual(['idle', 'downloadingData', 'decodingData', 'decodingData', 'idle']);
  expect(installed).toEqual(['SOUNDSCAPES/RAIN', 'BREATHING/DEEP_BREATHING']);
  // The phone tells it once in each download, at its half.
  expect(progress).toEqual([0, 0, 25, 75]);
  const places = await assets.areAssetsAvailable([rain, mandala]);
  expect(places['RAIN'].path).toBe('https://phone.test/data/ondemand%5Ev1%5ESOUNDSCAPES%5ERAIN');
  expect(places['MANDALA_1'].path).toMatch(/application.*MANDALA_1$/);
  expect(phone.pathsIn('data')).not.toContain('ondemand^v1^SOUNDSCAPES^RAIN/Portrait.jpg');
});

it.each([
  { fault: 'download_fail: 404', cause: 'network' },
  { fault: 'no space left on device', cause: 'disk' },
  { fault: new Error('QUOTA_EXCEEDED_ERR'), step: 4, cause: 'disk' },
  { fault: new Error('broken archive'), step: 4, cause: 'other' },
])('$fault ends the run, and the next one succeeds', async ({ fault, step = 2, cause }) => {
  sizeAnswer = () => throwError(() => 'No connection');
  const { assets, installed } = start();
  let steps = 0;
  phone.beforeStep = () => {
    if (++steps === step) throw fault;
  };
  const failure = await assets.installAssetsIfRequired([breath, rain]).catch((error) => error);
  expect(failure.errorCount).toBe(2);
  expect(causeOfFailure(failure.error)).toBe(cause);
  expect(assets.installAssetsState$.value).toBe(State.idle);

  expect(await assets.installAssetsIfRequired([breath, rain])).toBe(true);
  expect(installed).toHaveLength(2);
});

it('finds all items on the site when there is no device', async () => {
  delete window.nativeBridge;
  const { assets } = start();
  expect(await assets.installAssetsIfRequired([rain])).toBe(true);
  const { path } = (await assets.areAssetsAvailable([rain]))['RAIN'];
  expect(path).toBe(`${location.origin}/assets/spa/SOUNDSCAPES/RAIN`);
});

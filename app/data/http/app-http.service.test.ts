import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { AppHttp } from './app-http.service';

const native = vi.fn();
const web = vi.fn();
let pinCertificates: () => void;
let http: AppHttp;

beforeEach(() => {
  native.mockReset().mockResolvedValue({ status: 200, headers: {}, body: '{"from": "native"}' });
  web.mockReset().mockImplementation(async () => new Response('{"from": "web"}'));
  vi.stubGlobal('fetch', web);
  vi.stubGlobal('nativeBridge', { http: { request: native } });
  const bridgeReady = new Promise<void>((resolve) => (pinCertificates = resolve));
  TestBed.resetTestingModule().configureTestingModule({
    providers: [{ provide: MobileDeviceService, useValue: { isDevice: true, bridgeReady } }],
  });
  http = TestBed.inject(AppHttp);
});

afterEach(() => vi.unstubAllGlobals());

it('asks outside servers through the native layer, once their certificates are pinned', async () => {
  const answer = http.request({ method: 'PUT', url: 'https://brand.test/user', body: { a: 1 } });
  await new Promise((resolve) => setTimeout(resolve));
  expect(native).not.toHaveBeenCalled();

  pinCertificates();
  expect(await answer).toEqual({ from: 'native' });
  const headers = { 'Content-Type': 'application/json' };
  expect(native).toHaveBeenCalledWith('PUT', 'https://brand.test/user', headers, '{"a":1}');
  expect(web).not.toHaveBeenCalled();
});

it('gives up when the certificates are never pinned, and sends nothing afterwards', async () => {
  vi.useFakeTimers();
  const failed = http.request({ method: 'GET', url: 'https://brand.test/user' }).catch((e) => e);
  await vi.advanceTimersByTimeAsync(60_000);
  vi.useRealTimers();
  expect(await failed).toMatchObject({ status: 598 });

  pinCertificates();
  await new Promise((resolve) => setTimeout(resolve));
  expect(native).not.toHaveBeenCalled();
});

it("reads the app's own files through the web view", async () => {
  expect(await http.request({ method: 'GET', url: 'assets/list.json' })).toEqual({ from: 'web' });
});

it.each([
  { status: 3, told: 3 },
  { status: 598, told: 598 },
  { status: undefined, told: 598 },
])('tells a dead connection, $status to the native layer, as $told', async ({ status, told }) => {
  pinCertificates();
  native.mockRejectedValue({ status, url: 'https://brand.test/user?secret' });

  const failed = http.request({ method: 'GET', url: 'https://brand.test/user' });

  await expect(failed).rejects.toEqual({
    status: told,
    statusText: '',
    error: expect.stringMatching(/./),
  });
});

import { ElementRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ShopPage } from '../../../settings/deployment-settings';
import { CloudLogService } from '../../core/cloud-log.service';
import { MobileDeviceService } from '../../core/device/mobile-device.service';
import { NativeBridge } from '../../core/device/native-bridge';
import { RemoteConfigService } from '../../core/remote-config.service';
import { SETTINGS } from '../../core/settings';
import { ProductCardComponent } from './product-card.component';
import { ShopHomeComponent } from './shop-home.component';

const events: string[] = [];

beforeEach(() => {
  events.length = 0;
  localStorage.clear();
  const analytics = { logEvent: async (name: string) => void events.push(name) };
  window.nativeBridge = { analytics } as unknown as NativeBridge;
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
});
afterEach(() => delete window.nativeBridge);

it.each([
  { stored: undefined, next: '1', logged: ['openShopUrl'] },
  { stored: '3', next: '4', logged: ['openShopUrl', 'trafficToKestrow'] },
  { stored: 'abc', next: '1', logged: ['openShopUrl'] },
])('a visit after "$stored" is number $next', ({ stored, next, logged }) => {
  const entry = 'kSolvaro.TimesInShopSection';
  if (stored) localStorage.setItem(entry, stored);
  TestBed.configureTestingModule({
    providers: [{ provide: CloudLogService, useValue: { logMessage: () => undefined } }],
  });
  TestBed.runInInjectionContext(() => new ShopHomeComponent());

  expect(localStorage.getItem(entry)).toBe(next);
  expect(events).toEqual(logged);
});

it.each<{ card: string; isDevice: boolean; page: ShopPage; event: string }>([
  { card: 'tessin', isDevice: true, page: 'buyDeTessinAtKestrow', event: 'kestrowDeTessin' },
  { card: 'varo', isDevice: false, page: 'buyFortixAtKestrow_30pills', event: 'kestrowVaro' },
])('the $card card opens its page outside the app, and then counts', (row) => {
  const { card, isDevice, page, event } = row;
  const localName = `qrv-solvaro-${card}-card`;
  const open = (address: string) => void events.push(address);
  vi.spyOn(window, 'open').mockImplementation((address) => open(String(address)) ?? null);
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      { provide: ElementRef, useValue: { nativeElement: { localName } } },
      { provide: MobileDeviceService, useValue: { isDevice, openUrl: open } },
      { provide: RemoteConfigService, useValue: {} },
    ],
  });
  TestBed.runInInjectionContext(() => new ProductCardComponent()).openPage();

  const address = TestBed.inject(SETTINGS).shopPageUrls[page];
  expect(events).toEqual([address, 'trafficToKestrow', `shop_${event}`]);
});

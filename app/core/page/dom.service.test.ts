/*
 * Checks which classes the service puts on the page body when it starts, and which ones a reset
 * takes off again. The service reads the device and the user agent in its constructor, so
 * startWith sets up both before it injects the service. The body outlives a test, which is why its
 * classes are cleared after each one.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { MobileDeviceService } from '../device/mobile-device.service';
import { DomService } from './dom.service';

const browser = { isDevice: false, isiOS: false, isAndroid: false };

function startWith(device: object, userAgent = ''): DomService {
  // Replaces the whole navigator: nothing but userAgent can be read from it during the test.
  vi.stubGlobal('navigator', { userAgent });
  TestBed.configureTestingModule({
    providers: [{ provide: MobileDeviceService, useValue: device }],
  });
  return TestBed.inject(DomService);
}

afterEach(() => {
  vi.unstubAllGlobals();
  document.body.className = '';
});

it.each([
  { name: 'app on an iPhone', device: { isDevice: true, isiOS: true }, expected: 'device-ios' },
  {
    name: 'Safari on an iPhone',
    device: browser,
    userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0) AppleWebKit/605 Version/17 Safari/604',
    expected: '',
  },
  {
    name: 'Firefox on Android',
    device: browser,
    userAgent: 'Mozilla/5.0 (Android 14; Mobile; rv:130.0) Gecko/130.0 Firefox/130.0',
    expected: 'desktop',
  },
  {
    name: 'Chrome on Linux',
    device: browser,
    userAgent: 'Mozilla/5.0 (X11; Linux) AppleWebKit/537 Chrome/130 Safari/537',
    expected: 'desktop',
  },
])('$name: "$expected"', ({ device, userAgent, expected }) => {
  startWith(device, userAgent);
  expect(document.body.className).toBe(expected);
});

it('takes off only the classes that screens have added', () => {
  const dom = startWith(browser);
  // Set past the service, so the reset must not touch it.
  document.body.classList.add('keyboardVisible');
  dom.addClassesToBody(['startFluid', 'greenFluid']);
  dom.removeClassFromBody('greenFluid');
  dom.resetBodyClasses();

  // 'desktop' comes from the constructor, since the empty user agent is no phone browser.
  expect(document.body.className).toBe('desktop keyboardVisible');
});

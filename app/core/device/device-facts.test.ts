import { expect, it } from 'vitest';
import {
  compareVersions,
  computeVersionCodeWithVersionString,
  homeIndicatorHeightInLandscape,
  isDevHost,
  isTablet,
  notchLeftSize,
} from './device-facts';

const lying = (width: number, height: number, pixelRatio: number) => ({
  width,
  height,
  pixelRatio,
  isLandscape: true,
});

it.each([
  { screen: lying(375, 812, 3), notch: 34, home: 21 },
  { screen: lying(430, 932, 3), notch: 50, home: 0 },
  { screen: lying(414, 896, 2), notch: 36, home: 21 },
  { screen: lying(834, 1194, 2), notch: 0, home: 20 },
  { screen: lying(375, 667, 2), notch: 0, home: 0 },
  { screen: { ...lying(375, 812, 3), isLandscape: false }, notch: 0, home: 0 },
])('insets of $screen', ({ screen, notch, home }) => {
  expect(notchLeftSize(screen)).toBe(notch);
  expect(homeIndicatorHeightInLandscape(screen)).toBe(home);
});

it.each([
  { platform: 'ios', screen: lying(768, 1024, 2), expected: true },
  { platform: 'ios', screen: lying(600, 1024, 2), expected: false },
  { platform: 'android', screen: lying(600, 960, 2), expected: true },
  { platform: 'browser', screen: lying(1080, 1920, 1), expected: false },
])('$platform with $screen.width points is a tablet: $expected', (device) => {
  expect(isTablet(device.platform, device.screen)).toBe(device.expected);
});

it.each([
  [' 2.10.1', 30_001],
  ['3.0', 30_000],
  ['1.2.3 beta', 12_003],
  ['3', 10_000],
  [undefined, 10_000],
])('the code of version "%s" is %i', (text, code) => {
  expect(computeVersionCodeWithVersionString(text)).toBe(code);
});

it.each([
  ['2.10.1', '3.0.0', -1],
  ['2.10', '2.9.9', 1],
  ['3.0', '3.0.0', 0],
])('version %s against %s: %i', (a, b, expected) => {
  expect(Math.sign(compareVersions(a, b))).toBe(expected);
});

it.each([
  { hostname: 'localhost', port: '8080', expected: true },
  { hostname: '192.168.0.7', port: '4200', expected: true },
  { hostname: '127.0.0.1', port: '8080', expected: false },
  { hostname: 'localhost', port: '80', expected: false },
])('$hostname:$port is a development host: $expected', ({ expected, ...address }) => {
  expect(isDevHost(address as Location)).toBe(expected);
});

/*
 * Checks DeviceDetector and Logger against a made-up window and navigator. Each case first calls
 * open, which builds the page from the case's flags, agent and address; the code under test reads
 * these globals when it is called, so stubbing them after the import is early enough. The stubs
 * are taken away after each test.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { DeviceDetector } from './device-detector';
import { Logger, type LogLevel } from './logger';

const chromeOnAndroid = 'Mozilla/5.0 (Linux; Android 14) Chrome/130.0 Mobile Safari/537.36';

interface Page {
  flags?: Record<string, unknown>;
  agent?: string;
  host?: string;
  port?: string;
  isFramed?: boolean;
}

function open({ flags = {}, agent = 'Firefox', host = 'a.com', port = '', isFramed }: Page) {
  const page: Record<string, unknown> = {
    location: { hostname: host, port },
    innerHeight: 767,
  };
  // A page that isn't framed is its own parent, as in browsers; the check for a frame compares the
  // two by identity.
  page['parent'] = isFramed ? {} : page;
  for (const [name, value] of Object.entries(flags)) page[`$rootScope.${name}`] = value;
  vi.stubGlobal('window', page);
  vi.stubGlobal('navigator', { userAgent: agent });
}

afterEach(() => vi.unstubAllGlobals());

describe('device detection', () => {
  it.each<Page & { is: string; isMobile: boolean; isWeb: boolean }>([
    { is: 'a page of its own', isMobile: true, isWeb: false },
    { is: 'inside a site', flags: { isInsideSite: true }, isMobile: false, isWeb: true },
    { is: 'a flag as text', flags: { isInsideSite: 'true' }, isMobile: true, isWeb: false },
    {
      is: 'inside a site on a phone',
      flags: { isInsideSite: true },
      agent: chromeOnAndroid,
      isMobile: true,
      isWeb: true,
    },
    {
      is: 'framed by a local server',
      isFramed: true,
      host: 'localhost',
      port: '8100',
      isMobile: false,
      isWeb: true,
    },
    {
      is: 'framed by another server',
      isFramed: true,
      host: '10.0.0.5',
      port: '8100',
      isMobile: true,
      isWeb: false,
    },
  ])('$is: phone $isMobile, site $isWeb', ({ isMobile, isWeb, ...page }) => {
    open(page);
    expect([DeviceDetector.isMobile(), DeviceDetector.isWeb()]).toEqual([isMobile, isWeb]);
    // The stubbed height of 767 is one below the tablet limit of 768, so even the phones here are
    // no tablets.
    expect(DeviceDetector.isTablet()).toBe(false);
  });
});

describe('logger', () => {
  it.each([
    { mode: 'error', isProduction: true, line: '🔴 [State] lost' },
    { mode: 'debug', isProduction: true, line: undefined },
    { mode: 'debug', isProduction: false, line: '⚪ [State] lost' },
    { mode: 'western_spy', isProduction: false, line: undefined },
    {
      mode: 'trace',
      isProduction: true,
      line: '🟡 [UNKNOWN] Unknown mode (trace) for message: [State] lost',
    },
  ])('$mode, production $isProduction: $line', ({ mode, isProduction, line }) => {
    open({ flags: { isProduction } });
    const print = vi.spyOn(console, 'log').mockImplementation(() => {});
    Logger.log('lost', mode as LogLevel, 'State');
    // Comparing the whole list of calls also proves that nothing else was printed, and that a
    // silent mode printed nothing.
    expect(print.mock.calls).toEqual(line ? [[line]] : []);
    print.mockRestore();
  });
});

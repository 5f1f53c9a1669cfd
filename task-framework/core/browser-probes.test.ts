/*
 * Feeds user agent texts to detectIE through a stubbed navigator.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { detectIE } from './browser-probes';

afterEach(() => vi.unstubAllGlobals());

// With Trident the number after "rv:" counts, so 11 and not 7. "Edg/" lacks the final "e" of
// "Edge/" and gives false.
it.each([
  { agent: 'Mozilla/4.0 (compatible; MSIE 8.0; Windows NT 6.1; Trident/4.0)', version: 8 },
  { agent: 'Mozilla/5.0 (Windows NT 10.0; Trident/7.0; rv:11.0) like Gecko', version: 11 },
  { agent: 'Mozilla/5.0 Chrome/64.0 Safari/537.36 Edge/18.17763', version: 18 },
  { agent: 'Mozilla/5.0 Chrome/130.0 Safari/537.36 Edg/130.0', version: false },
])('finds version $version in $agent', ({ agent, version }) => {
  vi.stubGlobal('navigator', { userAgent: agent });
  expect(detectIE()).toBe(version);
});

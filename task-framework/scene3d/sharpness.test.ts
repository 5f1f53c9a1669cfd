// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import { Sharpness } from './sharpness';

afterEach(() => void vi.unstubAllGlobals());

it.each([
  { what: 'a fast device', frameMs: 16, sharpness: 2 },
  {
    what: 'a device that soon is fast enough',
    // At ratio 2 a frame takes 60 ms, over the limit of 50; at 1.5 it takes 45, so the lowering
    // stops there.
    frameMs: (ratio: number) => 30 * ratio,
    sharpness: 1.5,
  },
  { what: 'a slow device', frameMs: 90, sharpness: 1 },
  { what: 'a weak phone', processor: 'Adreno (TM) 306', isMobile: true, frameMs: 16, sharpness: 1 },
  { what: 'a desktop of that name', processor: 'Adreno (TM) 306', frameMs: 16, sharpness: 2 },
])(
  'draws $sharpness pixels for one on $what',
  ({ processor, isMobile = false, frameMs, sharpness }) => {
    // Above the cap of 2, so a fast device ends at 2 and not at 3.
    vi.stubGlobal('devicePixelRatio', 3);
    const device = { maxPixelRatio: 1, unmaskedRenderer: processor };
    const picture = new Sharpness(device, { isMobile });
    // Checks are 5 seconds apart, so this leaves time for the two that bring a slow device from 2
    // to 1.
    for (let time = 0; time < 30_000;) {
      const ms = typeof frameMs === 'number' ? frameMs : frameMs(device.maxPixelRatio);
      picture.add(ms);
      time += ms;
    }
    expect(device.maxPixelRatio).toBe(sharpness);
  },
);

import { expect, it, vi } from 'vitest';
import { TitleMuting } from './title-muting';

it('shows the title once the bar has been scrolled past, with one look per frame', () => {
  const frames: FrameRequestCallback[] = [];
  vi.stubGlobal('requestAnimationFrame', (callback: FrameRequestCallback) => frames.push(callback));
  const area = document.createElement('div');
  const muting = new TitleMuting(area, 50);
  const scrollTo = (...offsets: number[]) => {
    for (area.scrollTop of offsets) area.dispatchEvent(new Event('scroll'));
    expect(frames).toHaveLength(1);
    frames.pop()!(0);
    return muting.isMuted();
  };

  expect(muting.isMuted()).toBe(true);
  expect(scrollTo(20, 49)).toBe(true);
  expect(scrollTo(10, 50)).toBe(false);
  expect(scrollTo(49)).toBe(true);

  muting.stop();
  area.dispatchEvent(new Event('scroll'));
  expect(frames).toHaveLength(0);
  vi.unstubAllGlobals();
});

/*
 * Checks that wishes made in quick succession each reach the device, and that a repeated one
 * doesn't.
 */
import { expect, it, vi } from 'vitest';

it('turns back for a screen that follows before the device has turned', async () => {
  const lock = vi.fn(async (_orientation: string) => undefined);
  // Stubbed before the import, because the module reads the screen's orientation once, as it
  // loads.
  vi.stubGlobal('screen', { orientation: Object.assign(new EventTarget(), { lock }) });
  const { OrientationLock } = await import('./orientation');
  const phone = new OrientationLock(false);

  await Promise.all([phone.lock('natural'), phone.lock('landscape'), phone.lock('natural')]);
  await phone.lock('natural');
  expect(lock.mock.calls.flat()).toEqual(['portrait', 'landscape-primary', 'portrait']);
  vi.unstubAllGlobals();
});

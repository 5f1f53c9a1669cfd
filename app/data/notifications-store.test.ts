import { beforeEach, expect, it, vi } from 'vitest';
import { DocumentStore } from './document-store';
import { NotificationRecord } from '../core/model/notification-record';
import { NotificationsStore } from './notifications-store';

let inbox: NotificationsStore;
const reportError = vi.fn();

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  reportError.mockClear();
  inbox = new NotificationsStore(
    new DocumentStore(`inbox-${Math.random()}`),
    () => '7',
    reportError,
  );
});

const message = (title: string, id: string, imageUrl?: string) =>
  new NotificationRecord(title, '', '', 'draw_AppIcon', imageUrl, false, { values: { _r: id } });

it('files a message once and keeps it as read', async () => {
  await inbox.storeNotification(message('First', 'a'));
  const [stored] = await inbox.getNotifications();
  await inbox.markNotificationAsHandled(stored);
  await inbox.markNotificationAsHandled(stored);

  expect(await inbox.storeNotification(message('Again', 'a'))).toBe(true);

  expect(await inbox.getNotifications()).toMatchObject([{ title: 'First', hasBeenHandled: true }]);
  expect(reportError).not.toHaveBeenCalled();
});

it('marks a message that was not read from the store', async () => {
  await inbox.storeNotification(message('First', 'a'));
  await inbox.markNotificationAsHandled(message('First', 'a'));
  await inbox.markNotificationAsHandled(message('Never stored', 'b'));

  expect(await inbox.getNotifications()).toMatchObject([{ messageId: 'a', hasBeenHandled: true }]);
});

it('tells of a message that it could not file', async () => {
  vi.spyOn(DocumentStore.prototype, 'put').mockRejectedValueOnce(new Error('disk full'));
  expect(await inbox.storeNotification(message('First', 'a'))).toBe(false);
  expect(reportError).toHaveBeenCalledOnce();
});

it('refuses a message that says nothing', async () => {
  await inbox.storeNotification(message('', 'a'));

  expect(await inbox.getNotifications()).toEqual([]);
  expect(reportError).toHaveBeenCalledWith(expect.stringMatching(/^EMPTY notification: /));
});

it.each([
  ['https://pictures.test/a.png', true],
  ['http://pictures.test/a.png', false],
  ['https://www.example.com/a.png', false],
  [undefined, false],
])('shows the picture %s: %s', (address, hasImage) => {
  expect(message('First', 'a', address).hasImage).toBe(hasImage);
});

import { beforeEach, expect, it, vi } from 'vitest';
import { DocumentStore, StoredDocument } from './document-store';

type Counter = StoredDocument & { count: number };

let store: DocumentStore;

// There is no IndexedDB here, so each store takes the road of a device without room.
beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  store = new DocumentStore(`store-${Math.random()}`);
});

it('opens in memory on a device without room', async () => {
  await store.put({ _id: 'a' });

  expect(store.isInMemory).toBe(true);
  expect(console.warn).toHaveBeenCalledOnce();
  expect(await store.get('a')).toMatchObject({ _id: 'a' });
  expect(await store.get('b')).toBeUndefined();
});

it('refuses to overwrite a document that the writer has not read', async () => {
  const document: Counter = { _id: 'a', count: 1 };
  await store.put(document);
  await store.put({ ...document, count: 2 } as Counter);

  await expect(store.put({ _id: 'a' })).rejects.toMatchObject({ status: 409 });
  await expect(store.put(document)).rejects.toMatchObject({ status: 409 });
});

it('loses no change of several that come at once', async () => {
  const add = (counter: Partial<Counter>) => {
    counter.count = (counter.count ?? 0) + 1;
  };

  await Promise.all(Array.from({ length: 5 }, () => store.upsert<Counter>('a', add)));

  expect(await store.get('a')).toMatchObject({ count: 5 });
});

it('answers a range in order, both ends included', async () => {
  for (const _id of ['c', 'a', 'd', 'b']) await store.put({ _id });
  await store.delete('b');

  expect((await store.range('a', 'c')).map(({ _id }) => _id)).toEqual(['a', 'c']);
});

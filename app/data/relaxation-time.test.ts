/*
 * Runs RelaxationTime against real local storage and a document store of its own for each test.
 * The tests follow the record in local storage and the list of totals sent to subscribers, which
 * must agree after additions, a discount, a takeover and a failed write.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { DocumentStore } from './document-store';
import { RelaxationTime } from './relaxation-time';

const id = 'userTimeInSpa_v1.1_7';
const stored = (): unknown => JSON.parse(localStorage.getItem(id) ?? 'null');

let store: DocumentStore;
let time: RelaxationTime;
/**
 * RelaxationTime gets a function that reads this variable, so a test switches users by assigning
 * to it.
 */
let userId: string;
let totals: number[];
const reportError = vi.fn();

beforeEach(() => {
  reportError.mockClear();
  localStorage.clear();
  userId = '7';
  totals = [];
  store = new DocumentStore(`time-${Math.random()}`);
  time = new RelaxationTime(store, () => userId, reportError);
  time.timeInSpaSynced$.subscribe((total) => totals.push(total));
});

// Each is written down before the next line: the page may be closing.
it('adds up, and keeps what came in while a total was being sent', () => {
  time.addToTimeSpentInSpa(60.5, 'BREATHING');
  time.addToTimeSpentInSpa(33, 'DIY_ART');
  time.addToTimeSpentInSpa(NaN, 'DIY_ART');
  // The NaN was dropped before it reached the record; it sends no total either.
  expect(stored()).toMatchObject({ global: 93.5, BREATHING: 60.5, DIY_ART: 33 });

  time.addToTimeSpentInSpa(10, 'DIY_ART');
  userId = '8';
  time.addToTimeSpentInSpa(20, 'DIY_ART');
  userId = '7';
  time.discountFromTimeSpentInSpa(93.5);
  // 103.5 less the 93.5 sent leaves 10. The section counters are gone, and the 20 seconds of user
  // 8 stayed out of it.
  expect(stored()).toEqual({ _id: id, global: 10 });
  expect(totals).toEqual([60.5, 93.5, 103.5, 20, 10]);
});

it('takes over what an earlier version left in the document store, once', async () => {
  await store.put({ _id: id, global: 30, BREATHING: 30 } as object as { _id: string });
  time.addToTimeSpentInSpa(5, 'DIY_ART');
  time.addToTimeSpentInSpa(5, 'DIY_ART');
  // Both additions finish before the store has answered, hence 5 and 10 first. Then the earlier 30
  // is added a single time, although each call tried to take it over.
  await vi.waitFor(() => expect(totals).toEqual([5, 10, 40]));
  expect(stored()).toEqual({ _id: id, global: 40, BREATHING: 30, DIY_ART: 10 });
  expect(await store.get(id)).toBeUndefined();
});

it('counts on without the room to write, and reports it', () => {
  vi.spyOn(Storage.prototype, 'setItem').mockImplementationOnce(() => {
    throw new Error('disk full');
  });
  time.addToTimeSpentInSpa(10, 'DIY_ART');
  expect(reportError).toHaveBeenCalledWith('Could not store the time');
  time.addToTimeSpentInSpa(5, 'DIY_ART');
  // RelaxationTime holds no sum of its own, so the 15 proves that the refused 10 could still be
  // read back.
  expect(totals).toEqual([10, 15]);
});

import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { DocumentStore } from './document-store';
import { RelaxationTime } from './relaxation-time';

let store: DocumentStore;
let time: RelaxationTime;
let userId: string;
const reportError = vi.fn();

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  reportError.mockClear();
  localStorage.clear();
  userId = '7';
  store = new DocumentStore(`time-${Math.random()}`);
  time = new RelaxationTime(store, () => userId, reportError);
});

describe.each([{ isInMemory: true }, { isInMemory: false }])('in memory: $isInMemory', (device) => {
  const read = async (id: string) =>
    device.isInMemory ? JSON.parse(localStorage.getItem(id) ?? 'null') : store.get(id);

  beforeEach(async () => {
    await store.open();
    store.isInMemory = device.isInMemory;
  });

  it('adds up, and keeps what came in while a total was being sent', async () => {
    time.addToTimeSpentInSpa(60.5, 'BREATHING');
    time.addToTimeSpentInSpa(33, 'DIY_ART');
    time.addToTimeSpentInSpa(NaN, 'DIY_ART');
    expect(await firstValueFrom(time.timeInSpaSynced$)).toBe(93.5);
    expect(await read('userTimeInSpa_v1.1_7')).toMatchObject({ BREATHING: 60.5, DIY_ART: 33 });

    time.addToTimeSpentInSpa(10, 'DIY_ART');
    time.discountFromTimeSpentInSpa(93.5);
    expect(await firstValueFrom(time.timeInSpaSynced$)).toBe(10);
    expect(await read('userTimeInSpa_v1.1_7')).not.toHaveProperty('DIY_ART');
  });

  it('books the time on the user who spent it', async () => {
    time.addToTimeSpentInSpa(10, 'DIY_ART');
    time.addToTimeSpentInSpa(20, 'DIY_ART');
    userId = '8';
    await firstValueFrom(time.timeInSpaSynced$);

    expect(await read('userTimeInSpa_v1.1_7')).toMatchObject({ global: 30 });
    expect(await read('userTimeInSpa_v1.1_8')).toBeFalsy();
  });
});

it('tells of a failed write by an emission without a total, and goes on', async () => {
  await store.open();
  store.isInMemory = false;
  vi.spyOn(store, 'put').mockRejectedValueOnce(new Error('disk full'));

  time.addToTimeSpentInSpa(10, 'DIY_ART');
  expect(await firstValueFrom(time.timeInSpaSynced$)).toBeUndefined();
  expect(reportError).toHaveBeenCalledWith(expect.stringMatching(/^Could not store the time /));

  time.addToTimeSpentInSpa(5, 'DIY_ART');
  expect(await firstValueFrom(time.timeInSpaSynced$)).toBe(5);
});

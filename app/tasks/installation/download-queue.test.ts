import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Download } from '../../core/device/native-bridge';
import { DownloadService } from './download-queue';
import { Phone } from './testing/phone';

type Callbacks = Parameters<Download['start']>;

let downloads: DownloadService;
/** Those that have started, by address. */
let running: Map<string, Callbacks>;
let stopped: string[];
let ends: string[];

beforeEach(() => {
  vi.useFakeTimers();
  running = new Map();
  stopped = [];
  ends = [];
  downloads = new DownloadService();
  const create = (url: string): Download => ({
    start: (...callbacks) => void running.set(url, callbacks),
    stop: () => {
      stopped.push(url);
      running.get(url)![1]('cancelled');
    },
  });
  window.nativeBridge = { ...new Phone().bridge, download: { create } };
});
afterEach(() => vi.useRealTimers());

const request = (url: string) =>
  downloads.downloadFile(url, { nativeAddress: url }).subscribe({
    complete: () => ends.push(`${url} done`),
    error: (error) => ends.push(`${url} ${error}`),
  });

it('runs one download after the other, whatever becomes of the first', () => {
  ['a', 'b', 'c'].forEach(request);
  expect([...running.keys()]).toEqual([]); // Never within the call.
  vi.advanceTimersByTime(0);
  expect([...running.keys()]).toEqual(['a']);

  running.get('a')![1]('no space left');
  running.get('b')![0]();
  expect([...running.keys()]).toEqual(['a', 'b', 'c']);
  expect(ends).toEqual(['a no space left', 'b done']);
});

it('stops a download that never begins to arrive, and no other', () => {
  ['quick', 'slow', 'dead', 'next'].forEach(request);
  vi.advanceTimersByTime(9000);
  running.get('quick')![0]();
  vi.advanceTimersByTime(5000);
  running.get('slow')![2]({ bytesReceived: 1, totalBytesToReceive: 100 });
  vi.advanceTimersByTime(60_000);
  expect(stopped).toEqual([]);

  running.get('slow')![0]();
  vi.advanceTimersByTime(10_000);
  expect(stopped).toEqual(['dead']);
  expect(ends.at(-1)).toBe('dead cancelled');
  expect(running.has('next')).toBe(true);
});

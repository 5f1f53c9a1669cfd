/*
 * Runs the app's English texts through loader, message compiler and locale service, with fetch and
 * the cloud log replaced. startWith sets up the stubs and the services, and startWithTexts also
 * waits until the texts have arrived. Reported errors gather in one array, which is emptied before
 * each test together with the stored language.
 */
import { readFileSync } from 'node:fs';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CloudLogService } from '../cloud-log.service';
import { escapeMarkup } from './message-format';
import { provideTranslations } from './translations';
import { UserLocaleService } from './user-locale.service';

const texts: Record<string, string> = JSON.parse(readFileSync('assets/i18n/shell.en.json', 'utf8'));
const errors: string[] = [];

function startWith(answer: () => Promise<Response>): TranslateService {
  vi.stubGlobal('fetch', answer);
  TestBed.configureTestingModule({
    providers: [
      provideTranslations(),
      { provide: CloudLogService, useValue: { logError: (text: string) => errors.push(text) } },
    ],
  });
  // Injected for its constructor, which chooses the language and thereby starts the loading. The
  // stub for fetch has to be in place by then.
  TestBed.inject(UserLocaleService);
  return TestBed.inject(TranslateService);
}

async function startWithTexts(table: Record<string, string>): Promise<TranslateService> {
  const service = startWith(async () => Response.json(table));
  // Until the texts are there, instant gives back the key itself. So each table passed in needs an
  // entry for OK_BUTTON_TITLE.
  await vi.waitFor(() => expect(service.instant('OK_BUTTON_TITLE')).toBe('OK'));
  return service;
}

beforeEach(() => {
  errors.length = 0;
  localStorage.clear();
});
afterEach(() => vi.unstubAllGlobals());

it('shows every text without placeholders as it stands', async () => {
  const service = await startWithTexts(texts);
  for (const [key, text] of Object.entries(texts)) {
    if (!text.includes('{')) expect(service.instant(key)).toBe(text);
  }
});

// The counts 1 and 12 take different plural branches. The rows with apostrophes, tags and braces
// make sure that these come out unchanged, whether they stand in the text or in a value.
it.each([
  ['X_GAMES', { count: 1 }, 'One game'],
  ['X_GAMES', { count: 12 }, '12 games'],
  ['X-Y_MINUTES', { p1: 2, p2: 5 }, '2-5 minutes'],
  ['X_ASSESSMENT_GAMES_COMPLETE', { i: 3, count: 14 }, '3 of 14 tasks completed'],
  ['YOU_SCORED_X_POINTS_GAME', { x: 1 }, 'You have scored one point in this game.'],
  ['X_POINTS', { x: 1 }, '1 point'],
  ['START_X', { p: "Today's <b>" }, "Start Today's <b>"],
  [
    'REGISTRATION_ERROR_PASSWORD_FORMAT_HasNonLetter',
    { prefix: '•', specialCharacters: `!'{}` },
    "• contain at least one special character (<span style='font-family: MONOSPACE; font-size: 14px;'>!'{}</span>).",
  ],
])('%s with %j: %s', async (key, values, expected) => {
  const service = await startWithTexts(texts);
  expect(service.instant(key, values)).toBe(expected);
});

it('fills in every text that has placeholders', async () => {
  const service = await startWithTexts(texts);
  // Holds a value for each placeholder name in the texts. When a text brings a new name, add it
  // here, or the text comes back with its braces and the match below fails.
  const values = { count: 2, i: 2, x: 2, y: 2, p: 2, p1: 2, p2: 2, prefix: 2, date: 2 };
  const more = { minimumLength: 2, maximumLength: 2, specialCharacters: 2, fields: 2 };
  for (const key of Object.keys(texts).filter((each) => texts[each].includes('{'))) {
    expect(service.instant(key, { ...values, ...more })).not.toMatch(/[{}#]/);
  }
  expect(errors).toEqual([]);
});

it('shows a text whose value is missing as it stands and reports it once', async () => {
  const service = await startWithTexts(texts);
  // No values at all and values of another name both count as missing. The second failure of the
  // same text is not logged again.
  expect(service.instant('X_SECONDS_PLAYED')).toBe('{x} seconds played');
  expect(service.instant('X_SECONDS_PLAYED', { y: 1 })).toBe('{x} seconds played');
  expect(errors).toHaveLength(1);
});

it('shows a key without an entry, also one with marks', async () => {
  // A dot can also lead into nested entries, so a flat key that contains one, and a whole sentence
  // used as key, need their own check.
  const service = await startWithTexts({ OK_BUTTON_TITLE: 'OK', 'a.b': 'Found' });
  expect(service.instant('Sure? Yes. No.')).toBe('Sure? Yes. No.');
  expect(service.instant('a.b')).toBe('Found');
});

it('takes the texts of an iPhone, whose own files have no status', async () => {
  // A plain object, because the Response constructor refuses a status of 0.
  const answer = { ok: false, status: 0, json: async () => texts } as unknown as Response;
  const service = startWith(async () => answer);
  await vi.waitFor(() => expect(service.instant('OK_BUTTON_TITLE')).toBe('OK'));
});

it('tries again when the texts cannot be loaded, and then reports it', async () => {
  vi.useFakeTimers();
  const load = vi.fn(async () => new Response('<html>', { status: 502 }));
  const service = startWith(load);
  // The expectation is attached before the clock moves. Otherwise the promise would reject while
  // nothing handles it.
  const isRefused = expect(firstValueFrom(service.use('en'))).rejects.toThrow('502');
  // One attempt and three retries a second apart, at 0, 1000, 2000 and 3000 ms, make the four
  // calls. The report comes only after the last.
  await vi.advanceTimersByTimeAsync(3000);
  vi.useRealTimers();

  expect(load).toHaveBeenCalledTimes(4);
  await isRefused;
  expect(errors).toHaveLength(1);
});

it('escapes what is filled into markup, and leaves numbers to the plurals', () => {
  // Each character is replaced once: "&" becomes "&#38;", whose own "&" isn't escaped again.
  expect(escapeMarkup({ name: `<img src=x onerror="f('&')">`, count: 2 })).toEqual({
    name: '&#60;img src=x onerror=&#34;f(&#39;&#38;&#39;)&#34;&#62;',
    count: 2,
  });
});

it('takes only languages that the app has', async () => {
  // "xx" is not supported and gives way to "en". The exact class name at the end also shows that
  // no second locale class is left on the body.
  localStorage.setItem('kSolvaro.Locale', 'xx');
  await startWithTexts(texts);
  const service = TestBed.inject(UserLocaleService);
  expect(service.localeIdentifier).toBe('en');
  expect(service.switchToLocaleWithIdentifier('fr')).toBe(false);
  expect(service.switchToLocaleWithIdentifier('en')).toBe(true);
  expect(document.body.className).toBe('locale-en');
});

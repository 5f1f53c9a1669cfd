/*
 * Plays a game of DIGITS, disturbs it at a chosen moment and checks that its result reaches the
 * server exactly once and that the device keeps no copy waiting. The hook before each test signs
 * in a new user and fills the variables that the helpers read. One table pairs moments in the life
 * of a result with ways to break off the page, another lists bad answers to the first request.
 * Both end in expectOneResult, as do the tests of a lost sign-in and of a full disk.
 */
import { type CDPSession, type Page, type Route, expect, test } from '@playwright/test';
import { openDatabase } from '../local-services/database';
import {
  finishGame,
  newUserPassword,
  playSamples,
  resultsOnServer,
  signInAsNewUser,
  startTasksQuickly,
} from './app';

const KEY = 'DIGITS';
const SENDING = '**/saveGameResult';

// Nobody looks at the game here, and a film of it takes most of the time.
test.use({ trace: 'off' });

let userId: number;
let failedRequests: string[];
let debuggerOfPage: CDPSession;

test.beforeEach(async ({ page }) => {
  failedRequests = [];
  // None can be had of a page that stands still.
  debuggerOfPage = await page.context().newCDPSession(page);
  // Listens on the context and not on the page, so it also hears the requests of the page that
  // kill opens later.
  page.context().on('requestfailed', (request) => {
    const { errorText } = request.failure() ?? {};
    failedRequests.push(`${new Date().toISOString()} ${request.url()} ${errorText}`);
  });
  await playSamples(page);
  await startTasksQuickly(page);
  userId = await signInAsNewUser(page);
});

test.afterEach(() => test.info().attach('failed requests', { body: failedRequests.join('\n') }));

async function playGame(page: Page) {
  await page.goto(`/#/task-instructions/${KEY}`);
  await page.getByRole('button', { name: 'Start Digits' }).click();
  await finishGame(page, KEY);
}

/** How many results the device holds. */
const countStored = (page: Page) =>
  page.evaluate(async () => {
    const done = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)));
    const database = await done(indexedDB.open('_pouch_quorvane'));
    const documents = database.transaction('document-store').objectStore('document-store');
    const all: { id: string; deletedOrLocal: string }[] = await done(documents.getAll());
    // An open connection would block the app if it wanted to upgrade or delete the database.
    database.close();
    // PouchDB keeps a deleted document as a record with another mark. Those with '0' are neither
    // deleted nor local, so a result that was sent and then deleted doesn't count as stored.
    return all.filter(
      ({ id, deletedOrLocal }) => /^trainingTaskResult/.test(id) && deletedOrLocal === '0',
    ).length;
  });

/** Opens the gym, which sends what has been left lying. On a busy machine a request more may get lost. */
async function expectOneResult(
  page: Page,
  openGym: () => Promise<unknown> = () => page.goto('/#/gym'),
) {
  // Both sides are compared as one value. A result that is still stored, or one that the server
  // has twice, makes the comparison fail.
  const outcome = async () => ({ stored: await countStored(page), sent: resultsOnServer(userId) });
  let isOpen = false;
  await expect(async () => {
    // The first attempt opens the gym in the caller's way, perhaps by a button that is gone
    // afterwards, so later attempts reload the page instead. isOpen is set after openGym has
    // succeeded: if it throws, the next attempt calls it again.
    await (isOpen ? page.reload() : openGym());
    isOpen = true;
    await expect.poll(outcome).toEqual({ stored: 0, sent: [{ kind: 'game' }] });
  }).toPass();
}

/** Lets the page stand still just before it writes such a document: it waits for an answer that never comes. */
async function stopBeforeWriting(page: Page, content: string) {
  await page.route('**/never-answered', () => undefined);
  await page.evaluate((content) => {
    const { put } = IDBObjectStore.prototype;
    // Replaces put for the whole page. Documents without the given text go on to the real method,
    // so other writes work as usual.
    IDBObjectStore.prototype.put = function (document, ...key) {
      if (JSON.stringify(document).includes(content)) {
        const request = new XMLHttpRequest();
        // The false makes the request synchronous: it blocks the page's thread, and the write
        // after it isn't reached. The route above gives no answer, so the page stays like this
        // until it is killed.
        request.open('GET', '/never-answered', false);
        request.send();
      }
      return put.call(this, document, ...key);
    };
  }, content);
  // Resolves once the page has come to a stop, which is during the game's end. Callers must
  // therefore play the game before they await this promise.
  await page.waitForRequest('**/never-answered');
}

/** Leaves the first request with the result without an answer. */
const keepWaiting = (page: Page, serverHears: boolean) =>
  new Promise<void>((resolve) => {
    // The route outlives a reload, so later requests must pass, or the result could not be sent
    // again.
    let isFirst = true;
    void page.route(SENDING, async (route) => {
      if (!isFirst) return route.continue();
      isFirst = false;
      // The server gets the request and answers it, but the answer isn't handed to the page. So
      // the server has the result while the device can't know it, and sending it again must not
      // count twice.
      if (serverHears) await route.fetch();
      resolve();
    });
  });

/** Ends the page's process, with all that it hasn't done yet, and answers a new page. */
async function kill(page: Page) {
  // The wait is set up before the crash is ordered, so the event can't slip by.
  const isDead = page.waitForEvent('crash');
  // The dead don't answer.
  debuggerOfPage.send('Page.crash').catch(() => undefined);
  await isDead;
  // The new page belongs to the same context, so it finds the same IndexedDB and the same sign-in
  // as the dead one.
  return page.context().newPage();
}

/**
 * Answers the page, as kill does, so that the tests can go on with whichever page they get.
 */
async function reload(page: Page) {
  await page.reload();
  return page;
}

/**
 * The first entry and the name of the function in the third make up the test's title. The text
 * given to stopBeforeWriting picks the write that is held back: at "$isBeingSynced":true the
 * earlier write with false is through and this mark is not, hence "is stored".
 */
const moments: [string, (page: Page) => Promise<void>, typeof kill][] = [
  ['is there', () => Promise.resolve(), kill],
  ['enters the store', (page) => stopBeforeWriting(page, '"$isBeingSynced":false'), kill],
  ['is stored', (page) => stopBeforeWriting(page, '"$isBeingSynced":true'), kill],
  ['is on its way', (page) => keepWaiting(page, false), kill],
  ['is on its way', (page) => keepWaiting(page, false), reload],
  ['has reached the server', (page) => keepWaiting(page, true), kill],
  ['has reached the server', (page) => keepWaiting(page, true), reload],
  ['has been accepted', (page) => stopBeforeWriting(page, '"_deleted":true'), kill],
];
for (const [moment, reach, breakOff] of moments) {
  test(`${breakOff.name} the page when the result ${moment}: it counts once`, async ({ page }) => {
    // Not awaited yet: the moment comes while the game is played, so waiting here would hold up
    // the very game that brings it about.
    const isReached = reach(page);
    await playGame(page);
    await isReached;
    await expectOneResult(await breakOff(page));
  });
}

/**
 * In the second case the server has taken the result before the connection breaks. In the last one
 * the answer has status 200, so the status alone must not pass for acceptance.
 */
const faults: [string, (route: Route) => Promise<unknown>][] = [
  ['the connection is cut', (route) => route.abort()],
  ['the connection is cut before the answer', (route) => route.fetch().then(() => route.abort())],
  ['the server fails', (route) => route.fulfill({ status: 503 })],
  ['a hotel answers', (route) => route.fulfill({ contentType: 'text/html', body: 'Sign in' })],
];
for (const [fault, answer] of faults) {
  test(`${fault}: the result waits for the next visit to the gym and counts once`, async ({
    page,
  }) => {
    await page.route(SENDING, answer, { times: 1 });
    const firstRequest = page.waitForRequest(SENDING);
    await playGame(page);
    // response() settles when the request has ended, also with null after a failure. So the gym is
    // opened after the fault has had its effect.
    await (await firstRequest).response();
    await expectOneResult(page, () => page.getByRole('button', { name: 'Continue' }).click());
  });
}

test('a game that began without the server takes nobody back to an old level', async ({ page }) => {
  const database = openDatabase(process.env['BROWSER_TEST_DATA']!);
  // Gives the user a state at level 5, sublevel 2 on the server. The request for it fails once, so
  // the page starts the game without it, yet the result it sends must carry these numbers and not
  // those of a beginner.
  database.prepare('INSERT INTO game_states VALUES (?, ?, 5, 2, 40, 0)').run(userId, KEY);
  database.close();
  await page.route('**/getGameState', (route) => route.abort(), { times: 1 });
  const sent = page.waitForRequest(SENDING);
  await playGame(page);
  expect((await sent).postDataJSON().gameStateData).toMatchObject({ level: 5, sublevel: 2 });
});

test('a sign-in that the server has forgotten during a game costs no result', async ({ page }) => {
  await page.goto(`/#/task-instructions/${KEY}`);
  await page.getByRole('button', { name: 'Start Digits' }).click();
  // Comes between start and finish: the game began with a valid sign-in, and its result meets a
  // server that no longer knows it.
  const email = forgetSignIn();
  await finishGame(page, KEY);
  await page.getByRole('button', { name: 'Continue' }).click();

  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByLabel('Email').fill(email);
  await page.getByLabel('Password', { exact: true }).fill(newUserPassword);
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expectOneResult(page, () => page.getByRole('link', { name: 'Gym' }).click());
});

/** Answers the address to sign in with anew. */
function forgetSignIn(): string {
  const database = openDatabase(process.env['BROWSER_TEST_DATA']!);
  // A table's name can't be bound as a parameter, so it comes from this fixed list. The user's id
  // is bound.
  for (const table of ['access_tokens', 'scoring_sessions']) {
    database.prepare(`DELETE FROM ${table} WHERE user_id = ?`).run(userId);
  }
  const user = database.prepare('SELECT email FROM users WHERE id = ?').get(userId);
  database.close();
  return (user as { email: string }).email;
}

test('a full disk holds back no result; without a connection the user hears of it', async ({
  page,
}) => {
  await page.evaluate(() => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = function (...document) {
      const request = put.apply(this, document);
      // The request is still returned, but aborting its transaction makes it fail and undoes the
      // write, much as a full disk does. Here document is the list of all arguments.
      if (JSON.stringify(document).includes('trainingTaskResult')) this.transaction.abort();
      return request;
    };
  });
  // With the store failing as well, the result has nowhere to go at first. This is when the
  // warning must appear. The next request passes, and the warning has to go away.
  await page.route(SENDING, (route) => route.abort(), { times: 1 });
  await playGame(page);
  const warning = page.getByText('no room for your result');
  await expect(warning).toBeVisible();

  await expectOneResult(page, () => page.getByRole('button', { name: 'Continue' }).click());
  await expect(warning).toBeHidden();
});

test('a lost script of the store signs nobody out', async ({ page }) => {
  let isLost = false;
  await page.route('**/chunk-*.js', async (route) => {
    const answer = await route.fetch();
    // The script is recognised by its content. The first one that mentions pouch is lost once, and
    // later requests for it are answered.
    if (isLost || !(await answer.text()).includes('pouch'))
      return route.fulfill({ response: answer });
    isLost = true;
    return route.abort();
  });
  await page.reload();
  await expect(page).toHaveURL(/home/);
  await page.getByRole('link', { name: 'Gym' }).click();
  await expect(page).toHaveURL(/gym/);
  // Without this check the test would also pass if no script had matched and nothing had been
  // lost.
  expect(isLost).toBe(true);
});

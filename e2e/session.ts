import type { Page } from '@playwright/test';

const robin = { emailId: 'robin@example.com', password: 'Sunflower-1' };

/** Puts an open session into the browser's store, as signing in would. Call it before the app's first page. */
export async function openSession(page: Page, account = robin): Promise<void> {
  const answer = await page.request.post('/solvaro-shopify-api/user/login', { data: account });
  const { id, accessToken, createdAt, isEmailValidated } = await answer.json();
  const session = {
    userId: id,
    accessToken,
    isEmailValidated,
    registrationDate: createdAt,
    timestamp: Date.now(),
  };

  const emptyPage = '/page-before-the-app';
  await page.route(emptyPage, (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.goto(emptyPage);
  await page.addScriptTag({ path: 'node_modules/pouchdb/dist/pouchdb.min.js' });
  await page.evaluate(`(async () => {
    const database = new PouchDB('quorvane', { adapter: 'idb' });
    await database.put({ _id: 'userSession_v1.1', ...${JSON.stringify(session)} });
    await database.close();
  })()`);
}

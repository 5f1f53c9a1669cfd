/*
 * Drives the account, inbox and email confirmation screens in a browser against a running server.
 * Each test signs in as a new user, acts on the pages as a user would, and checks what they show.
 * Where the account itself is at stake, askServer logs in directly, past the pages: an id in the
 * answer means that the account exists and the password fits. Two tests intercept requests, to
 * fail a deletion and to confirm an email.
 */
import { type Page, expect, test } from '@playwright/test';
import { dialogIsReadable, newUserPassword as password, signInAsNewUser } from './app';

test.use({ contextOptions: { reducedMotion: 'reduce' } });

const api = '/solvaro-shopify-api/user';
let emailId: string;

/** Each test has a user of its own, since it changes or deletes the account. */
test.beforeEach(({ page: _ }, { testId }) => {
  // The test's id is the same on a repeated run, so the time is added to keep a new account from
  // meeting an old one.
  emailId = `sam-${testId}-${Date.now()}@example.com`;
});

/**
 * The name matches any part of a button's name, regardless of case, and the click fails if several
 * buttons fit.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

async function openFromAccount(page: Page, row: string) {
  await page.getByLabel('Account').click();
  await page.getByRole('link', { name: row }).click();
}

/** What the server answers to these credentials; an `id` only when they are right. */
async function askServer(page: Page, withPassword: string) {
  const login = { emailId, password: withPassword };
  // A refused login doesn't throw here; its body is read like any other.
  return (await page.request.post(`${api}/login`, { data: login })).json();
}

test('changed details and a changed password reach the server', async ({ page }) => {
  const details = { firstName: 'Jérôme', lastName: 'Vale', dob: '1990-03-05' };
  await signInAsNewUser(page, { emailId, ...details });
  await openFromAccount(page, 'Your details');
  // A locator searches anew at each use, so this one also finds the Save button of the password
  // page further down.
  const save = page.getByRole('button', { name: 'Save' }).filter({ visible: true }).last();
  const firstName = page.getByLabel('First name');
  await expect(firstName).toHaveValue('Jérôme');
  await expect(page.getByRole('heading', { name: 'Your details' })).toBeFocused();
  await expect(page.getByLabel('Date of birth')).toHaveValue('March 5, 1990');
  await expect(save).toBeDisabled();
  // The details given at sign-in have no gender, so this one is still missing.
  const note = page.getByText('Still missing: Gender').filter({ visible: true });
  await expect(note).toHaveCount(1);

  // The first name has letters that can't be typed here: they must survive a visit.
  await firstName.press('Tab');
  // The curly apostrophe typed here is expected back from the server as a straight one.
  await page.getByLabel('Last name').fill('O’Hara');
  await page.getByLabel('Gender').selectOption('Prefer not to say');
  await save.click();
  await expect(page.getByText('Your changes have been saved.')).toBeVisible();
  // Once the changes are saved, no visible Save button is left.
  await expect(save).toHaveCount(0);
  await expect(firstName).toHaveValue('Jérôme');

  await press(page, 'Back');
  await page.getByRole('link', { name: 'Change password' }).click();
  await page.getByLabel('Current password').fill('Wrong-one-1');
  // Without exact, this label would also match "Repeat new password".
  await page.getByLabel('New password', { exact: true }).fill('Sunflower-2');
  // Differs on purpose; the message is looked for once Tab has left the field.
  await page.getByLabel('Repeat new password').fill('Sunflower-3');
  await page.keyboard.press('Tab');
  await expect(page.getByText('Passwords do not match')).toBeVisible();
  await page.getByLabel('Repeat new password').fill('Sunflower-2');
  await save.click();
  // The new passwords agree by now, so only the wrong current one is left to refuse.
  await expect(page.getByText('The current password is not correct.')).toBeVisible();
  await page.getByLabel('Current password').fill(password);
  await save.click();
  await expect(page.getByText('Your changes have been saved.')).toBeVisible();

  // A token for the new password shows that the change has reached the server, and it opens the
  // user's record for the check below.
  const { accessToken } = await askServer(page, 'Sunflower-2');
  const headers = { Authorization: `Bearer ${accessToken}` };
  // lastName stands after the spread and replaces Vale. Fields that aren't listed here are
  // ignored.
  expect(await (await page.request.get(api, { headers })).json()).toMatchObject({
    ...details,
    lastName: "O'Hara",
    Gender: 'DidnotSpecify',
  });
});

test('a double click or a held key only opens the question before a deletion', async ({ page }) => {
  await signInAsNewUser(page, { emailId });
  await page.getByLabel('Account').click();
  const button = page.getByRole('button', { name: 'Delete account' });
  const dialog = page.getByRole('dialog');
  const cancel = dialog.getByRole('button', { name: 'Cancel' });

  // Where the second click meets the question's own "Delete account".
  await page.setViewportSize({ width: 1366, height: 768 });
  // The delay holds each press for 60 ms, and the position decides what lies under the second
  // click once the dialog is open.
  await button.dblclick({ position: { x: 100, y: 20 }, delay: 60 });
  // Can only be clicked if the double click has left the question open.
  await cancel.click();
  await expect(dialog).toBeHidden();

  await button.focus();
  // Twenty presses 40 ms apart make a key held for about 0.8 seconds, long enough for repeats to
  // arrive after the dialog has opened.
  for (let i = 0; i < 20; i++) {
    // The second and later ones count as repeated.
    await page.keyboard.down('Enter');
    await page.waitForTimeout(40);
  }
  await page.keyboard.up('Enter');
  // With the focus on Cancel, the next Enter closes the question and deletes nothing.
  await expect(cancel).toBeFocused();
  await dialogIsReadable(page);
  await page.keyboard.press('Enter');
  await expect(dialog).toBeHidden();
  // The login still works, so neither the clicks nor the key have deleted the account.
  expect((await askServer(page, password)).id).toBeDefined();
});

test('a deletion that fails can be tried again, and ends the session', async ({ page }) => {
  // Read at each request, so changing it later lets the second attempt through the same route.
  // Only DELETE is cut off; signing in works throughout.
  let isOffline = true;
  await page.route(`**${api}`, (route) =>
    isOffline && route.request().method() === 'DELETE' ? route.abort() : route.continue(),
  );
  await signInAsNewUser(page, { emailId });
  await page.getByLabel('Account').click();
  await press(page, 'Delete account');
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: 'Delete account' }).click();
  await expect(dialog).toContainText('you are offline');

  isOffline = false;
  await dialog.getByRole('button', { name: 'Try again' }).click();
  await dialog.getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL(/\/authentication$/);
  // The password is right, so a missing id means that the account is gone.
  expect((await askServer(page, password)).id).toBeUndefined();
});

test('a message that has arrived waits in the inbox and leads where it points', async ({
  page,
}) => {
  await signInAsNewUser(page, { emailId }, '/?device=ios');
  // Runs inside the page, so it can use only what is passed to it and nothing from the test around
  // it.
  const notify = (values: object) =>
    document.dispatchEvent(new CustomEvent('notification', { detail: { values } }));
  const url = 'deruzaradi://goto?url=gym';
  await page.evaluate(notify, { _r: 'm1', title: 'Fresh games', alert: 'Come and see.', url });

  // Matches part of the name, so it still finds the link when a count is added to it.
  const inbox = page.getByRole('link', { name: 'Notifications' });
  await page.getByRole('button', { name: 'Gym' }).click();
  await expect(inbox).toHaveAccessibleName('Notifications, 1 new');
  await inbox.click();
  const card = page.getByRole('button', { name: 'Fresh games' });
  await expect(card).toContainText('New');
  // The gym in the message's address decides which page opens.
  await card.click();
  await expect(page).toHaveURL(/\/gym$/);
  // Opening the message was enough to take the "New" mark off it.
  await inbox.click();
  await expect(card).not.toContainText('New');
});

test('the email is asked for until the server calls it confirmed', async ({ page }) => {
  // With this prefix the server is expected to treat the address as not yet confirmed.
  await signInAsNewUser(page, { emailId: `unvalidated-${emailId}` });
  await page.goto('/#/validate-email');
  await press(page, 'I have confirmed it');
  await expect(page.getByText('Not confirmed yet')).toBeVisible();

  // Added only after the first press, whose answer came from the server itself. From here on the
  // confirmation is faked, as no mail is opened.
  await page.route('**/is-validated-email', (route) =>
    route.fulfill({ json: { emailValidated: true } }),
  );
  await press(page, 'I have confirmed it');
  await expect(page).toHaveURL(/home/);
});

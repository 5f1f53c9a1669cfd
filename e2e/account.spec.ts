import { type Page, expect, test } from '@playwright/test';

const api = '/solvaro-shopify-api';
const password = 'Tulip-123';
let emailId: string;

const press = (page: Page, name: string) => page.getByRole('button', { name }).click();

const saveButton = (page: Page) =>
  page.getByRole('button', { name: 'Save changes' }).filter({ visible: true });

async function openFromAccount(page: Page, row: string) {
  await page.getByLabel('Account').click();
  await page.getByRole('link', { name: row }).click();
}

async function signIn(page: Page, withPassword = password) {
  await press(page, 'Sign in');
  await page.getByLabel('Email').fill(emailId);
  await page.getByLabel('Password', { exact: true }).fill(withPassword);
  await page.keyboard.press('Enter');
}

/** Each test has a user of its own, since it changes or deletes the account. */
test.beforeEach(async ({ page }, { testId }) => {
  emailId = `sam-${testId}-${Date.now()}@example.com`;
  const details = { firstName: 'Jérôme', lastName: 'Vale', dob: '1990-03-05', Gender: 'Female' };
  const answer = await page.request.post(`${api}/user`, {
    data: { emailId, password, ...details },
  });
  const { accessToken } = await answer.json();
  // Otherwise the tour for new users lies over the home screen.
  await page.request.post(`${api}/user-configuration`, {
    headers: { Authorization: `Bearer ${accessToken}` },
    data: { configuration: { USER_CREATED_IN_SPA: true } },
  });
});

test('changed details are still there after a reload', async ({ page }) => {
  const save = saveButton(page);
  await page.goto('/');
  await signIn(page);
  await openFromAccount(page, 'Your details');
  await expect(page.getByLabel('First name')).toHaveValue('Jérôme');
  await expect(page.getByLabel('Birthday')).toHaveValue('March 5, 1990');
  await expect(save).toHaveCount(0);

  await page.getByLabel('Last name').fill('Meadow');
  await page.getByLabel('Gender').selectOption('Prefer not to say');
  await save.click();
  await expect(page.getByText('Your changes are stored.')).toBeVisible();
  await expect(save).toHaveCount(0);

  await page.goto('/#/home');
  await page.reload();
  await openFromAccount(page, 'Your details');
  // The first name has letters that can't be typed here: they must survive.
  await expect(page.getByLabel('First name')).toHaveValue('Jérôme');
  await expect(page.getByLabel('Last name')).toHaveValue('Meadow');
  await expect(page.getByLabel('Gender')).toHaveValue('DidnotSpecify');
  await expect(page.getByLabel('Birthday')).toHaveValue('March 5, 1990');
});

test('a changed password is the one to sign in with', async ({ page }) => {
  await page.goto('/');
  await signIn(page);
  await openFromAccount(page, 'Change password');
  const newPassword = 'Sunflower-2';
  await page.getByLabel('Current password').fill('Wrong-one-1');
  await page.getByLabel('New password', { exact: true }).fill(newPassword);
  await page.getByLabel('Repeat new password').fill(newPassword);
  await saveButton(page).click();
  await expect(page.getByText('The current password is not correct.')).toBeVisible();

  await page.getByLabel('Current password').fill(password);
  await saveButton(page).click();
  await expect(page.getByText('Your changes are stored.')).toBeVisible();

  await press(page, 'Back');
  await press(page, 'Log out');
  await page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  await signIn(page, newPassword);
  await expect(page.getByLabel('Account')).toBeVisible();
});

test('a deletion that fails can be tried again, and ends the session', async ({ page }) => {
  let isOffline = true;
  await page.route(`**${api}/user`, (route) =>
    isOffline && route.request().method() === 'DELETE' ? route.abort() : route.continue(),
  );
  await page.goto('/');
  await signIn(page);
  await page.getByLabel('Account').click();
  await press(page, 'Delete account');
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: 'Delete account' }).click();
  await expect(dialog).toContainText('there is no connection');

  isOffline = false;
  await dialog.getByRole('button', { name: 'Try again' }).click();
  await dialog.getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL(/\/authentication$/);
  const answer = await page.request.post(`${api}/user/login`, { data: { emailId, password } });
  expect((await answer.json()).id).toBeUndefined();
});

test('a message that has arrived waits in the inbox and leads where it points', async ({
  page,
}) => {
  await page.goto('/?device=ios');
  await signIn(page);
  await page.getByLabel('Account').waitFor();
  const notify = (values: object) =>
    document.dispatchEvent(new CustomEvent('notification', { detail: { values } }));
  const url = 'deruzaradi://goto?url=gym';
  await page.evaluate(notify, { _r: 'm1', title: 'Fresh games', alert: 'Come and see.', url });

  const inbox = page.getByRole('link', { name: 'Notifications' });
  await inbox.click();
  const card = page.getByRole('button', { name: 'Fresh games' });
  await expect(card).toContainText('New');
  await card.click();
  await expect(page).toHaveURL(/\/gym$/);
  await inbox.click();
  await expect(card).not.toContainText('New');
});

import type { Page } from '@playwright/test';

const api = '/solvaro-shopify-api/user';
const password = 'Tulip-123';
let count = 0;

/** Makes an account that has played nothing yet, and signs in with it. */
export async function signInAsNewUser(page: Page): Promise<void> {
  const emailId = `kim-${Date.now()}-${process.pid}-${count++}@example.com`;
  const answer = await page.request.post(api, { data: { emailId, password, dob: '1980-03-05' } });
  const { accessToken } = await answer.json();
  // Otherwise the tour for new users lies over the home screen.
  await page.request.post(`${api}-configuration`, {
    headers: { Authorization: `Bearer ${accessToken}` },
    data: { configuration: { USER_CREATED_IN_SPA: true } },
  });

  await page.goto('/');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await page.getByLabel('Email').fill(emailId);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.keyboard.press('Enter');
  await page.waitForURL(/home/);
}

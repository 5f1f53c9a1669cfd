/*
 * Goes through signing up, signing in and asking for a new password as a user would, by labels,
 * buttons and keys. The helpers fill the sign-in form, choose a birthday and wait for home, and
 * each expects its screen to be open already. Some accounts are created under an address made from
 * the current time; others, such as that of a shop customer, have to be known to the server
 * beforehand. Messages are read from one banner, whose contents, place and lifetime are checked as
 * well.
 */
import { type Page, expect, test } from '@playwright/test';
import { translatePages } from './app';

// Screens that slide in cost more time than all the rest.
test.use({ contextOptions: { reducedMotion: 'reduce' } });

/**
 * Meets the five rules of the form with its 11 characters, a capital, small letters, a digit and a
 * hyphen. Tests that expect a refusal bring passwords of their own.
 */
const password = 'Sunflower-1';
const banner = (page: Page) => page.locator('qrv-error-message');
/**
 * The exact name matters where one label is part of another, as with a year and the months of that
 * year.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();
/** An account takes the server a while on a busy machine. */
const expectHome = (page: Page) => expect(page.locator('qrv-home')).toBeVisible();
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true });

async function signIn(page: Page, email: string, withPassword = password) {
  await field(page, 'Email').fill(email);
  await field(page, 'Password').fill(withPassword);
  // Sends the form by key, so signing in works without its button being pressed.
  await field(page, 'Password').press('Enter');
}

/**
 * Chooses year, month and day one after the other, as each view of the calendar opens the next.
 * For 2000 the buttons are "2000", "June 2000" and "June 10, 2000".
 */
async function pickBirthday(page: Page, year: number) {
  await field(page, 'Date of birth').click();
  await press(page, String(year));
  await page.getByRole('button', { name: `June ${year}` }).click();
  await press(page, `June 10, ${year}`);
}

test('a new user signs up, stays signed in, signs out and in again', async ({ page }) => {
  // The time makes the address new in each run, as one that is already registered would be
  // refused.
  const email = `anna-${Date.now()}@example.com`;
  await page.goto('/');
  await press(page, 'Sign up');
  // This is how a screen reader learns of the new screen.
  await expect(page.getByRole('heading', { name: 'Create your account' })).toBeFocused();
  await expect(page).toHaveTitle(/^Create your account/);

  await field(page, 'Email').fill(email);
  await field(page, 'Password').fill(password);
  await field(page, 'Repeat password').fill(password);
  const consents = page.getByRole('checkbox');
  // Only the second consent is ticked by hand. The button must stay disabled until the first is
  // given too, which happens by accepting the terms on their own page.
  await consents.nth(1).check();
  await expect(page.getByRole('button', { name: 'Continue' })).toBeDisabled();
  await page.getByRole('link', { name: 'Terms of Use' }).first().click();
  await press(page, 'Accept Terms of Use');

  // The consents are still there; passwords are kept nowhere.
  await expect(consents.nth(0)).toBeChecked();
  await expect(consents.nth(1)).toBeChecked();
  await expect(field(page, 'Email')).toHaveValue(email);
  // The way to the terms and back has emptied both password fields, so they are filled once more
  // before Enter sends the form.
  await field(page, 'Password').fill(password);
  await field(page, 'Repeat password').fill(password);
  await field(page, 'Repeat password').press('Enter');

  // The full stop is dropped from the name, as the check for "Anna" shows. Enter then moves on to
  // the next field, and the last name is typed to whatever has the focus.
  await field(page, 'First name').pressSequentially('Anna.');
  await field(page, 'First name').press('Enter');
  await page.keyboard.type('Muñoz');
  await expect(field(page, 'First name')).toHaveValue('Anna');
  await page.keyboard.press('Enter');

  // Ten years back is a minor on any day of the year, so the test does not depend on the date of
  // its run.
  await pickBirthday(page, new Date().getFullYear() - 10);
  await expect(banner(page)).toContainText('at least 18 years');
  await pickBirthday(page, 2000);
  // The field opens its calendar at the focus, but must let the keyboard pass on its way back.
  await page.keyboard.press('Shift+Tab');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // As the form's only field it would send the form, and load the app anew.
  await page.keyboard.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Date of birth' })).toBeVisible();
  await page.keyboard.press('Escape');
  await press(page, 'Continue');
  await press(page, 'Prefer not to say');

  await expectHome(page);
  // The reload shows that the session outlives the page and not just the change of screen.
  await page.reload();
  await expectHome(page);
  // After a reload the first Tab has to land on the navigation.
  await page.keyboard.press('Tab');
  await expect(page.getByRole('navigation').getByRole('link', { name: 'Home' })).toBeFocused();

  await page.getByRole('link', { name: 'Account' }).click();
  await press(page, 'Log out');
  // The button in the dialog bears the same name as the one that opened it, so the search is
  // limited to the dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Log out' }).click();
  await press(page, 'Sign in');
  await signIn(page, email);
  await expectHome(page);
});

test('the first step takes only a good password and a free address', async ({ page }) => {
  await page.goto('/');
  await press(page, 'Sign up');
  const [email, newPassword, repeated] = ['Email', 'Password', 'Repeat password'].map((name) =>
    field(page, name),
  );
  // Turns the marks of the list into booleans: `[✓]` becomes true and `[x]` false, in the order of
  // the rules. A banner without marks gives an empty array.
  const fulfilled = async () =>
    ((await banner(page).innerText()).match(/\[(x|✓)\]/g) ?? []).map((mark) => mark === '[✓]');

  // Typing alone must not complain yet; the list appears when Enter is pressed.
  await newPassword.fill('abc');
  await expect(banner(page)).toBeEmpty();
  await newPassword.press('Enter');
  // In this order: length, capital letter, small letter, digit, special character.
  await expect.poll(fulfilled).toEqual([false, false, true, false, false]);
  // A screen reader reads the list anew whenever its text is put in anew.
  const firstLine = await banner(page).locator('br').first().elementHandle();
  // One more small letter changes no mark, so the text must not be put in again. The old line
  // break still being part of the document proves that it was left alone.
  await newPassword.fill('abcd');
  expect(await firstLine?.evaluate((line) => line.isConnected)).toBe(true);
  // Each row breaks other rules. Eight capitals are long enough but lack the rest, 11 times four
  // characters make 44 and are too long, and the space in the last one does not pass for a special
  // character.
  for (const [text, marks] of [
    ['A'.repeat(8), [true, true, false, false, false]],
    ['Ab1!'.repeat(11), [false, true, true, true, true]],
    ['Sunflower 1', [true, true, true, true, false]],
  ] as const) {
    await newPassword.fill(text);
    await expect.poll(fulfilled).toEqual(marks);
  }
  await newPassword.fill(password);
  await expect(banner(page)).toBeEmpty();

  await repeated.fill('Sunflower-2');
  await repeated.press('Enter');
  await expect(banner(page)).toContainText('Passwords do not match');

  await page.getByRole('checkbox').nth(0).check();
  await page.getByRole('checkbox').nth(1).check();
  // The second password meets the five rules but contains the address in capitals, so the
  // comparison has to ignore case. The two messages differ, so a banner left over from the first
  // row cannot satisfy the second.
  for (const [address, chosen, message] of [
    ['robin@example.com', password, 'Email already used'],
    ['a@b.cd', 'Better-1A@B.CD', 'cannot contain your email address'],
  ]) {
    await email.fill(address);
    await newPassword.fill(chosen);
    await repeated.fill(chosen);
    await press(page, 'Continue');
    await expect(banner(page)).toContainText(message);
  }
});

test('a message moves nothing that is about to be pressed, and hides no field in use', async ({
  page,
}) => {
  await page.goto('/');
  await press(page, 'Sign up');
  const consent = page.getByRole('checkbox').nth(1);
  // Until the screen can be pressed, the test's own tries may scroll it.
  await consent.click({ trial: true });
  // Taken before there is a message, as the measure for both checks below.
  const place = await consent.boundingBox();

  // The press leaves the field, and so brings the message.
  await field(page, 'Email').fill('anna@');
  // The button of the mouse stays down for 300 ms. The field loses the focus at the start of the
  // press, so a message that pushed the form down would let the release miss the checkbox.
  await consent.click({ delay: 300 });
  await expect(consent).toBeChecked();
  await expect(banner(page)).toContainText('Invalid email');
  expect(await consent.boundingBox()).toEqual(place);
  // The message goes by itself, and its going must not move the form either.
  await expect(banner(page)).toBeEmpty();
  expect(await consent.boundingBox()).toEqual(place);

  // What a phone's keyboard leaves of the screen.
  await page.setViewportSize({ width: 390, height: 508 });
  await field(page, 'Password').fill('abc');
  await field(page, 'Password').press('Enter');
  await expect(field(page, 'Repeat password')).toBeFocused();
  // The lower edge is the top plus the height, for example 300 and 48 make 348. Without a box the
  // result is `null`, and the poll goes on.
  const lowerEdge = async () => {
    const box = await field(page, 'Repeat password').boundingBox();
    return box && box.y + box.height;
  };
  const list = banner(page).getByText('The password must');
  await expect(list).toBeInViewport({ ratio: 1 });
  // The field has to end above the list. If the list had no box, the limit would be 0, and the
  // check would fail rather than pass by chance.
  await expect.poll(lowerEdge).toBeLessThan((await list.boundingBox())?.y ?? 0);
});

test('whoever cannot sign in is told why, and can ask for a new password', async ({ page }) => {
  await translatePages(page);
  await page.goto('/');
  await press(page, 'Sign in');
  await signIn(page, 'robin@example.com', 'wrong');
  await expect(banner(page)).toContainText('Sign-in failed');
  // An aborted request looks to the app like a lost connection, in contrast to the wrong password
  // before, which the server itself refused.
  await page.route('**/user/login', (route) => route.abort());
  await signIn(page, 'robin@example.com');
  await expect(banner(page)).toContainText('No connection');
  // Without this the sign-in at the end of the test would fail as well.
  await page.unroute('**/user/login');

  await press(page, 'Forgotten password');
  await expect(page.getByRole('heading', { name: 'Forgotten password' })).toBeVisible();
  // The server is expected to fail in two ways for these addresses: the first is shown like a lost
  // connection, the second as a general error.
  for (const [email, message] of [
    ['error-503@example.com', 'No connection'],
    ['error-graphql@example.com', 'An error has occurred'],
  ]) {
    await field(page, 'Email').fill(email);
    await press(page, 'Reset password');
    await expect(banner(page)).toContainText(message);
  }
  // An unknown address gets the same kind of thanks as a known one, worded with "if", so the
  // screen does not tell who is registered.
  await field(page, 'Email').fill('nobody@example.com');
  await press(page, 'Reset password');
  await expect(page.getByText('Thank you! If this account is registered')).toBeVisible();

  // The sign-in screen still knows the address, and its own way back.
  await press(page, 'Back');
  await expect(field(page, 'Email')).toHaveValue('robin@example.com');
  await expect(page.getByRole('button', { name: 'Back' })).toBeVisible();
  await field(page, 'Password').fill(password);
  await press(page, 'Sign in');
  await expectHome(page);
});

test('a customer of the shop adds only what is missing', async ({ page }) => {
  await page.goto('/');
  await press(page, 'Sign in');
  await signIn(page, 'shopper@example.com');
  await expect(page.getByText('Step 1 of 2')).toBeVisible();
  // This account is not asked for its name: after the birthday come the gender and one choice, and
  // then home.
  await pickBirthday(page, 1998);
  await press(page, 'Continue');
  await press(page, 'Female');
  await press(page, 'Opt out');
  await expectHome(page);
});

test('a second tap on "Continue" does not answer the question that comes next', async ({
  page,
}) => {
  await translatePages(page);
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/');
  // At this size two screens come before "Sign up", whereas the tests above find it at once.
  await press(page, 'Next');
  await press(page, 'Next');
  await press(page, 'Sign up');
  await field(page, 'Email').fill(`ben-${Date.now()}@example.com`);
  await field(page, 'Password').fill(password);
  await field(page, 'Repeat password').fill(password);
  await page.getByRole('checkbox').nth(0).check();
  await page.getByRole('checkbox').nth(1).check();
  await press(page, 'Continue');
  await field(page, 'First name').fill('Ben');
  await field(page, 'Last name').fill('Berg');
  await press(page, 'Continue');
  await pickBirthday(page, 2000);

  // On a busy machine, the test's own second tap would come at any time.
  const untouchableMs = await page
    .getByRole('button', { name: 'Continue' })
    .evaluate(async (button: HTMLElement) => {
      // The place is measured before the press, because the button disappears with its screen. A
      // quarter of the width from the left lies where "Female" will be on the next one.
      const { left, top, width, height } = button.getBoundingClientRect();
      const [x, y] = [left + width / 4, top + height / 2];
      // Resolves with the browser's time stamp of the frame, so the difference of two calls is in
      // milliseconds.
      const nextFrame = () => new Promise<number>(requestAnimationFrame);
      button.click();
      while (!document.querySelector('qrv-registration-gender')) await nextFrame();
      // Counting starts with the first frame after the new screen is in the document and ends when
      // a press at the old place would reach "Female". If that frame were stamped 1000 and the
      // last one 1450, the result would be 450.
      const opened = await nextFrame();
      let now = opened;
      while (document.elementFromPoint(x, y)?.textContent?.trim() !== 'Female') {
        now = await nextFrame();
      }
      return now - opened;
    });
  // A quick second tap has to fall into this span, hence more than 400 ms in which the answer
  // cannot be hit.
  expect(untouchableMs).toBeGreaterThan(400);
});

test('a customer of whom the shop knows all only answers one question', async ({ page }) => {
  await page.goto('/');
  await press(page, 'Sign in');
  await signIn(page, 'complete-shopper@example.com');
  // Neither birthday nor gender is asked for; the consent alone stands between the sign-in and
  // home.
  await press(page, 'I agree');
  await expectHome(page);
});

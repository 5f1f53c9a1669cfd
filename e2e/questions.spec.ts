/*
 * Examines the questions that the app puts between two screens: the rating after an assessment and
 * the survey of the shop. Two of the tests start an observer in the page before they open the next
 * screen, and ask it afterwards whether a press would have hit the new button in its first moment.
 * They then answer, and check where the app goes on. The last test is about reaching an answer on
 * a low screen.
 */
import { type Page, expect, test } from '@playwright/test';
import { signInAsNewUser } from './app';

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

/** Whether a press that was meant for the screen before reaches the button, in the moment when that appears. */
const takesEarlyPress = (page: Page, name: string) =>
  page.evaluate(
    (name) =>
      new Promise<boolean>((resolve) => {
        // Observers are called right after the changes to the document and before the browser
        // paints, so the button is examined earlier than any check from outside could manage.
        const search = new MutationObserver(() => {
          const buttons = [...document.querySelectorAll('button')];
          const button = buttons.find(({ textContent }) => textContent.trim() === name);
          // The button may be in the document before it is shown. The observer then stays
          // connected and looks again at the next change.
          if (!button?.checkVisibility()) return;
          search.disconnect();
          const { x, y, width, height } = button.getBoundingClientRect();
          // What counts is the element that a press on the middle would hit. If something lies
          // above the button, or it takes no pointer events, another element is found and the
          // answer is `false`.
          resolve(document.elementFromPoint(x + width / 2, y + height / 2) === button);
        });
        search.observe(document, { subtree: true, childList: true, characterData: true });
      }),
    name,
  );

test('after an assessment a phone asks for a rating, and then leads on', async ({ page }) => {
  await signInAsNewUser(page, {}, '/?device=android');
  await page.evaluate(`location.hash = '#/assessment/ASSESSMENT_AmPOr'`);
  // Not awaited here: the observer has to be in place before the press that brings the button, and
  // its answer comes only after that press.
  const isStartedUnread = takesEarlyPress(page, 'Start The Blue Square');
  await press(page, 'Start Personal Assessment');
  expect(await isStartedUnread).toBe(false);
  for (let i = 1; i <= 6; i++) {
    await expect(page.getByRole('heading', { name: `Assessment ${i} of 6` })).toBeVisible();
    await press(page, /Skip/);
  }
  await press(page, 'Next');
  await expect(page.getByRole('heading', { name: 'Are you enjoying' })).toBeVisible();
  await press(page, 'No, thanks');
  await expect(page).toHaveURL(/gym|user-profile/);
});

test('the question of the shop leads back to the very page, and comes once', async ({ page }) => {
  await page.route('**/remote-config', (route) =>
    route.fulfill({ json: { shouldAskBusinessQuestion1: 'TRUE' } }),
  );
  // The wait is set up before the sign-in so that the response cannot slip by. It is then read to
  // its end, because the question depends on the value in it.
  const values = page.waitForResponse('**/remote-config');
  await signInAsNewUser(page);
  await (await values).finished();
  // The document has to stay the same through the next `goto`; a fresh load would take the
  // observer and its promise with it.
  const isAnsweredUnread = takesEarlyPress(page, 'No');
  await page.goto('/#/gym?showTasks=true');
  expect(await isAnsweredUnread).toBe(false);
  await expect(page.getByRole('heading', { name: 'Do you currently' })).toBeVisible();

  const saved = page.waitForRequest('**/saveQuestions');
  await press(page, 'No');
  await expect(page).toHaveURL(/gym\?showTasks=true/);
  expect((await saved).postDataJSON().questions[0].options).toEqual([{ key: 'NO', value: null }]);

  await page.getByRole('link', { name: 'Shop' }).click();
  await expect(page.getByRole('button', { name: /^Try it! .+ (Capsules|Gummies)$/ })).toHaveCount(
    6,
  );
  // Once the network is quiet, a question that came a second time would have replaced the shop by
  // now.
  await page.waitForLoadState('networkidle');
  await expect(page).toHaveURL(/solvaro-shop/);

  // Going back must pass the gym and then home, without the answered question turning up in
  // between.
  for (const heading of ['Gym', 'Home']) {
    await page.goBack();
    await expect(page.getByRole('heading', { name: heading, exact: true })).toBeVisible();
  }
});

test('on a phone that lies, one can scroll to the last answer', async ({ page }) => {
  await page.setViewportSize({ width: 750, height: 331 });
  await signInAsNewUser(page);
  await page.goto('/#/shop-survey');
  // The wheel scrolls whatever lies under the mouse, so the mouse is first brought over the
  // question.
  await page.getByRole('heading', { name: 'Do you currently' }).hover();
  await page.mouse.wheel(0, 500);
  // A click would pass in any case: it scrolls what no finger can.
  await expect(page.getByRole('button', { name: 'No' })).toBeInViewport({ ratio: 1 });
});

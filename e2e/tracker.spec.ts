import { type Page, expect, test } from '@playwright/test';
import { toResultDate } from '../app/core/dates';
import { makeSessionIdToken } from '../app/data/session-id-token';
import { scoringServerTokenKey } from '../settings/development-keys';
import { newUserPassword as password, signInAsNewUser, translatePages } from './app';

/** A way to send results to the scoring server as if the user played on another device. */
async function otherDevice(page: Page, emailId: string) {
  const api = '/solvaro-shopify-api/user';
  const login = await page.request.post(`${api}/login`, { data: { emailId, password } });
  const headers = { Authorization: `Bearer ${(await login.json()).accessToken}` };
  const session = await page.request.post(`${api}/quorvane-auth`, { headers });
  const { sessionId } = await session.json();
  return async (path: string, result: object) => {
    const token = await makeSessionIdToken(sessionId, new Date(), scoringServerTokenKey);
    const data = { ...result, sessionId: token };
    expect((await page.request.post(`/KVRRestService/${path}`, { data })).ok()).toBe(true);
  };
}

test("the user's own figures take the place of the invitation as soon as the account has some", async ({
  page,
}) => {
  const emailId = `tracker-${Date.now()}@example.com`;
  const now = new Date();
  await translatePages(page);
  await signInAsNewUser(page, { emailId, dob: `${now.getFullYear() - 50}-01-01` });

  let answer = () => {};
  const mayAnswer = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/user?nopersonal*', (route) => mayAnswer.then(() => route.continue()));
  await page.getByRole('link', { name: 'Tracker' }).click();
  await expect(page.getByRole('link', { name: 'Start personal assessment' })).toBeVisible();

  // Accuracies of 100 and 50 % are 800 and 200 points for the skills that a test measures.
  const save = await otherDevice(page, emailId);
  const result = (taskKey: string, accuracy: number, calculate: boolean) => ({
    taskKey,
    calculate,
    data: [{ key: 'ACC', value: accuracy }],
    assessmentKey: 'ASSESSMENT_AmPOr',
    assessmentDate: toResultDate(now),
    trainingKey: 'NORMAL',
    trainingDate: toResultDate(now),
  });
  await save('saveAssessmentTaskResult', result('THE_NUMBERS', 100, false));
  await save('saveAssessmentTaskResult', result('THE_BALL', 50, true));
  await save('saveTrainingTaskResult/recalculate', result('THE_BALL', 50, true));
  await save('saveUserDistressTime', { distressTime: 179 });
  answer();

  const shows = (part: string, text: RegExp) =>
    expect(page.locator(part)).toHaveText(text, { useInnerText: true });
  await shows('qrv-score-summary', /575\s+Latest Score\s+1\s+Sessions Completed\s+2\s+Minutes/);
  await shows('qrv-cognitive-age', /Biological Age 50\s+Cognitive\sAge\s+37/);
  await shows('qrv-score-comparison', /Age Group\s+440[^]+Gender Group\s+464[^]+USA Users\s+460/);

  const today = now.toLocaleDateString('en-US', { weekday: 'short' });
  const day = page.getByRole('listitem').filter({ hasText: today });
  await expect(day.getByRole('img')).toHaveAccessibleName('trained');

  // What the canvases draw can be read beside them.
  const areas = [
    '800 Accuracy & Learning',
    '500 Coordination',
    '800 Memory',
    '200 Perception',
    '575 Focus & Concentration',
  ];
  for (const chart of ['qrv-area-graph', 'qrv-area-scores']) {
    const labels = page.locator(chart).getByRole('listitem');
    await expect(labels).toHaveText(areas, { useInnerText: true });
    await page.getByRole('button', { name: '2 / 2' }).press('Enter');
  }
  const skills = page.locator('qrv-skill-score');
  await expect(skills).toHaveCount(26);
  await expect(skills.first()).toContainText('800');
  await expect(skills.last()).toContainText('200');

  await page.getByRole('link', { name: 'Help' }).click();
  await expect(page.getByRole('heading', { name: 'Your scores' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await shows('qrv-score-summary', /575/);
});

test('the tracker introduces itself once', async ({ page }) => {
  await signInAsNewUser(page);
  await page.goto('/#/user-profile?firstTime=true');
  await expect(page.getByRole('dialog')).toContainText('track your results');
  await page.getByRole('button', { name: 'OK' }).click();
  await page.reload();
  // A dialog would take the press.
  await page.getByRole('link', { name: 'Help' }).click({ timeout: 10_000 });
});

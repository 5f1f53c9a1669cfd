/*
 * Checks the film that can replace the steps of a tutorial, seen from the player's controls and
 * from the host. `play` loads the sample task into the loader page with a made-up host, whose
 * callbacks write what they hear into a global `told`. Tests then start the film, use its buttons
 * or the task's own methods, and compare three things: the video element, what the host was told
 * and the level reached. The main cases run once for each kind of tutorial.
 */
import { type Page, expect, test } from '@playwright/test';

const FILM = '.video-tutorial video';

interface Run {
  tutorial?: 'split' | 'combined';
  level?: number;
  accepts?: boolean;
}

/** Runs the sample task in the task page with a host that allows videos, and notes what it tells the host. */
async function play(page: Page, { tutorial = 'split', level = 2, accepts }: Run = {}) {
  // The kind of tutorial travels in the address, while the level goes to initTask below.
  await page.goto(`/assets/tasks/task-loader.html?seed=3&tutorial=${tutorial}`);
  // A browser without the codecs would only show that the video fails.
  const canPlay = await page.evaluate(
    `document.createElement('video').canPlayType('video/mp4; codecs="avc1.42E01E"')`,
  );
  // A true condition ends the calling test here as skipped, so nothing after `play` runs in such a
  // browser.
  test.skip(!canPlay, 'This browser plays no H.264');
  // Phaser is awaited before the task's own script. `told` is assigned without a declaration on
  // purpose of reach: that makes it a global, which later evaluate calls can read. An `accepts`
  // that is left out becomes false in the text.
  await page.evaluate(`(async () => {
    await loadScriptWithPath('phaser.min.js');
    const folder = 'training/SAMPLE_TASK';
    const padding = { top: 0, left: 0, right: 0, bottom: 0 };
    await loadTaskWithPath(folder + '/js/Task.min', 'SAMPLE_TASK', padding);
    const response = await fetch('/assets/i18n/en/training/SAMPLE_TASK.json');
    const texts = { ...(await response.json()), languageKey: 'en_US' };
    told = {};
    const actions = {
      key: 'SAMPLE_TASK',
      gameTime: 90,
      userHasAccessToVideoTutorial: true,
      willOfferTutorial: ${accepts === true},
      userAcceptedTutorial: Promise.resolve(),
      setVideoTutorial: (isActive) => (told.isActive = isActive),
      setBackgroundMusicVolume: (volume) => (told.music = volume),
      setScoreBarAttributes: ({ hiddenElements }) => (told.hidden = hiddenElements),
    };
    SAMPLE_TASK.initTask(undefined, texts, [], folder, { level: ${level} }, false, actions, 60);
    SAMPLE_TASK.startTask();
  })()`);
}

const position = (page: Page) =>
  page.evaluate('[SAMPLE_TASK.task.levels.getLevel(), SAMPLE_TASK.task.levels.getSublevel()]');

/**
 * Hands over a copy of what has been noted so far, so each check has to ask again.
 */
const told = (page: Page) => page.evaluate<{ isActive: boolean; music: number }>('told');

const film = (page: Page) =>
  page.locator(FILM).evaluate((video: HTMLVideoElement) => {
    // A video element can't leave the page, so its values are copied into a plain object.
    const { paused, muted, currentTime, volume } = video;
    return { paused, muted, currentTime, volume };
  });

/**
 * Without `exact`, the name 'Play' would also match 'Replay', since names are otherwise compared
 * as parts and without regard to case.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** The film runs: browsers may hold back its sound until the first press. */
async function startFilm(page: Page) {
  await expect(page.locator('.video-tutorial')).not.toHaveClass(/hidden/);
  // Presses only if the film didn't start by itself. The position must then move beyond 0, which
  // shows that frames really play and not just that the pause flag is off.
  if ((await film(page)).paused) await press(page, 'Play');
  await expect.poll(async () => (await film(page)).currentTime).toBeGreaterThan(0);
}

// `as const` keeps the two words as literal types, which the `tutorial` option demands. Each pass
// registers three tests of its own.
for (const tutorial of ['split', 'combined'] as const) {
  test(`a ${tutorial} tutorial plays a film that the player and the host control`, async ({
    page,
  }) => {
    await play(page, { tutorial });
    await startFilm(page);
    // The host's music is down to 0 for as long as the film is there, and back at 1 once it has
    // gone.
    expect(await told(page)).toMatchObject({ isActive: true, music: 0 });

    await press(page, 'Pause');
    expect((await film(page)).paused).toBe(true);
    await press(page, 'Replay');
    await expect.poll(async () => (await film(page)).paused).toBe(false);

    // Pausing the task as a user would must hold the film too, and resuming must set it going
    // again without a press on its controls.
    await page.evaluate(`SAMPLE_TASK.task.pause('USER_PAUSED', true)`);
    expect((await film(page)).paused).toBe(true);
    await page.evaluate(`SAMPLE_TASK.task.resume('USER_PAUSED', true)`);
    await expect.poll(async () => (await film(page)).paused).toBe(false);

    // The slider counts to 100 and the video to 1, so 60 becomes 0.6. Switching the sound off sets
    // the volume to 0, and switching it on has to bring back 0.6 rather than full volume.
    await page.getByRole('slider', { name: 'Volume' }).fill('60');
    expect(await film(page)).toMatchObject({ muted: false, volume: 0.6 });
    await press(page, 'Sound off');
    expect(await film(page)).toMatchObject({ muted: true, volume: 0 });
    await press(page, 'Sound on');
    expect(await film(page)).toMatchObject({ muted: false, volume: 0.6 });

    await press(page, 'Skip');
    await expect(page.locator(FILM)).toHaveCount(0);
    expect(await told(page)).toMatchObject({ isActive: false, music: 1 });
    await expect(page.locator('canvas')).toHaveCSS('visibility', 'visible');
    // Skipping leads to the player's own level, here the default 2, at sublevel 0.
    expect(await position(page)).toEqual([2, 0]);
  });

  test(`a task with a ${tutorial} tutorial that ends within a film leaves none of it`, async ({
    page,
  }) => {
    await play(page, { tutorial });
    await startFilm(page);
    // The handle is taken while the element is in the page, because a locator couldn't find it
    // after the task has ended.
    const video = await page.locator(FILM).elementHandle();
    await page.evaluate('SAMPLE_TASK.destroyTask()');
    await expect(page.locator('.video-tutorial')).toHaveCount(0);
    // 0 is NETWORK_EMPTY: the element has no source any more and loads nothing, even though this
    // handle still holds it.
    expect(await video!.evaluate((element: HTMLVideoElement) => element.networkState)).toBe(0);
    expect(await told(page)).toMatchObject({ isActive: false, music: 1 });
  });

  test(`the steps of a ${tutorial} tutorial stand in for a missing film, and lead back to the player's level`, async ({
    page,
  }) => {
    // Set up before the page loads, so that the first request for the film's playlist already
    // fails.
    await page.route('**/*_L01_WEB_en.m3u8', (route) => route.fulfill({ status: 404 }));
    await play(page, { tutorial, level: 3, accepts: true });
    await expect(page.getByText('Welcome to the meadow!')).toBeVisible();
    await expect(page.locator('canvas')).toHaveCSS('visibility', 'visible');
    expect(await told(page)).toMatchObject({ isActive: false, music: 1 });
    // The tutorial's steps run at level 1, although the player came with level 3. Ending them must
    // restore that 3.
    expect(await position(page)).toEqual([1, 0]);
    await page.evaluate('SAMPLE_TASK.task.endTutorial()');
    expect(await position(page)).toEqual([3, 0]);
  });
}

test('a film that was watched to its end takes the place of the first steps', async ({ page }) => {
  await play(page, { level: 1 });
  await startFilm(page);
  // Nobody presses Skip here, so the video disappears only when it has played to its end.
  await expect(page.locator(FILM)).toHaveCount(0);
  // A player at level 1 begins at sublevel 1 instead of 0, since the film has covered those steps.
  expect(await position(page)).toEqual([1, 1]);
});

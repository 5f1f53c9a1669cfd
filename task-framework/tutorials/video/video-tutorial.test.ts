// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { TaskActions } from '#host-contract/task-actions';
import { messages, play } from '../testing';
import { VideoTutorialController } from './video-player';
import { QuorvVideoTutorial } from './video-tutorial';

beforeEach(() => {
  VideoTutorialController.VIDEO_TUTORIAL_URL_PREFIX = '/films';
  // The test page has no player.
  const media = HTMLMediaElement.prototype;
  // Any answer but an empty string makes `VideoScreen.isSupported` true.
  vi.spyOn(media, 'canPlayType').mockReturnValue('maybe');
  vi.spyOn(media, 'load').mockReturnValue();
  // It has to return a promise, because `VideoScreen.play` chains `catch` to the result.
  vi.spyOn(media, 'play').mockResolvedValue();
  vi.spyOn(media, 'pause').mockReturnValue();
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** A game with films of the levels 1 and 3, and a position. */
function playWithVideos(level: number, sublevel = 0, actions: TaskActions = {}) {
  const { game, tutorial } = play({
    state: { key: 'MAHJONG', level, sublevel },
    actions: { userHasAccessToVideoTutorial: true, ...actions },
  });
  // A single step, so one message on the page means that the step tutorial runs instead of a film.
  tutorial.addSteps([{ explain: 'TEXT' }]);
  const video = new QuorvVideoTutorial(game);
  game.videoTutorial = video;
  return { game, video };
}

const film = () => document.querySelector('video');
/**
 * The browser makes `src` absolute. The greedy pattern cuts everything through "films", so only
 * the path after the prefix is compared.
 */
const shown = () => film()?.src.replace(/.*films/, '');

/** The browser says something of the film. */
async function send(event: 'loadedmetadata' | 'ended' | 'error') {
  film()!.dispatchEvent(new Event(event));
  // A timeout runs after the pending promise callbacks, so `load` and `show` have gone on, or
  // failed, before the test does.
  await new Promise((resolve) => setTimeout(resolve));
}

const position = ({ levels }: ReturnType<typeof playWithVideos>['game']) =>
  `${levels.getLevel()}.${levels.getSublevel()}`;

// Forced, `start` picks level 1. Its end counts as watched, so `goOn` calls `start` again,
// unforced, and that takes the film of level 3. The position must still be 3.1 afterwards.
it('shows the film of level 1 and then that of the level to who accepts the tutorial', async () => {
  const { game, video } = playWithVideos(3, 1);
  video.start(true);
  expect(shown()).toBe('/MAHJONG/MAHJONG_L01_WEB_en.m3u8');
  await send('loadedmetadata');
  await send('ended');
  expect(shown()).toBe('/MAHJONG/MAHJONG_L03_WEB_en.m3u8');
  expect(game.getTutorialName()).toBe('VIDEO_TUTORIAL');
  game.endTutorial();
  expect([film(), game.isTutorial(), game.frozen, position(game)]).toEqual([
    null,
    false,
    false,
    '3.1',
  ]);
});

// Only a film that failed leads to the steps, and only in level 1 or when forced. The last row is
// neither, so the game simply stays at 3.0.
it.each([
  { at: '1.0', level: 1, isForced: false, event: 'ended', then: '1.1', steps: 0 },
  { at: '1.0', level: 1, isForced: false, event: 'error', then: '1.0', steps: 1 },
  { at: '3.0', level: 3, isForced: true, event: 'error', then: '1.0', steps: 1 },
  { at: '3.0', level: 3, isForced: false, event: 'error', then: '3.0', steps: 0 },
] as const)(
  'goes on at $then from $at when the film sends "$event" (forced: $isForced)',
  async ({ level, isForced, event, then, steps }) => {
    const { game, video } = playWithVideos(level);
    video.start(isForced);
    // No "loadedmetadata" came before, so an error here rejects `whenReady` and doesn't reach
    // `on.error`.
    await send(event);
    game.run();
    expect([position(game), messages().length, film()]).toEqual([then, steps, null]);
    // `giveUp` takes away the access to videos, while a film watched to its end leaves it.
    expect(game.canPlayVideoTutorial).toBe(event === 'ended');
    if (!steps) return;
    game.endTutorial();
    expect(position(game)).toBe(level === 1 ? '1.1' : '3.0');
  },
);

// The two pauses have different reasons. Ending the film lifts only its own, so the game stays
// frozen until the host resumes "USER_PAUSED".
it('takes over a pause of the host, and gives it back', () => {
  const { game, video } = playWithVideos(3);
  game.pause('USER_PAUSED', true);
  video.start();
  expect(film()!.pause).toHaveBeenCalled();
  game.endTutorial();
  expect(game.frozen).toBe(true);
  game.resume('USER_PAUSED', true);
  expect(game.frozen).toBe(false);
});

it('gives the host its music and score bar back once, also when the task ends', () => {
  const setBackgroundMusicVolume = vi.fn();
  const setVideoTutorial = vi.fn();
  const { game, video } = playWithVideos(3, 0, { setBackgroundMusicVolume, setVideoTutorial });
  video.start();
  game.destroy();
  // A destroyed task makes `start` return at once, so neither mock gets a third call.
  video.start();
  expect(film()).toBeNull();
  expect(setBackgroundMusicVolume.mock.calls).toEqual([[0], [1]]);
  expect(setVideoTutorial.mock.calls).toEqual([[true], [false]]);
});

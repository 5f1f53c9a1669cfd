// @vitest-environment jsdom
import { afterEach, expect, it, vi } from 'vitest';
import type { TaskActions } from '#host-contract/task-actions';
import { messages, play } from '../testing';

// Checks when a combined tutorial shows a video in the place of its steps, and when it falls back
// on them. Each test starts the tutorial with a fake player, which notes the videos it shows or
// fails on demand. The single step shows a message, so a message on the page means that the steps
// are playing.
afterEach(() => void vi.unstubAllGlobals());

/**
 * A timeout comes after the pending promise callbacks, so by then the player's success or failure
 * has been dealt with. It needs real timers.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/** A game with a combined tutorial at a level, and a player that notes which levels it shows. */
function playWithVideos(level: number, { fails = false, ...actions }: TaskActions & Faults = {}) {
  const { game, tutorial } = play({
    options: { tutorial: 'combined' },
    state: { level },
    actions: { userHasAccessToVideoTutorial: true, ...actions },
  });
  const shown: number[] = [];
  const player = {
    isActive: false,
    initVideo: vi.fn(async (video: number) => {
      if (fails) throw new Error('No player');
      shown.push(video);
      player.isActive = true;
    }),
    finishVideo: vi.fn(() => void (player.isActive = false)),
    // The host's pause and resume are passed on only while this is true.
    isVideoActive: () => player.isActive,
    playVideo: vi.fn(),
    pauseVideo: vi.fn(),
  };
  tutorial.videoPlayer = player;
  tutorial.addSteps([{ explain: 'TEXT' }]);
  return { game, tutorial, player, shown };
}

interface Faults {
  fails?: boolean;
}

it('plays the video that is due in the place of the steps, as often as the tutorial starts', async () => {
  const { game, player, shown } = playWithVideos(3);
  for (let i = 0; i < 2; i++) {
    game.startTutorial();
    await settled();
    expect([game.isTutorial(), game.frozen, messages().length]).toEqual([true, true, 0]);
    game.endTutorial();
    expect([game.isTutorial(), game.frozen, player.isActive]).toEqual([false, false, false]);
  }
  // Level 3 gives video 3 both times, since the tutorial wasn't accepted and no first video is
  // owed.
  expect(shown).toEqual([3, 3]);
  expect(game.levels.getLevel()).toBe(3);
});

it('stops and goes on with the host, while the game stands still behind it', async () => {
  const { game, player } = playWithVideos(3);
  game.startTutorial();
  await settled();
  game.pause('USER_PAUSED', true);
  expect(player.pauseVideo).toHaveBeenCalledOnce();
  game.resume('USER_PAUSED', true);
  expect(player.playVideo).toHaveBeenCalledOnce();
  // The host's resume lifts its own pause; the showing keeps the game held until it ends.
  expect(game.frozen).toBe(true);
});

it('shows who accepts the tutorial the first video, and then that of the level', async () => {
  const { game, shown } = playWithVideos(3);
  game.userDidAcceptTutorial = true;
  game.startTutorial();
  await settled();
  // Ending video 1 starts the tutorial again at the saved level, now with the acceptance used up,
  // so video 3 follows.
  game.endTutorial();
  await settled();
  expect([shown, game.levels.getLevel(), game.isTutorial()]).toEqual([[1, 3], 3, true]);
});

it('gives the game back and plays the steps when there is no way to show a video', async () => {
  const { game, player } = playWithVideos(3, { fails: true });
  game.startTutorial();
  await settled();
  game.run();
  expect(player.finishVideo).toHaveBeenCalledOnce();
  expect([messages(), game.levels.getLevel()]).toEqual([['Text'], 1]);

  game.endTutorial();
  game.startTutorial();
  // The failure withdrew the access to videos, so the second start goes straight to the steps.
  expect(player.initVideo).toHaveBeenCalledOnce();
});

it('starts nothing when the failure comes after the end', async () => {
  const { game } = playWithVideos(3, { fails: true });
  game.startTutorial();
  // Nothing is awaited in between, so the rejection arrives when its showing is no longer the
  // present one and is ignored.
  game.endTutorial();
  await settled();
  game.run(3);
  expect([game.isTutorial(), messages().length]).toEqual([false, 0]);
});

it('needs access to the videos', () => {
  const { game } = playWithVideos(3, { userHasAccessToVideoTutorial: false });
  game.startTutorial();
  game.run();
  expect(messages()).toEqual(['Text']);
});

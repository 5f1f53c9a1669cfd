// @vitest-environment jsdom
import { describe, expect, it, vi } from 'vitest';
import type { TimerMode } from '#host-contract/timer-modes';
import { State } from '../level-state';
import type { GameModeTask, TrialCompletedEvent } from './game-mode';
import { createGameMode } from './index';

const levelsConfig = `
  <levels>
    <level id="1"><sublevel id="0"><targetScore>100</targetScore></sublevel></level>
    <level id="2" videoTutorial="true">
      <sublevel id="0"><targetScore>200</targetScore></sublevel>
      <sublevel id="1"><targetScore>300</targetScore></sublevel>
    </level>
  </levels>`;
const freeModeConfig =
  '<levels><level><speed>1</speed></level><level><speed>2</speed></level></levels>';
const teaserConfig = '<levels><level><targetScore>50</targetScore></level></levels>';

interface Launch {
  timerMode?: TimerMode;
  file?: string;
  parts?: Partial<GameModeTask>;
}

function launch({ timerMode, file, parts }: Launch) {
  const steps: string[] = [];
  const note = (step: string) => vi.fn(() => void steps.push(step));
  const task = {
    options: { clock: 'stack', freeScreen: 'slider' },
    points_scorebar_attrs: {},
    connections: {
      sync: vi.fn(),
      loadingFinishedFunction: (isReady?: boolean) => steps.push(`finished ${isReady}`),
      loadingFailedFunction: note('failed'),
    },
    forcePause: Promise.resolve(),
    isTutorial: () => false,
    log: vi.fn(),
    finish: vi.fn(),
    checkGameState: vi.fn(),
    onStartUpSounds: note('sounds'),
    onFreeModeScreen: () => (steps.push('screen'), Promise.resolve(1)),
    getConfig: () => Promise.resolve(file && new DOMParser().parseFromString(file, 'text/xml')),
    _freemode_level: 1,
    ...parts,
  } as unknown as GameModeTask & { levels?: State; _state: State };
  const state = new State(task, { state: { timerMode } });
  Object.assign(task, { levels: state, _state: state });
  Object.assign(task, { gameMode: createGameMode(task) });
  return { task, state, steps };
}

describe('training', () => {
  it('tells the host, starts the sounds, and begins where the host lets it go', async () => {
    const forcePause = Promise.resolve({ level: 2, sublevel: 1 });
    const { state, steps } = launch({ file: levelsConfig, parts: { forcePause } });
    await state.initLevels();
    expect(steps).toEqual(['finished true', 'sounds']);
    expect([state.getLevel(), state.getSublevel(), state.getTargetScore()]).toEqual([2, 1, 300]);
    expect(state.is_locked).toBe(false);
  });

  it.each([{ file: '<root/>' }, { file: undefined }])(
    'never calls itself loaded with the file $file',
    async ({ file }) => {
      const { task, state, steps } = launch({ file });
      await expect(state.initLevels()).rejects.toBeUndefined();
      expect(steps).toEqual(['finished false', 'failed']);
      expect(task.log).toHaveBeenCalledWith(
        expect.stringContaining('levels node'),
        'error',
        'State',
      );
    },
  );

  it('goes on after a trial, but not when the last one has ended the task', async () => {
    const { task, state } = launch({ file: levelsConfig });
    const event = { detail: { trial: { operation: 'LEVEL_UP' } } } as TrialCompletedEvent;
    vi.mocked(task.finish).mockImplementation(() => (task.levels = undefined));
    await state.initLevels();

    task.gameMode?.trialCompleted(event);
    expect(state.getLevel()).toBe(2);
    task.gameMode?.trialCompleted(event);
    expect(task.finish).toHaveBeenCalledWith('GAME_FINISHED');
    expect(task.checkGameState).toHaveBeenCalledOnce();
  });

  it('finds the last video tutorial at or below the present level', async () => {
    const { task, state } = launch({ file: levelsConfig });
    await state.initLevels();
    expect(task.gameMode?.getLastVideoTutorialLevel()).toBeUndefined();
    state.setLevel(2, 1);
    expect(task.gameMode?.getLastVideoTutorialLevel()).toBe(2);
  });
});

describe('free play', () => {
  const timerMode = 'TIMER_MODE_FREE_PLAY';

  it('reads the chosen difficulty, and after a restart what was chosen then', async () => {
    const { state, steps } = launch({ timerMode, file: freeModeConfig });
    await expect(state.initLevels()).resolves.toBe(1);
    expect(steps).toEqual(['finished true', 'sounds', 'screen']);
    expect(state.getLevelSettings()).toEqual({ speed: 2 });

    state.settings = [{ attributes: { id: 3 }, sublevels: [{ speed: 9 }] }];
    expect(state.getLevelSettings()).toEqual({ level: { id: 3 }, sublevel: { speed: 9 } });
  });

  it('needs no file where the start screen makes the levels', async () => {
    const choice = [{ attributes: { id: 1 }, sublevels: [{ speed: 4 }] }];
    const { state } = launch({
      timerMode,
      parts: {
        options: { clock: 'stack', freeScreen: 'carousel' },
        onFreeModeScreen: () => Promise.resolve(choice),
      },
    });
    await expect(state.initLevels()).resolves.toBe(choice);
    expect(state.getLevelSettings()).toEqual({ level: { id: 1 }, sublevel: { speed: 4 } });
  });
});

it('plays a teaser against the clock alone', async () => {
  const { task, state } = launch({ timerMode: 'TIMER_MODE_TEASER', file: teaserConfig });
  await state.initLevels();
  expect(state.getTargetScore()).toBe(50);
  task.gameMode?.targetScoreReached();
  expect(task.finish).not.toHaveBeenCalled();
  task.gameMode?.playedTimeExceeded();
  expect(task.finish).toHaveBeenCalledWith('TIME_IS_UP');
});

// @vitest-environment jsdom
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Facade, readInitValues } from './entry';
import { Logger } from './logger';
import type { TaskConfig } from './standalone-run';
import { Task } from './task';

const config: TaskConfig = {
  ASSETS: [{ id: 'a', type: 'image', path: 'a.png' }],
  PATH: '.',
  SKILLS: ['PLANNING'],
  LANGUAGE_BUNDLE: { KEY: 'text' },
  GAME_STATE: { key: 'MAHJONG', gameTime: 60 },
};

describe('the values of a start', () => {
  const actions = { key: 'MAHJONG' };
  const alone = [undefined, { KEY: 'text' }, ['PLANNING'], '.', config.GAME_STATE, false];

  it.each([
    {
      story: 'eight, for a game, are taken as they are',
      values: [undefined, {}, [], '/t', { level: 2 }, true, actions, 30],
      read: [undefined, {}, [], '/t', { level: 2 }, true, actions, 30],
    },
    {
      story: 'seven, for a test, lack the game state',
      values: [undefined, {}, [], '/t', false, actions, 60],
      read: [undefined, {}, [], '/t', {}, false, actions, 60],
    },
    { story: 'none', values: [], read: [...alone, { gameTime: 60 }, 60] },
    {
      story: 'eight without the host',
      values: [undefined, {}, [], '/t', {}, false, false, 30],
      read: [...alone, { gameTime: 60 }, 60],
    },
  ])('$story', ({ values, read }) => {
    expect(readInitValues(values, config)).toEqual(read);
  });
});

describe('the entry object', () => {
  const start = (actions = {}) => {
    const entry = new Facade(Task, config);
    entry.initTask(undefined, {}, [], '/t', { level: 1 }, false, { gameTime: 60, ...actions }, 60);
    return entry;
  };
  const print = vi.spyOn(Logger, 'print').mockReturnValue();
  beforeEach(() => void print.mockClear());

  it('warns of commands that find no task', () => {
    const { pauseTask } = new Facade(Task, config);
    pauseTask('USER_PAUSED');
    expect(print.mock.calls).toEqual([
      [expect.stringContaining('Facade::pauseTask was called but there was no task.')],
    ]);
  });

  it('ends the first task when a second one starts', () => {
    const entry = start();
    const first = entry.task;
    entry.initTask();
    expect(first?.destroyed).toBe(true);
    expect(entry.task?.destroyed).toBe(false);
    entry.destroyTask();
    expect(entry.task).toBeUndefined();
  });

  it("tells the host nothing of an end that is the host's own, but the score 0", () => {
    const whenFinish = vi.fn();
    const whenScoreChange = vi.fn();
    const entry = start({ whenFinish, whenScoreChange });
    entry.task?.levels.setScore(5);
    entry.endTask('SKIP_TASK');
    expect(whenFinish).not.toHaveBeenCalled();
    expect(whenScoreChange.mock.lastCall).toMatchObject([{ score: 0 }]);
    expect(entry.task).toBeUndefined();
  });

  it('takes back the question whether to finish, but leaves the game to the next resume', () => {
    const entry = start({ whenAskFinish: vi.fn() });
    const task = entry.task!;
    const resumeTask = vi.spyOn(task, 'resumeTask');
    task.timer?.start();
    resumeTask.mockClear();
    task.connections.askFinishFunction('TIME_IS_UP');
    expect(task.timer?.isPaused()).toBe(true);
    entry.cancelAskFinish();
    expect(task.timer?.isPaused()).toBe(false);
    expect(resumeTask).not.toHaveBeenCalled();
    entry.resumeTask('USER_PAUSED');
    expect(resumeTask).toHaveBeenCalledOnce();
    entry.destroyTask();
  });
});

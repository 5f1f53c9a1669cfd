/*
 * Runs a task with its tutorial in a test page, without an engine. `play` builds a game on a fresh
 * page and begins it; the test then drives it with `send` for board events, `run` for frames and
 * `press` for buttons. What came of it is read from `steps`, `frozen` and `messages`.
 */
import { vi } from 'vitest';
import type { GameState, TaskActions } from '#host-contract/task-actions';
import { Emitter } from '../core/emitter';
import { Logger } from '../core/logger';
import type { TaskOptions } from '../core/task-options';
import { GameTask } from '../game/game-task';
import type { LevelConfig } from '../levels/level-file';
import { QuorvTutorial } from './tutorial';

const levels: LevelConfig = [1, 2, 3].map((id) => ({
  attributes: { id, videoTutorial: id !== 2 },
  sublevels: [0, 1].map((id) => ({ id, targetScore: 100 })),
}));

/** A game without an engine, which notes how the tutorial treats it. */
export class TestGame extends GameTask {
  /**
   * `declare` emits no field, so nothing that the base constructor has set is reset to undefined;
   * `begin` fills these in.
   */
  declare factory: Emitter<Record<string, unknown>>;
  declare tutorial?: QuorvTutorial<TestGame>;
  declare steps: string[];
  declare frozen: boolean;

  begin(): QuorvTutorial<TestGame> {
    this.steps = [];
    this.frozen = false;
    this.levels.settings = levels;
    this.factory = new Emitter<Record<string, unknown>>();
    this.tutorial = new QuorvTutorial<TestGame>(this);
    this.initTimer();
    this.holdUntilPlay();
    this.resume('ON_CREATION', true);
    this.has_init_game = true;
    return this.tutorial;
  }

  /** The board announces something. */
  send(name: string, detail?: unknown): void {
    this.factory?.dispatchEvent(new CustomEvent(`factory:${name}`, { detail }));
  }

  /** Lets so many frames pass, unless the game stands still. */
  run(frames = 1, frameMs = 16): void {
    // `frozen` is checked before each frame: if the third of ten frames pauses the task, the other
    // seven don't run.
    for (let i = 0; i < frames && !this.frozen; i++) this.onUpdate(0, frameMs);
  }

  override setupLevel(): void {
    super.setupLevel();
    // Noted before the event goes out, so "level 2.0" stands ahead of whatever the listeners of
    // `factory:start` add.
    this.steps.push(`level ${this.levels.getLevel()}.${this.levels.getSublevel()}`);
    this.send('start');
  }
  override setupFromSave(save: Parameters<GameTask['setupFromSave']>[0]): void {
    this.levels.setLevel(save?.settings.level?.id, save?.settings.sublevel?.id);
    this.setupLevel();
  }
  override setTutorialScoreBar = () => void this.steps.push('tutorial bar');
  override setPointsScoreBar = () => void this.steps.push('points bar');
  override pauseTask(): void {
    super.pauseTask();
    this.frozen = true;
  }
  override resumeTask(): void {
    super.resumeTask();
    // A video tutorial that has started keeps `run` from passing frames even after a resume.
    this.frozen = this.videoTutorial?.hasStarted() ?? false;
  }
}

interface Situation {
  options?: TaskOptions;
  state?: GameState;
  actions?: TaskActions;
}

/** A game that has begun. Its tutorial gets its steps from the test. */
export function play({ options = {}, state = { level: 2 }, actions = {} }: Situation = {}) {
  // The test page has none.
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  vi.spyOn(Logger, 'print').mockReturnValue();
  vi.spyOn(console, 'log').mockReturnValue();
  document.body.innerHTML = '<div id="taskContainer"></div>';

  // A class for each call, so that the static options of one test don't reach the next.
  class Game extends TestGame {
    static override options = options;
  }
  const texts = { languageKey: 'en_US', TEXT_NEXT: 'Next', TEXT: 'Text' };
  // `actions` comes last, so a test can replace the 90 of `gameTime`.
  const game = new Game(undefined, texts, [], '/t', state, false, { gameTime: 90, ...actions });
  return { game, tutorial: game.begin() };
}

export const messages = () =>
  [...document.querySelectorAll('.quorvaneGamesLib_popup p')].map(({ innerHTML }) => innerHTML);

export const press = (label = 'Next') => {
  const buttons = [...document.querySelectorAll<HTMLButtonElement>('.buttons_container button')];
  // The label must match exactly; without a match nothing is pressed and no error is thrown.
  buttons.find(({ textContent }) => textContent === label)?.click();
};

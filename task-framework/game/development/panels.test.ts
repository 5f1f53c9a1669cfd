// @vitest-environment jsdom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { LevelSettings } from '../../levels/level-file';
import { fakeTask } from '../../widgets/testing';
import type { QuorvGame } from '../quorv-game';
import { addLevelPanel } from './level-panel';
import { addLogPanel } from './log-panel';

/**
 * Chosen for the kinds of field: `speed` holds 2 and 2.5 and becomes a number field, while
 * `colour` holds 7 and red and becomes text. `wind` has no text inside, which counts as a number.
 * The sublevel's attribute `hidden` gets no field, as only its child elements do.
 */
const levelFile = `<levels>
  <level id="1" speed="2" isFast="false" words="a,b" colour="7">
    <sublevel id="1" hidden="1"><balls>3</balls><wind force="2"/></sublevel>
  </level>
  <level id="2" speed="2.5" isFast="true" words="c" colour="red"/>
</levels>`;

const write = vi.fn();
/**
 * Shared by all tests here and aborted in the last one. A game made after that would start with a
 * signal that has already fired.
 */
const ending = new AbortController();

function fakeGame() {
  const calls: string[] = [];
  // Notes each call with its reason; without one a trailing space remains, as in 'set up '.
  const note = (name: string) => (reason?: string) => void calls.push(`${name} ${reason ?? ''}`);
  const game = {
    ...fakeTask({ endSignal: ending.signal }),
    calls,
    has_init_game: true,
    paddings: { left: 0 },
    pause: note('pause'),
    resume: note('resume'),
    setupLevel: note('set up'),
    focusCanvas() {},
  };
  return game as unknown as QuorvGame & typeof game;
}

// Not by spies: those take assignments to the console for implementations of their own.
const { log, warn, error } = console;
beforeEach(() => void Object.assign(console, { log: write, warn: write, error: write }));
afterEach(() => void Object.assign(console, { log, warn, error }));

it('plays a level again with what was typed, and leaves all else as it was', () => {
  const game = fakeGame();
  const level = { id: 1, speed: 2, isFast: false, words: 'a,b', colour: 7 };
  const sublevel = { id: 1, hidden: 1, balls: 3, wind: { force: 2 } };
  const settings: LevelSettings = (game.currentSettings = { level, sublevel });
  const panel = addLevelPanel(game, new DOMParser().parseFromString(levelFile, 'text/xml'));
  const fields = [...panel.element().querySelectorAll<HTMLInputElement>('label input')];
  expect(fields.map(({ name, type }) => `${name} ${type}`)).toEqual([
    'speed number',
    'isFast text',
    'words text',
    'colour text',
    'balls number',
    'wind number',
  ]);

  // The panel starts closed, so this click opens it: the fields are filled from the present
  // settings and the game is paused.
  panel.cancelButton!.click();
  const type = (name: string, value: string) =>
    (fields.find((field) => field.name === name)!.value = value);
  type('speed', '.5');
  type('isFast', 'true');
  type('colour', '8');
  panel.submitButton!.click();
  // '.5' is read as the number 0.5, and the text fields yield true and 8. `wind` keeps its object:
  // a number field can't hold it and stays empty, which equals its default and so counts as
  // unchanged.
  expect(settings).toEqual({
    level: { ...level, speed: 0.5, isFast: true, colour: 8 },
    sublevel: { id: 1, hidden: 1, balls: 3, wind: { force: 2 } },
  });
  expect(game.forcedLevelSettings).toBe(settings);
  expect(game.calls).toEqual(['pause DEBUG', 'resume DEBUG', 'set up ']);
});

it('plays nothing where there is no level yet', () => {
  const game = fakeGame();
  game.has_init_game = false;
  const panel = addLevelPanel(game, new DOMParser().parseFromString(levelFile, 'text/xml'));
  // The submit handler returns before it hides the panel, changes settings or resumes the game.
  panel.submitButton!.click();
  expect(game.calls).toEqual([]);
});

it('shows the console and the script errors for as long as the game lives', () => {
  const game = fakeGame();
  const panel = addLogPanel(game).element();
  const shown = () =>
    [...panel.querySelectorAll('.log_panel__content > :not(.hidden)')].map(
      ({ textContent }) => textContent,
    );
  const press = (name: string) =>
    panel.querySelector<HTMLInputElement>(`input[value="${name}"]`)!.click();
  const ring: Record<string, object> = {};
  // An object that contains itself can't become JSON, which leads to the fallback text below.
  ring['ring'] = ring;

  console.log('<b>level</b>', 2, null, { a: [1] });
  console.warn(ring);
  expect(write).toHaveBeenLastCalledWith(ring);
  window.dispatchEvent(new ErrorEvent('error', { message: 'No ball', lineno: 12 }));
  // Newest comes first. The null turns into an empty string between two separators, hence the two
  // spaces after the 2.
  expect(shown()).toEqual(['12: No ball', '[object Object]', '<b>level</b> 2  {"a":[1]}']);

  press('Errors');
  console.log('unseen');
  console.error('Lost');
  expect(shown()).toEqual(['Lost', '12: No ball']);
  press('All');
  // Three lines from before the filter and two from after it: 'unseen' was added hidden, not
  // dropped.
  expect(shown()).toHaveLength(5);
  press('Clear');
  expect([shown(), panel.dataset['errors']]).toEqual([[], '1']);

  ending.abort();
  window.dispatchEvent(new ErrorEvent('error', { message: 'Late' }));
  // The outputs present when the panel was made are back, here the mock that `beforeEach` put in.
  expect([console.log, console.warn, console.error]).toEqual([write, write, write]);
  expect([panel.isConnected, game._errorLogs]).toMatchObject([false, [{ errorMsg: 'No ball' }]]);
});

/*
 * Plays through the start screen of free play without building real forms. A fake factory keeps
 * each form under its id, so a test can press its buttons by calling onSubmit and then look at
 * what is shown. The promise of openFreeScreen carries the first choice; later choices show up in
 * the levels and hooks of the task instead.
 */
import { describe, expect, it, vi } from 'vitest';
import {
  type FreeScreenForm,
  type FreeScreenOptions,
  type FreeScreenTask,
  openFreeScreen,
} from './free-screen';

type Form = FreeScreenForm & { options: FreeScreenOptions; isShown: boolean };

/**
 * Overrides in parts replace whole default entries. Without a font to wait for, openFreeScreen
 * runs to its end before it returns its promise, so both forms exist and one is already shown when
 * the caller gets them.
 */
function open(parts: Partial<FreeScreenTask>) {
  const forms: Record<string, Form> = {};
  const createForm = (options: FreeScreenOptions) => {
    const form: Form = {
      options,
      isShown: false,
      cancelButton: { remove: vi.fn() },
      // Runs onShow too, which for the first form calls setSize and recalc; that is why both are
      // stubbed.
      show: () => {
        form.isShown = true;
        options.onShow();
      },
      hide: () => void (form.isShown = false),
      setSize: vi.fn(),
      recalc: vi.fn(),
    };
    return (forms[options.id] = form);
  };
  const task = {
    options: { freeScreen: 'slider' },
    levels: {},
    _freemode_level: 2,
    freeModeFormDifficulties: () => [{}, {}, {}],
    freeModeForm: () => [{}],
    parseFreeModeLevel: (level: number) => ({ level: { id: level }, sublevel: {} }),
    parseFreeModeForm: ({ levels }: { levels: string }) => ({
      level: { id: levels },
      sublevel: {},
    }),
    _overrideFreemodeOptions: () => ({}),
    _overrideInitialFreemodeOptions: () => ({}),
    freeModeFormContext: vi.fn(),
    setFreeModeScoreBar: vi.fn(),
    setFreeModeFormScoreBarGameSaved: vi.fn(),
    // The default restart opens the menu through task.free_mode, which openFreeScreen has set by
    // the time it calls this.
    fetchFont: () => Promise.resolve(),
    onRestartFreeGame: vi.fn(() => task.free_mode?.show()),
    onCreated: vi.fn(),
    ...parts,
  } as unknown as FreeScreenTask;
  return { task, forms, choice: openFreeScreen(task, createForm) };
}

describe('start screen of free play', () => {
  it('starts with the difficulty, and later games in place', async () => {
    // With the slider an empty save counts as none, so the menu opens directly.
    const { task, forms, choice } = open({ saveData: { save: {} } });
    const menu = forms['free_mode_menu'];
    expect([menu.isShown, forms['initial_mode'].isShown]).toEqual([true, false]);

    menu.options.onSubmit(3);
    // The slider settles with the task's _freemode_level, 2 here, and not with the submitted 3,
    // because the stubbed parser leaves that field alone.
    expect(await choice).toBe(2);
    expect(menu.isShown).toBe(false);
    expect(task.onCreated).not.toHaveBeenCalled();

    // From here on a choice replaces the settings and calls onCreated, as the promise has been
    // settled already.
    Object.assign(task, { has_init_game: true });
    menu.options.onSubmit(1);
    expect(task.levels?.settings).toEqual([{ attributes: { id: 1 }, sublevels: [{}] }]);
    expect(task.onCreated).toHaveBeenCalledOnce();
  });

  it('offers a saved game first, and hands it on', async () => {
    const saveData = { settings: { level: { id: 4 }, sublevel: { id: 1 } }, save: { moves: 3 } };
    const { task, forms, choice } = open({ saveData });
    const { initial_mode: initial, free_mode_menu: menu } = forms;
    expect([initial.isShown, menu.isShown]).toEqual([true, false]);
    expect(task.onRestartFreeGame).not.toHaveBeenCalled();

    initial.options.onSubmit(undefined);
    const level = { attributes: { id: 4 }, sublevels: [{ id: 1 }] };
    // The level sits under the key 0, as in a list, with the untouched saveData beside it.
    expect(await choice).toEqual({ 0: level, saveData });
    expect(menu.cancelButton?.remove).toHaveBeenCalled();
  });

  it('makes the level of what was chosen on the cards', async () => {
    // Any screen but the slider names its menu free_mode, reads it with parseFreeModeForm and
    // settles with the levels themselves.
    const { forms, choice } = open({ options: { freeScreen: 'carousel' } });
    forms['free_mode'].options.onSubmit({ levels: '0' });
    expect(await choice).toEqual([{ attributes: { id: '0' }, sublevels: [{}] }]);
  });
});

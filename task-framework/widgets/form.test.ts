// @vitest-environment jsdom
import { describe, expect, it, vi } from 'vitest';
import { Form } from './form';
import type { FormInput, FormOptions } from './form-options';
import { fakeTask } from './testing';

/**
 * requestSubmit fires the submit event that a press of the button would, so the form's own
 * listener runs. The DOM's submit() would skip it.
 */
const submit = (form: Form) => form.ui_form.requestSubmit();
const all = (form: Form, selector: string) => [
  ...form.element().querySelectorAll<HTMLElement>(selector),
];

describe('Form', () => {
  // The form adds a submit button of its own only when the entries built none, and an entry inside
  // a group counts as well. In the last row the cancel button comes after the submit button.
  it.each<{ what: string; form: FormInput[]; options?: FormOptions; buttons: string[] }>([
    { what: 'nothing', form: [], buttons: ['INPUT_SUBMIT'] },
    { what: 'a text', form: [], options: { submitText: 'Go' }, buttons: ['Go'] },
    {
      what: 'a submit entry in a group',
      form: [{ type: 'group', inputs: [{ type: 'submit', title: '' }] }],
      buttons: [''],
    },
    {
      what: 'a way out',
      form: [],
      options: { hasCancel: true },
      buttons: ['INPUT_SUBMIT', 'INPUT_CANCEL'],
    },
  ])('has one button to submit when it is given $what', ({ form, options, buttons }) => {
    const inputs = new Form(fakeTask(), { ...options, form })._inputs;
    expect(inputs.map(({ value }) => value)).toEqual(buttons);
  });

  it('hands over what was chosen', () => {
    const onSubmit = vi.fn(function (this: Form) {
      return this;
    });
    // The entries cover the ways a value gets in or stays out: "world" takes its marked entry,
    // "speed" has none marked and falls back to its first, "sound" stays unchecked and is left
    // out, and the text field "player" is not registered in _inputs.
    const form = new Form(fakeTask(), {
      onSubmit,
      form: [
        { type: 'radio', name: 'world', values: [{ value: 'a' }, { value: 'b', checked: true }] },
        { type: 'radio', name: 'speed', values: [{ value: 3 }, { value: 4 }] },
        { type: 'checkbox', name: 'sound', values: [{ title: 'Sound' }] },
        { type: 'checkbox', name: 'hints', values: [{ title: 'Hints' }] },
        { type: 'input', name: 'player', value: 'Ada' },
      ],
    });
    form._inputs.find(({ name }) => name === 'hints')!.click();
    submit(form);
    // Values come back as strings, so the number 3 reads '3'. "hints" gives 'on', the browser's
    // default for a checkbox without a value.
    expect(onSubmit).toHaveBeenCalledExactlyOnceWith({ world: 'b', speed: '3', hints: 'on' });
    expect(onSubmit).toHaveReturnedWith(form);
  });

  it('drops submitting and cancelling while the task is blocked, but never leaves the page', () => {
    const onSubmit = vi.fn();
    const onCancel = vi.fn();
    // This same object is changed further down, so the form has to read uiBlocked at each event
    // and not once when it is built.
    const task = { ...fakeTask(), uiBlocked: true };
    const form = new Form(task, { hasCancel: true, onSubmit, onCancel });
    // Without cancelable, preventDefault would have no effect and defaultPrevented would stay
    // false.
    const event = new Event('submit', { cancelable: true });
    form.ui_form.dispatchEvent(event);
    form.cancelButton!.click();
    expect(event.defaultPrevented).toBe(true);
    expect([onSubmit, onCancel].map(({ mock }) => mock.calls.length)).toEqual([0, 0]);

    task.uiBlocked = false;
    form.cancelButton!.click();
    expect(onCancel).toHaveBeenCalledOnce();
  });

  it('moves through its cards, round both ends', () => {
    const onLevelSelect = vi.fn();
    const onShow = vi.fn();
    const values = [{ value: 0 }, { value: 1, checked: true }, { value: 2, checked: true }];
    const form = new Form(fakeTask(), {
      form: [{ type: 'levels', name: 'levels', values, onLevelSelect, onShow }],
    });
    const shown = () =>
      all(form, '.ui--form--level').map((card) => card.className.includes('selected'));
    const press = (side: string) => all(form, `.ui--form--levels--${side}`)[0].click();
    expect(shown()).toEqual([false, true, false]);

    // Index 1 is the first marked entry. Two steps to the right give 2 and then (2 + 1 + 3) % 3 =
    // 0; one step to the left gives (0 - 1 + 3) % 3 = 2.
    press('right');
    press('right');
    expect(shown()).toEqual([true, false, false]);
    press('left');
    expect(shown()).toEqual([false, false, true]);
    expect(form.parseForm()).toEqual({ levels: '2' });

    form.show();
    const [, selection, radios] = onShow.mock.lastCall!;
    expect(selection).toBe(onLevelSelect.mock.lastCall![1]);
    expect([selection._current, radios.length]).toEqual([2, 3]);
  });

  it('shows the card of the level under the slider, and submits its number', () => {
    const contextScreen = vi.fn();
    const onSubmit = vi.fn();
    const freeMode = { getSliderImage: () => '/assets/img/thumb.png' };
    const card = {
      leftImage: '/assets/img/a.png',
      difficulties: [{ img: 'img/b.png', text: 'Easy' }],
    };
    const form = new Form(fakeTask({ contextScreen, freeMode }), {
      levelSelector: 3,
      form: [{ type: 'levelsSelector', values: [card, card, card] }],
      onSubmit,
    });
    // Building the cards already selects level 1, so the task has heard of index 0 before any
    // input.
    expect(contextScreen).toHaveBeenLastCalledWith(form, { _current: 0 }, form.levels);
    const slider = all(form, '.slider')[0] as HTMLInputElement;
    expect([slider.max, all(form, '.slider-subdiv').length]).toEqual(['60', 2]);

    // Each of the three levels covers 20 steps of the slider: 20 still belongs to level 1, and 21
    // begins level 2.
    for (const [value, level] of [
      [20, 1],
      [21, 2],
      [60, 3],
    ]) {
      slider.value = String(value);
      slider.dispatchEvent(new Event('input'));
      submit(form);
      expect(onSubmit).toHaveBeenLastCalledWith(level);
      expect(all(form, '.selected')).toEqual([form.levels[level - 1]]);
    }
    form.show();
    // One call while building, three from the slider and one from show(). The first slider value
    // counts although level 1 was already selected.
    expect(contextScreen).toHaveBeenCalledTimes(5);
  });

  it('builds stars that nobody can change', () => {
    const form = new Form(fakeTask(), {
      form: [
        { type: 'stars', stars: 3, given: 2, star_background: 'off.png', star_path: 'on.png' },
      ],
    });
    const stars = all(form, '.ui--form--stars label');
    expect(stars.map((star) => star.className)).toEqual(['disabled', 'disabled', 'disabled']);
    expect(stars.map((star) => star.querySelector('span')!.style.backgroundImage !== '')).toEqual([
      true,
      true,
      false,
    ]);
  });
});

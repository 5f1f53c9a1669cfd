/*
 * Builds a panel out of a list of input entries and reports the player's choice to the game.
 * Construction fills the whole panel: entries are dispatched by their type to a builder method,
 * and groups and carousel cards send their own entries back through the same dispatch. The
 * builders register radios, checkboxes and buttons in _inputs, which parseForm, submitButton and
 * cancelButton search later. The level slider is a second mode, in which currentLevel replaces the
 * parsed choice as the result. Submitting and cancelling are dropped while the form is disabled.
 */
import { bindCallback } from './callback';
import { addClasses, createElement } from './elements';
import { css as formCss } from './form.css';
import type {
  ButtonInput,
  CancelInput,
  CheckboxInput,
  DifficultyRow,
  FieldInput,
  FormChoice,
  FormInput,
  FormOptions,
  FormTask,
  GroupInput,
  LevelsInput,
  LevelsSelectorInput,
  RadioInput,
  StarsInput,
  SubmitInput,
  TextInput,
} from './form-options';
import { addIcon } from './icon';
import { RANGE_MULTIPLIER, createLevelSlider } from './level-slider';
import { css as menuFormCss } from './menu-form.css';
import { addStyleSheet } from './style-sheet';
import { QuorvElement } from './widget';

addStyleSheet('form', formCss);
addStyleSheet('menuForm', menuFormCss);

/**
 * A panel that asks the player for a choice. Submitting and cancelling call back and leave the panel as it is.
 * Games find its elements by their classes and dress them.
 */
export class Form extends QuorvElement {
  /**
   * The base constructor already runs _createUI, before fields of this class would be initialized.
   * `declare` emits no field, so nothing resets to undefined what was built there. A new member
   * that _createUI fills needs it too.
   */
  declare readonly task: FormTask;
  declare readonly options: FormOptions;
  declare ui_form: HTMLFormElement;
  /** Every control but the text fields, in the order in which they were built. */
  declare _inputs: HTMLInputElement[];
  /**
   * Holds one callback for each carousel whose entry has an onShow; they run at every showing of
   * the form.
   */
  declare _onShows: (() => unknown)[];
  /** The cards under the level slider. */
  declare levels: HTMLElement[];
  /** The card that is shown, counted from 1. */
  declare currentLevel?: number;
  declare RANGE_MULTIPLIER: number;
  readonly _onSubmit: (result: number | FormChoice | undefined) => unknown;
  readonly _onCancel: (event: Event) => unknown;

  /**
   * By the time these callbacks are bound, super has built the whole panel. The listeners
   * therefore call this.onSubmit and this.onCancel, which look up the bound callback only when an
   * event comes.
   */
  constructor(task: FormTask, options: FormOptions = {}) {
    super(task, options);
    this._onSubmit = bindCallback(this, options.onSubmit);
    this._onCancel = bindCallback(this, options.onCancel);
  }

  override _createUI(): void {
    const { title = '', styleNameTitle, icon, levelSelector, form, submitText } = this.options;
    this._inputs = [];
    this._onShows = [];
    this.ui_element = createElement('div', 'ui--form');
    const wrapper = createElement('div', 'ui--form--wrapper', this.ui_element);
    const heading = createElement('h1', 'ui--form--title', wrapper);
    addClasses(heading, styleNameTitle);
    heading.textContent = this.lookUp(title);
    addIcon(wrapper, 'ui--form', icon);
    createElement('div', 'ui--text', wrapper);
    if (levelSelector) wrapper.append(this.createLevelSelector(levelSelector));

    this.ui_form = createElement('form', 'ui--form--formular', wrapper);
    this.ui_form.addEventListener('submit', (event) => this.onSubmit(event));
    this.createInputs(form);
    // Comes after the entries, so that a submit entry at any depth, such as in a group, keeps the
    // form from adding a second button.
    if (!this.submitButton) this.addSubmit({ type: 'submit', title: submitText });
    if (this.options.hasCancel) this.addCancel({ type: 'cancel' });
    super._createUI();
  }

  createInputs(inputs: readonly FormInput[] = [], parent: HTMLElement = this.ui_form): void {
    for (const input of inputs) this.addEntry(input, parent);
  }

  addText(input: TextInput, parent: HTMLElement = this.ui_form): void {
    const block = createElement('div', 'ui--form--text', parent);
    addClasses(block, input.styleName);
    this.setImage(block, input.backgroundImage);
    this.addTitle('p', 'ui--form--text--title', input.title, block);
  }

  /**
   * Text fields stay out of _inputs, so parseForm does not report them.
   */
  addInput(input: FieldInput, parent: HTMLElement = this.ui_form): void {
    const label = createElement('label', 'ui--form--label', parent);
    addClasses(label, input.styleLabel);
    // Set before the field is created: textContent replaces all children and would remove it.
    if (input.title) label.textContent = this.lookUp(input.title);
    const field = createElement('input', 'ui--form--label-input', label);
    field.type = input.typeInput ?? 'text';
    field.value = String(input.value ?? '');
    field.name = input.name ?? '';
    field.disabled = input.disabled ?? false;
  }

  addGroup(input: GroupInput, parent: HTMLElement = this.ui_form): void {
    const group = createElement('div', 'ui--form--group');
    addClasses(group, input.styleName);
    this.addTitle('h2', 'ui--form--group--title', input.title, group);
    this.createInputs(input.inputs, group);
    parent.append(group);
  }

  addRadios(input: RadioInput, parent: HTMLElement = this.ui_form): HTMLElement | undefined {
    const { values, name, styleName } = input;
    if (values.length === 0) return undefined;

    this.addTitle('div', 'ui--form--radios--title', input.title, this.ui_form);
    const radios = createElement('div', 'ui--form--radios', parent);
    addClasses(radios, styleName);
    // findIndex gives -1 when nothing is marked, which becomes 0, the first entry. With marks at 1
    // and 2 it gives 1, so several marks still leave one radio of the list checked.
    const first = Math.max(0, values.findIndex(isChecked));
    values.forEach(({ value, title = 'INPUT_RADIO', disabled }, index) => {
      const label = createElement('label', disabled ? 'disabled' : '', radios);
      const radio = this.addControl('radio', name, label);
      radio.value = this.lookUp(value);
      radio.disabled = disabled ?? false;
      radio.checked = index === first;
      this._inputs.push(radio);
      createElement('span', '', label).innerHTML = this.lookUp(title);
    });
    return radios;
  }

  addLevels(input: LevelsInput, parent: HTMLElement = this.ui_form): HTMLElement | undefined {
    const { values, name, styleName, onShow, onLevelSelect } = input;
    this.addTitle('div', 'ui--form--levels--title', input.title, this.ui_form);
    if (values.length === 0) return undefined;

    const carousel = createElement('div', 'ui--form--levels');
    addClasses(carousel, styleName);
    const radios = values.map(({ value, background_path, inputs }) => {
      const card = createElement('label', 'ui--form--level', carousel);
      this.setImage(card, background_path);
      const radio = this.addControl('radio', name, card);
      radio.value = this.lookUp(value);
      this.createInputs(inputs, card);
      return radio;
    });
    // Controls inside the cards were registered while the cards were built, so they stand in
    // _inputs ahead of these radios.
    this._inputs.push(...radios);

    // One object for the life of the carousel: the arrows change it in place, and both callbacks
    // and the element's _data hand out this same object.
    const selection = { _current: Math.max(0, values.findIndex(isChecked)) };
    // Works on the card that _current names, so an arrow has to clear the old card before it moves
    // the index and mark the new one afterwards.
    const select = (isSelected: boolean) => {
      const radio = radios[selection._current];
      radio.checked = isSelected;
      radio.parentElement?.classList.toggle('selected', isSelected);
    };
    select(true);
    const addArrow = (side: 'left' | 'right', step: number, image?: string) => {
      const arrow = createElement('button', `ui--form--levels--${side}`, carousel);
      // As a submit button the first arrow would take the Enter key.
      arrow.type = 'button';
      this.setImage(arrow, image);
      arrow.addEventListener('click', (event) => {
        event.preventDefault();
        select(false);
        // Adding the length keeps the sum from going negative: with 3 cards, left from 0 gives (0
        // - 1 + 3) % 3 = 2, and right from 2 gives 0.
        selection._current = (selection._current + step + radios.length) % radios.length;
        select(true);
        onLevelSelect?.call(this, this, selection, radios);
      });
    };
    addArrow('left', -1, input.arrow_left);
    addArrow('right', 1, input.arrow_right);

    Object.assign(carousel, { _data: selection });
    if (onShow) this._onShows.push(() => onShow.call(this, this, selection, radios));
    parent.append(carousel);
    return carousel;
  }

  /**
   * The boxes start unchecked and get no value, so a checked one reports the browser's 'on'. Boxes
   * that share a name end up as one key in parseForm.
   */
  addCheckboxes(input: CheckboxInput, parent: HTMLElement = this.ui_form): HTMLElement | undefined {
    const { values, name, styleName } = input;
    if (values.length === 0) return undefined;

    const checkboxes = createElement('div', 'ui--form--checkboxes', parent);
    addClasses(checkboxes, styleName);
    this.addTitle('div', 'ui--form--radios--title', input.title, checkboxes);
    for (const { title = '', disabled, backgroundImage, backgroundImageSpan } of values) {
      const label = createElement('label', disabled ? 'disabled' : '', checkboxes);
      this.setImage(label, backgroundImage);
      const checkbox = this.addControl('checkbox', name, label);
      checkbox.disabled = disabled ?? false;
      this._inputs.push(checkbox);
      const span = createElement('span', '', label);
      this.setImage(span, backgroundImageSpan);
      span.innerHTML = this.lookUp(title);
    }
    return checkboxes;
  }

  /**
   * Draws a rating as a row of disabled checkboxes. With stars 3 and given 2, the spans at index 0
   * and 1 get star_path, and index 2 shows only its background. The boxes are not checked, so
   * parseForm leaves them out.
   */
  addStarsCheckbox(input: StarsInput, parent?: HTMLElement): HTMLElement | undefined {
    const { title, name = 'stars', styleName = '', stars, given } = input;
    const values = Array.from({ length: stars }, (_, index) => ({
      title: ' ',
      // They tell a number, and nobody shall change it.
      disabled: true,
      backgroundImage: input.star_background,
      backgroundImageSpan: index < given ? input.star_path : undefined,
    }));
    const look = `ui--form--stars ${styleName}`;
    return this.addCheckboxes({ type: 'checkbox', title, name, styleName: look, values }, parent);
  }

  addButton(
    text?: string,
    name = 'button',
    styleName = '',
    onClick?: ButtonInput['onClick'],
    disabled = false,
    parent: HTMLElement = this.ui_form,
  ): HTMLInputElement {
    const button = this.addControl('button', name, parent);
    addClasses(button, styleName);
    button.value = this.lookUp(text ?? 'INPUT_BUTTON');
    button.disabled = disabled;
    button.addEventListener('click', bindCallback(this, onClick));
    this._inputs.push(button);
    return button;
  }

  /**
   * The click goes through onCancel, so it is dropped while the form is disabled. An undefined
   * parent falls back to the form in addButton. cancelButton searches by name and does not find an
   * entry that was given another one.
   */
  addCancel(input: CancelInput, parent?: HTMLElement): HTMLInputElement {
    const { title = 'INPUT_CANCEL', name = 'cancel', styleName } = input;
    const cancel = (event: Event) => this.onCancel(event);
    return this.addButton(title, name, styleName, cancel, false, parent);
  }

  /**
   * Needs no click listener: its type makes the browser fire the form's submit event, which also
   * covers the Enter key in a text field.
   */
  addSubmit(input: SubmitInput, parent: HTMLElement = this.ui_form): HTMLInputElement {
    const submit = this.addControl('submit', input.name ?? 'submit', parent);
    addClasses(submit, input.styleName);
    submit.value = this.lookUp(input.title ?? 'INPUT_SUBMIT');
    this._inputs.push(submit);
    return submit;
  }

  /** The checked controls, by their names. */
  parseForm(): FormChoice {
    // Buttons are in _inputs too and have names; the test of the type keeps them out of the
    // result.
    const checked = this._inputs.filter(
      (input) => (input.type === 'radio' || input.type === 'checkbox') && input.checked,
    );
    // Among checked controls with the same name the last one wins. With nothing checked the result
    // is an empty object.
    return Object.fromEntries(checked.map(({ name, value }) => [name, value]));
  }

  createLevelSelector(count: number): HTMLElement {
    this.RANGE_MULTIPLIER = RANGE_MULTIPLIER;
    const slider = createLevelSlider(count || 6, (level) => this.onLevelSelect(level));
    const picture = this.task.freeMode?.getSliderImage();
    if (picture) this.setPicture(slider.thumb, picture);
    return slider.container;
  }

  /**
   * Sets `levels` before it selects level 1, because onLevelSelect indexes into it. It therefore
   * needs at least one card, and the slider needs a card for each level it can reach.
   */
  cretateFormLevels(input: LevelsSelectorInput, parent: HTMLElement = this.ui_form): void {
    const cards = createElement('div', 'ui--form--levels');
    this.levels = input.values.map(({ leftImage, difficulties }) => {
      const card = createElement('label', 'ui--form--level', cards);
      this.setPicture(createElement('div', 'ui--form--level--left', card), leftImage);
      const rows = createElement('div', 'ui--form--level--right', card);
      this.createLevelDifficulties(rows, difficulties);
      return card;
    });
    parent.append(cards);
    this.onLevelSelect(1);
  }

  createLevelDifficulties(rightDiv: HTMLElement, difficulties: readonly DifficultyRow[]): void {
    for (const { img, text, backgroundImage, className } of difficulties) {
      const row = createElement('div', 'ui--form--difficulty', rightDiv);
      addClasses(row, className);
      if (backgroundImage) this.setPicture(row, backgroundImage);
      this.setPicture(createElement('div', 'ui--form--difficulty--img', row), img);
      createElement('div', 'ui--form--difficulty--text', row).textContent = this.lookUp(text);
    }
  }

  /** Shows a level card, counted from 1. The task hears of it also when it is the same one. */
  onLevelSelect(levelId?: number): void {
    // Stops for undefined, which onShow passes when the form has no level cards.
    if (!levelId) return;
    // levelId counts from 1 and _current from 0: going from level 1 to 2 reports { _current: 1 },
    // takes "selected" from levels[0] and gives it to levels[1].
    this.task.contextScreen?.(this, { _current: levelId - 1 }, this.levels);
    if (levelId === this.currentLevel) return;
    if (this.currentLevel) this.levels[this.currentLevel - 1].classList.remove('selected');
    this.levels[levelId - 1].classList.add('selected');
    this.currentLevel = levelId;
  }

  override onShow(): void {
    // Tells the task the current level again; the cards keep their classes, because the level is
    // unchanged.
    this.onLevelSelect(this.currentLevel);
    for (const tellShown of this._onShows) tellShown();
    super.onShow();
  }

  onSubmit(event: Event): void {
    // The page would be left.
    event.preventDefault();
    // Checked only after preventDefault, since a blocked form must not load a new page either.
    if (this.isDisabled()) return;
    this._onSubmit(this.options.levelSelector ? this.currentLevel : this.parseForm());
  }

  onCancel(event: Event): void {
    if (!this.isDisabled()) this._onCancel(event);
  }

  get submitButton(): HTMLInputElement | undefined {
    return this._inputs.find(({ type }) => type === 'submit');
  }

  get cancelButton(): HTMLInputElement | undefined {
    return this._inputs.find(({ name }) => name === 'cancel');
  }

  /**
   * `void` drops the elements that some builders return to direct callers. Groups and levels come
   * back here through createInputs, so entries can be nested.
   */
  private addEntry(input: FormInput, parent: HTMLElement): void {
    switch (input.type) {
      case 'text':
        return this.addText(input, parent);
      case 'input':
        return this.addInput(input, parent);
      case 'group':
        return this.addGroup(input, parent);
      case 'radio':
        return void this.addRadios(input, parent);
      case 'stars':
        return void this.addStarsCheckbox(input, parent);
      case 'levels':
        return void this.addLevels(input, parent);
      case 'levelsSelector':
        return this.cretateFormLevels(input, parent);
      case 'checkbox':
        return void this.addCheckboxes(input, parent);
      case 'button': {
        const { title, name, styleName, onClick, disable } = input;
        return void this.addButton(title, name, styleName, onClick, disable, parent);
      }
      case 'cancel':
        return void this.addCancel(input, parent);
      case 'submit':
        return void this.addSubmit(input, parent);
    }
  }

  /**
   * Leaves registering in _inputs to the caller; addLevels puts it off until all its cards are
   * built.
   */
  private addControl(type: string, name = '', parent: HTMLElement): HTMLInputElement {
    const control = createElement('input', '', parent);
    control.type = type;
    control.name = name;
    return control;
  }

  private addTitle(
    tag: 'div' | 'h2' | 'p',
    className: string,
    title: string | undefined,
    parent: HTMLElement,
  ): void {
    // A missing or empty title leaves no element behind.
    if (title) createElement(tag, className, parent).textContent = this.lookUp(title);
  }

  /** Shows a file of the task's image folder behind an element. */
  private setImage(element: HTMLElement, file?: string): void {
    if (file) this.setPicture(element, `img/${file}`);
  }
}

const isChecked = ({ checked }: { checked?: boolean }): boolean => Boolean(checked);

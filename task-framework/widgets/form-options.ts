import type { Form } from './form';
import type { IconOptions } from './icon';
import type { WidgetOptions, WidgetTask } from './widget';

/** Texts are keys of the task's texts, or ready texts. */
type Text = string;

/** What the player chose, by the names of the controls. A checked toggle reports "on". */
export type FormChoice = Record<string, string>;

/** Which card is shown, counted from 0. The same record is kept up to date, so callbacks may hold on to it. */
export interface LevelSelection {
  _current: number;
}

export interface FormTask extends WidgetTask {
  /** Told whenever a level card is shown. */
  contextScreen?(form: Form, selection: LevelSelection, cards: HTMLElement[]): void;
  readonly freeMode?: { getSliderImage(): string };
}

export interface FormOptions extends WidgetOptions {
  title?: Text;
  styleNameTitle?: string;
  icon?: IconOptions;
  /** Number of levels of a slider over the "levelsSelector" cards; submitting then hands on the level. */
  levelSelector?: number;
  form?: readonly FormInput[];
  /** Default: "INPUT_SUBMIT". */
  submitText?: Text;
  hasCancel?: boolean;
  /** Gets the number of the level card when there is a slider, else the player's choices. */
  onSubmit?(this: Form, result: number | FormChoice | undefined): unknown;
  onCancel?(this: Form, event: Event): unknown;
}

/** An entry of a form. One of an unknown kind is left out. */
export type FormInput =
  | TextInput
  | FieldInput
  | GroupInput
  | RadioInput
  | StarsInput
  | LevelsInput
  | LevelsSelectorInput
  | CheckboxInput
  | ButtonInput
  | CancelInput
  | SubmitInput
  | { type?: undefined };

interface Input<Type extends string> {
  type: Type;
  title?: Text;
  /** The key under which the choice is reported. */
  name?: string;
  /** Class names with blanks between them; "blue", "orange", "red" and "green" colour a control. */
  styleName?: string;
}

export interface TextInput extends Input<'text'> {
  /** File in the task's image folder, as all pictures except those of level cards. */
  backgroundImage?: string;
}

/** A text field. It isn't among the player's choices: read it from the form by its name. */
export interface FieldInput extends Input<'input'> {
  value?: string | number;
  /** Default: "text". */
  typeInput?: string;
  disabled?: boolean;
  styleLabel?: string;
}

export interface GroupInput extends Input<'group'> {
  inputs?: readonly FormInput[];
}

export interface RadioInput extends Input<'radio'> {
  values: readonly {
    value: string | number;
    title?: Text;
    checked?: boolean;
    disabled?: boolean;
  }[];
}

/** A row of toggles that look like stars, of which the first ones are given and can't be changed. */
export interface StarsInput extends Input<'stars'> {
  stars: number;
  given: number;
  star_background?: string;
  star_path?: string;
}

type CardCallback = (
  this: Form,
  form: Form,
  selection: LevelSelection,
  radios: HTMLInputElement[],
) => unknown;

/** Cards of which one is shown, with an arrow on each side. */
export interface LevelsInput extends Input<'levels'> {
  values: readonly {
    value: string | number;
    checked?: boolean;
    background_path?: string;
    inputs?: readonly FormInput[];
  }[];
  arrow_left?: string;
  arrow_right?: string;
  /** After each move. */
  onLevelSelect?: CardCallback;
  /** Whenever the form is shown. */
  onShow?: CardCallback;
}

/** The cards that a level slider moves through. Their pictures are paths in the task's folder. */
export interface LevelsSelectorInput extends Input<'levelsSelector'> {
  values: readonly LevelCard[];
}

export interface LevelCard {
  leftImage: string;
  difficulties: readonly DifficultyRow[];
}

export interface DifficultyRow {
  img: string;
  text: Text;
  backgroundImage?: string;
  className?: string;
}

export interface CheckboxInput extends Input<'checkbox'> {
  values: readonly {
    title?: Text;
    disabled?: boolean;
    backgroundImage?: string;
    backgroundImageSpan?: string;
  }[];
}

export interface ButtonInput extends Input<'button'> {
  disable?: boolean;
  onClick?(this: Form, event: Event): unknown;
}

export type CancelInput = Input<'cancel'>;
export type SubmitInput = Input<'submit'>;

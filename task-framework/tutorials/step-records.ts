import { notificationReason } from './notification';
import type { SenseChoice } from './placing';
import type { Lengths, PopupOptions, TooltipTarget } from './popup-options';
import type { QuorvTutorial } from './tutorial';
import type { TutorialStepOptions } from './tutorial-step';

/** A popup: the key of its text, or a record with more. */
export type PopupRecord = string | (PopupOptions & { key: string; button?: string });

/** A tooltip. Its target is asked for when it shows. */
export interface TooltipRecord extends PopupOptions {
  at(): TooltipTarget;
  key: string;
  side?: SenseChoice;
  /** How far it stands from where it would be. */
  shift?: Lengths;
}

interface Moment<Name extends string> {
  /** Events of the board for which it waits; without one it comes at once. */
  on?: Name | readonly Name[];
  when?(event: CustomEvent): boolean;
  delayMs?: number;
  /** Prepares the board before anything shows. */
  first?(event?: CustomEvent): void;
  /** Runs before the tutorial goes on. */
  then?(): void;
}

/** A popup whose button goes on, with tooltips beside it. */
export interface Explanation<Name extends string = string> extends Moment<Name> {
  explain: PopupRecord;
  beside?: readonly TooltipRecord[];
}

/** Shows what to do until the player has done it, and again after each event that isn't right. */
export interface PlayerTask<Name extends string = string> extends Omit<Moment<Name>, 'on'> {
  ask: readonly (PopupRecord | TooltipRecord)[];
  until: Name | readonly Name[];
}

/** A tooltip whose button goes on. */
export interface PointedThing<Name extends string = string> extends Moment<Name> {
  pointOut: TooltipRecord;
  /** What stands still meanwhile: the clock alone, or the game too. */
  hold: 'clock' | 'game';
}

/** Messages that go by themselves. */
export interface TimedMessages<Name extends string = string> extends Moment<Name> {
  show: readonly (PopupRecord | TooltipRecord)[];
  /** In time of play. */
  forMs: number;
}

/** A move of the game's own; the next step follows at once. */
export interface OpeningMove<Name extends string = string> extends Omit<
  Moment<Name>,
  'first' | 'then'
> {
  do(event?: CustomEvent): void;
}

/** A popup outside the order of the steps, in the tutorial or in play. */
export interface Notice<Name extends string = string> extends Moment<Name> {
  notice: PopupRecord;
  beside?: readonly TooltipRecord[];
  on: Name | readonly Name[];
  /** Only the first time in the whole run of the task. */
  once?: boolean;
}

/** The usual kinds of steps as data. `Name` stands for the names of the board's events, without "factory:". */
export type StepRecord<Name extends string = string> =
  | Explanation<Name>
  | PlayerTask<Name>
  | PointedThing<Name>
  | TimedMessages<Name>
  | OpeningMove<Name>
  | Notice<Name>;

type Tutorial = Pick<QuorvTutorial, 'popup' | 'tooltip' | 'clear' | 'next' | 'after' | 'task'>;

const NEXT = 'TEXT_NEXT';
const POPUP_CLASS = 'hid slide_top';

export function toStepOptions<Name extends string>(
  tutorial: Tutorial,
  record: StepRecord<Name>,
): TutorialStepOptions<Name> {
  const goOn = (then?: () => void) => {
    then?.();
    tutorial.next();
  };

  if ('explain' in record) {
    return step(record, () => {
      showWithButton(tutorial, record.explain, () => goOn(record.then));
      show(tutorial, record.beside);
    });
  }
  if ('ask' in record) {
    return {
      restriction: { factoryEvent: record.until, condition: record.when ?? anyEvent },
      delay: { wrong: record.delayMs },
      wrong: (event) => {
        record.first?.(event);
        show(tutorial, record.ask);
      },
      callback: () => goOn(record.then),
    };
  }
  if ('pointOut' in record) {
    return step(record, () => pointOut(tutorial, record, () => goOn(record.then)));
  }
  if ('show' in record) {
    return step(record, () => {
      show(tutorial, record.show);
      tutorial.after(record.forMs, () => {
        tutorial.clear();
        goOn(record.then);
      });
    });
  }
  if ('do' in record) {
    return step(record, (event) => {
      record.do(event);
      tutorial.next();
    });
  }
  const options = step(record, () => {
    showWithButton(tutorial, record.notice, () => record.then?.());
    show(tutorial, record.beside);
  });
  return { ...options, restriction: { ...options.restriction, middle: true, once: record.once } };
}

function step<Name extends string>(
  { on, when, delayMs, first }: Moment<Name>,
  run: (event?: CustomEvent) => void,
): TutorialStepOptions<Name> {
  return {
    // A step that has an event but no condition would run as soon as it is entered.
    restriction: on ? { factoryEvent: on, condition: when ?? anyEvent } : {},
    delay: { callback: delayMs },
    callback: (event) => {
      first?.(event);
      run(event);
    },
  };
}

const anyEvent = () => true;

function show(tutorial: Tutorial, messages: readonly (PopupRecord | TooltipRecord)[] = []): void {
  for (const message of messages) {
    if (typeof message === 'string') {
      tutorial.popup(message, [], { className: POPUP_CLASS });
    } else if ('at' in message) {
      const { at, key, side, shift, ...options } = message;
      tutorial.tooltip(at(), key, side, options, shift);
    } else {
      tutorial.popup(message.key, [], { className: POPUP_CLASS, ...message });
    }
  }
}

function showWithButton(tutorial: Tutorial, popup: PopupRecord, onPressed: () => void): void {
  const { key, button = NEXT, ...options } = typeof popup === 'string' ? { key: popup } : popup;
  tutorial.popup(key, button, {
    className: POPUP_CLASS,
    ...options,
    onButtonPressed: (pressed) => {
      options.onButtonPressed?.(pressed);
      onPressed();
    },
  });
}

function pointOut(tutorial: Tutorial, record: PointedThing, goOn: () => void): void {
  const { at, key, side, shift, keys_buttons = [NEXT], ...options } = record.pointOut;
  const onButtonPressed = (pressed: string) => {
    tutorial.clear();
    options.onButtonPressed?.(pressed);
    goOn();
  };
  tutorial.task.pause(notificationReason(tutorial.task), record.hold === 'game');
  const settings = { ...options, keys_buttons, onButtonPressed };
  // Without a target nobody could press the button.
  if (!tutorial.tooltip(at(), key, side, settings, shift)) {
    tutorial.clear();
    goOn();
  }
}

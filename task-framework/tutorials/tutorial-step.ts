import type { Emitter } from '../core/emitter';

/** Events of a board as its tutorial names them: without "factory:". */
export type StepEvent<Board extends { addEventListener?(type: never, ...rest: never[]): void }> =
  WithoutPrefix<Parameters<NonNullable<Board['addEventListener']>>[0]>;

// Boards that don't say what they send may send anything.
type WithoutPrefix<Name> = string extends Name
  ? string
  : Name extends `factory:${infer Short}`
    ? Short
    : never;

/** What a step is made of. `Name` stands for the names of the board's events. */
export interface TutorialStepOptions<Name extends string = string> {
  /** What the step does once its condition holds. A step goes on by calling the tutorial's `next()`. */
  callback(event?: CustomEvent): void;
  /** The prompt: it runs while the condition doesn't hold, first on entering the step, without an event. */
  wrong?(event?: CustomEvent): void;
  restriction?: {
    /** Events of the board for which the step waits, without "factory:". */
    factoryEvent?: Name | readonly Name[];
    /** Without one the step holds as soon as it is entered. */
    condition?(event: CustomEvent): boolean;
    /** Has no place among the steps: it answers its events at any time, in play too. */
    middle?: boolean;
    /** Answers only the first event that meets its condition in the whole run of the task. */
    once?: boolean;
    /** Keeps silent while a video tutorial runs. */
    videotutorialDependent?: boolean;
  };
  /** Milliseconds of play before the handlers run. */
  delay?: { callback?: number; wrong?: number };
  /** Whether the handlers take popups and tooltips away first. Default: true. */
  clear?: boolean;
  /** Of all steps with one save name only the first that is met runs, until the tutorial starts anew. */
  metadata?: { title?: string; save_name?: string };
}

export type HandlerName = 'callback' | 'wrong';

/** The tutorial as its steps see it. */
interface StepOwner {
  /** Whether the event may answer the step: it is the current one. */
  isAwaited(step: TutorialStep, event: CustomEvent): boolean;
  /** Answers whether the step's callback will run. */
  step(step: TutorialStep, event: CustomEvent): boolean;
}

/** One step of a tutorial, which listens to the board. */
export class TutorialStep {
  readonly events: readonly string[];
  /** Whether the last event met the condition. */
  private isMet = false;

  constructor(
    private readonly tutorial: StepOwner,
    private readonly board: Emitter<Record<string, unknown>>,
    readonly options: TutorialStepOptions,
    /** The step's place among the numbered ones; a middle step has none. */
    readonly id?: number,
  ) {
    this.events = [options.restriction?.factoryEvent ?? []].flat();
    this.arm();
  }

  get middle(): boolean {
    return this.id === undefined;
  }

  get condition(): boolean {
    return !this.options.restriction?.condition || this.isMet;
  }

  arm(): void {
    this.isMet = false;
    for (const name of this.events) {
      this.board.addEventListener(`factory:${name}`, this.onEvent);
    }
  }

  disarm(): void {
    for (const name of this.events) {
      this.board.removeEventListener(`factory:${name}`, this.onEvent);
    }
  }

  /** Called before the callback runs, which may send further events. */
  accept(): void {
    if (!this.middle || this.options.restriction?.once) this.disarm();
    this.isMet = false;
  }

  private readonly onEvent = (event: CustomEvent): void => {
    if (!this.middle && !this.tutorial.isAwaited(this, event)) return;
    this.isMet = this.options.restriction?.condition?.(event) ?? true;
    this.tutorial.step(this, event);
  };
}

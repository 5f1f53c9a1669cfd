import type { KeyMap } from '#task-framework/game/key-map';

export const ARROWS = ['left', 'down', 'right'] as const;
export type Arrow = (typeof ARROWS)[number];

const KEY_CODES: Record<Arrow, number> = { left: 37, down: 40, right: 39 };
const SPACE_BAR = 32;

/** The ball that players follow to keep their balance. */
export interface Target {
  readonly percentage: number;
  covers(x: number, y: number): boolean;
}

/** What the player does in the present step of play. */
export interface Controls {
  /** Starts, or brakes. */
  readonly wantsAction: boolean;
  /** From left to right. */
  readonly arrows: readonly Arrow[];
  /** How much balance can be gained in advance: none, or any amount. */
  readonly leastImbalance: number;
  follows(target: Target): boolean;
  endStep(): void;
}

interface PointerInput {
  readonly activePointer: { readonly worldX: number; readonly worldY: number };
}

/** Space bar and arrow keys, with the mouse on the ball. */
export class KeyboardControls implements Controls {
  readonly leastImbalance = 0;

  constructor(
    private readonly keys: KeyMap,
    private readonly input: PointerInput,
  ) {}

  get wantsAction(): boolean {
    return this.keys.wasPressed(SPACE_BAR);
  }

  /** A key that is held already answers the next prompt. */
  get arrows(): readonly Arrow[] {
    return ARROWS.filter((arrow) => this.keys.isHeld(KEY_CODES[arrow]));
  }

  /** The ball also moves away from below a pointer that rests. */
  follows(target: Target): boolean {
    const { worldX, worldY } = this.input.activePointer;
    return target.covers(worldX, worldY);
  }

  /** The task does it for its keys. */
  endStep(): void {}
}

/** Percent of the slider. */
const EQUILIBRIUM_SLIDER_TOLERANCE = 20;

/** Buttons on the screen, and a slider to be held below the ball. */
export class TouchControls implements Controls {
  readonly leastImbalance = -Infinity;
  wantsAction = false;
  private taps: Arrow[] = [];

  constructor(private readonly slider: { readonly percentage: number }) {}

  get arrows(): readonly Arrow[] {
    return ARROWS.filter((arrow) => this.taps.includes(arrow));
  }

  tap(button: Arrow | 'action'): void {
    if (button === 'action') this.wantsAction = true;
    else this.taps.push(button);
  }

  follows(target: Target): boolean {
    return Math.abs(this.slider.percentage - target.percentage) <= EQUILIBRIUM_SLIDER_TOLERANCE;
  }

  endStep(): void {
    this.wantsAction = false;
    this.taps = [];
  }
}

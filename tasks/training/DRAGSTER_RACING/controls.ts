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

/** How players follow the ball. */
export interface Balance {
  /** How much balance can be gained in advance: none, or any amount. */
  readonly leastImbalance: number;
  follows(target: Target): boolean;
}

/** What the player does in the present step of play, with keys or with fingers. */
export class Controls {
  private isTapped = false;
  private taps: Arrow[] = [];

  constructor(private readonly keys: KeyMap) {}

  /** The player starts, or brakes. */
  get wantsAction(): boolean {
    return this.isTapped || this.keys.wasPressed(SPACE_BAR);
  }

  /** From left to right. A key that is held already answers the next prompt. */
  get arrows(): readonly Arrow[] {
    return ARROWS.filter(
      (arrow) => this.taps.includes(arrow) || this.keys.isHeld(KEY_CODES[arrow]),
    );
  }

  tap(button: Arrow | 'action'): void {
    if (button === 'action') this.isTapped = true;
    else this.taps.push(button);
  }

  /** The task does it for its keys. */
  endStep(): void {
    this.isTapped = false;
    this.taps = [];
  }
}

interface PointerInput {
  readonly activePointer: { readonly worldX: number; readonly worldY: number };
}

/** The pointer has to be on the ball, which also moves away from below one that rests. */
export const pointerBalance = (input: PointerInput): Balance => ({
  leastImbalance: 0,
  follows(target) {
    const { worldX, worldY } = input.activePointer;
    return target.covers(worldX, worldY);
  },
});

/** Percent of the slider. */
const EQUILIBRIUM_SLIDER_TOLERANCE = 20;

/** A finger holds a slider of its own below the ball. */
export const sliderBalance = (slider: { readonly percentage: number }): Balance => ({
  leastImbalance: -Infinity,
  follows: ({ percentage }) =>
    Math.abs(slider.percentage - percentage) <= EQUILIBRIUM_SLIDER_TOLERANCE,
});

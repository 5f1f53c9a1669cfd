/** What the relaxation section needs of the game MANDALA to make it a colouring book. */
export interface MandalaGame {
  /** The board calls this when it is full, and again for each shape that is painted over then. */
  game: { allPaintedUp?(): void };
  /** Both numbers count from 0. */
  levels: { setState(position: { level: number; sublevel: number }): void };
  factory: {
    readonly mandala: MandalaBoard | null;
    readonly colorBar: MandalaColorBar;
    /** Removes the board. */
    reset(): void;
  };
  /** Makes the board of the present position. */
  newLevel(): void;
  /** Puts an empty board in the place of the present one. */
  onTrialCompleted(): void;
}

export interface MandalaBoard {
  /** Missing until the drawing has arrived. Its order never changes: colours are stored by it. */
  readonly elements?: readonly Element[];
  readonly regions: readonly MandalaRegion[];
  /** Paints a shape with the chosen colour; without animation at once. */
  _regionClick(element: Element, skipAnimation?: boolean): void;
  /** Counts the colours that still spread as painted: ask for it before the regions are stored. */
  commitFills(): void;
  /** A full board lies below the engine's canvas and takes no taps. */
  bringToFront(): void;
}

export interface MandalaRegion {
  readonly painted: boolean;
  readonly color?: { readonly r: number; readonly g: number; readonly b: number };
}

export interface MandalaColorBar {
  /** Has one element for each colour. */
  readonly palette: Element;
  readonly selectedIndex?: number;
  getPaletteColor(index: number): HTMLElement | null | undefined;
  selectColor(index: number): void;
}

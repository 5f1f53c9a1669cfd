type Side = 'left' | 'right' | 'top' | 'bottom';

/** A text style of the engine, and sizes that go by the canvas. Widths up to 1 are shares of its width. */
type PopupTextStyle = Phaser.Types.GameObjects.Text.TextStyle & {
  /** In units of 24 px. */
  emFontSize?: number;
  /** Taken as it is. */
  absoluteFontSize?: number;
  wordWrapWidth?: number;
  maximumWordWrapWidth?: number;
};

export interface CanvasPopup {
  /** With scaling the sizes in `styles` are replaced by those that come out. */
  text: { text: string; styles: PopupTextStyle };
  /** Where the corner of the text goes, or the middle of the whole popup. */
  position: { x: number; y: number; centered?: boolean };
  button?: { text: string; callback(): void };
  arrow?: { type: Side };
  /**
   * "leading", "trailing" or "center", then "top", "bottom" or "center": the edges of the popup that
   * stand at the position instead.
   */
  anchorMode?: string;
  /** With scaling only. */
  paddingScale?: number | { x?: number; y?: number };
}

type Shape = Phaser.GameObjects.Rectangle | Phaser.GameObjects.Triangle;

const EM = 24;
const LARGEST_FONT = 70;
const PADDING = 30;
const CORNER = 10;
const SHADOW = { offset: 10, colour: 0, alpha: 0.2 };
const LIGHT = { offset: 0, colour: 0xffffff, alpha: 1 };
const ARROW_DEPTH = 25;

const STYLES = {
  fontFamily: 'Lato, sans-serif',
  fontSize: EM,
  color: '#000000',
  align: 'center',
  wordWrapWidth: 700,
};

/** The corners of each arrow, and its place at the box. */
const ARROWS: Record<Side, { corners: number[]; place(box: Phaser.Geom.Rectangle): number[] }> = {
  top: {
    corners: [0, 25, 25, 0, 50, 25],
    place: ({ centerX, top }) => [centerX - 25, top - ARROW_DEPTH],
  },
  bottom: {
    corners: [0, 0, 25, 25, 50, 0],
    place: ({ centerX, bottom }) => [centerX - 25, bottom],
  },
  left: {
    corners: [25, 0, 0, 25, 25, 50],
    place: ({ left, centerY }) => [left - ARROW_DEPTH, centerY - 25],
  },
  right: { corners: [0, 0, 25, 25, 0, 50], place: ({ right, centerY }) => [right, centerY - 25] },
};

const emSize = (em: number) => Math.round(Math.min(EM * em, LARGEST_FONT));

/** Draws popups on the canvas. They stay until their owner destroys them. */
export class UI {
  readonly useScaling: boolean;
  readonly group: Phaser.GameObjects.Container;
  private readonly scene: Phaser.Scene;

  /** The latest one sets the default font size of all. */
  constructor(
    readonly game: Phaser.Game & { isInsideSite?: boolean; isInsideMobileBrowser?: boolean },
    useScaling: boolean,
  ) {
    const { isInsideSite = false, isInsideMobileBrowser = false } = game;
    this.useScaling = (useScaling && !isInsideSite) || isInsideMobileBrowser;
    STYLES.fontSize = this.useScaling ? emSize(game.scale.displayScale.x) : 44;
    this.scene = game.scene.scenes[0];
    this.group = this.scene.add.container();
  }

  popup(options: CanvasPopup): Phaser.GameObjects.Container {
    const { text, button, arrow } = options;
    if (this.useScaling) this.scaleStyles(text.styles);
    const popup = this.scene.add.container();
    const label = this.createText(text.text, text.styles);
    popup.add(label);
    if (button) popup.add(this.createButton(button, label));

    const { width, height } = popup.getBounds();
    const { x, y } = this.useScaling ? scaledPadding(options.paddingScale) : scaledPadding();
    const box = new Phaser.Geom.Rectangle(-x, -y, width + 2 * x, height + 2 * y);
    popup.addAt([this.createBox(box, SHADOW), this.createBox(box, LIGHT)], 0);
    if (arrow?.type) {
      popup.addAt(this.createArrow(arrow.type, box, SHADOW), 0);
      popup.add(this.createArrow(arrow.type, box, LIGHT));
    }
    const place = placeOf(popup.getBounds(), options);
    this.group.add(popup.setPosition(place.x, place.y));
    return popup;
  }

  /** The caller finds the results in its own record. */
  private scaleStyles(styles: PopupTextStyle): void {
    const { width, displayScale } = this.game.scale;
    const inPixels = (length: number) => (length <= 1 ? length * width : length);
    const { emFontSize, absoluteFontSize, maximumWordWrapWidth } = styles;
    if (emFontSize !== undefined) styles.fontSize = emSize(emFontSize);
    if (typeof styles.fontSize === 'number') {
      styles.fontSize = Math.round(Math.min(displayScale.x * styles.fontSize, width));
    }
    if (absoluteFontSize !== undefined) styles.fontSize = absoluteFontSize;
    if (styles.wordWrapWidth !== undefined) {
      styles.wordWrapWidth = Math.round(inPixels(styles.wordWrapWidth));
    }
    if (maximumWordWrapWidth !== undefined) {
      const limit = inPixels(maximumWordWrapWidth);
      styles.wordWrapWidth = Math.round(Math.min(styles.wordWrapWidth ?? width, limit));
    }
  }

  private createText(text: string, styles: PopupTextStyle): Phaser.GameObjects.Text {
    const { wordWrapWidth, ...style } = { ...STYLES, ...styles };
    // Also breaks words that are longer than a line: some scripts have no blanks.
    const wordWrap = { width: wordWrapWidth, useAdvancedWrap: true };
    return this.scene.add.text(0, 0, text, { ...style, wordWrap });
  }

  private createButton(
    { text, callback }: NonNullable<CanvasPopup['button']>,
    above: Phaser.GameObjects.Text,
  ): Phaser.GameObjects.Container {
    const styles = { fontSize: Math.round(0.77 * STYLES.fontSize), color: '#FFFFFF' };
    const label = this.createText(text.toUpperCase(), styles).setOrigin(0.5);
    const width = label.width + 50;
    const height = label.height + 20;
    const ground = this.scene.add
      .rectangle(0, 0, width, height, 0)
      .setRounded(CORNER)
      .setInteractive({ useHandCursor: true })
      .on('pointerdown', callback);
    const y = above.height + height / 2 + 20;
    return this.scene.add.container(above.width / 2, y, [ground, label]);
  }

  private createBox(box: Phaser.Geom.Rectangle, { offset, colour, alpha }: typeof LIGHT): Shape {
    const { x, y, width, height } = box;
    return this.scene.add
      .rectangle(x + offset, y + offset, width, height, colour, alpha)
      .setOrigin(0)
      .setRounded(CORNER);
  }

  private createArrow(
    side: Side,
    box: Phaser.Geom.Rectangle,
    { offset, colour, alpha }: typeof LIGHT,
  ): Shape {
    const { corners, place } = ARROWS[side];
    const [x, y] = place(box);
    return this.scene.add
      .triangle(x + offset, y + offset, ...corners)
      .setFillStyle(colour, alpha)
      .setOrigin(0);
  }
}

/** A record with both axes scales the first alone. */
function scaledPadding(scale: CanvasPopup['paddingScale'] = 1): { x: number; y: number } {
  if (typeof scale === 'number') return { x: PADDING * scale, y: PADDING * scale };
  const { x, y = 1 } = scale;
  return { x: PADDING * (x ?? 1), y: PADDING * (x === undefined ? y : 1) };
}

/** Where a popup goes whose parts have these bounds while it stands at 0, 0. */
export function placeOf(
  bounds: Record<'centerX' | 'centerY' | 'right' | 'bottom', number>,
  { position, anchorMode, arrow }: Pick<CanvasPopup, 'position' | 'anchorMode' | 'arrow'>,
): { x: number; y: number } {
  const { x, y, centered } = position;
  const middle = { x: x - bounds.centerX, y: y - bounds.centerY };
  if (!anchorMode) return centered ? middle : { x, y };

  const marginAt = (side: Side) => (arrow?.type === side ? ARROW_DEPTH : 0);
  const place = { x: x + PADDING + marginAt('left'), y: y + PADDING + marginAt('top') };
  if (anchorMode.startsWith('center')) place.x = middle.x;
  if (anchorMode.endsWith('center')) place.y = middle.y;
  if (anchorMode.startsWith('trailing')) {
    place.x = x + PADDING - marginAt('right') - bounds.right;
  }
  if (anchorMode.endsWith('bottom')) place.y = y + PADDING - marginAt('bottom') - bounds.bottom;
  return place;
}

import type { SceneEntity } from './measuring-3d';

/** What a tooltip can point at. */
export type TooltipTarget = Element | Phaser.GameObjects.GameObject | SceneEntity;

/** Lengths of the page, or sums of them, such as "100% - 20px". Percentages are those of the task's container. */
export interface Lengths {
  x: string;
  y: string;
}

/** A length for pages that lie and one for those held upright. A popup's follows when the page is turned. */
export const byShape = (lying: string, upright: string) =>
  `max(min(${lying}, (100vw - 100vh) * 9999), min(${upright}, (100vh - 100vw) * 9999))`;

export interface VideoSettings {
  /** Default: true, as for `muted` and `playsInline`. */
  autoplay?: boolean;
  loop?: boolean;
  muted?: boolean;
  playsInline?: boolean;
  /** The video has ended. One that loops never does. */
  onComplete?(): void;
}

/** How a popup or a tooltip looks and behaves. */
export interface PopupOptions {
  /**
   * Names with blanks between them. "hid" lets it fade in; with "slide_left" and its siblings it also slides, and
   * with "bounce" a tooltip bounces at its target. Names of one or two letters are dropped.
   */
  className?: string;
  /** Default: the middle of the container, for a tooltip a point beside its target. */
  position?: Lengths;
  /** The point of the box that lies on the position, from 0 (left, top) to 1. Default: its centre. */
  anchor?: { x: number; y: number };
  /** Pixels added to `position`. */
  offset?: { x?: number; y?: number };
  /** Inline styles of the box. Sizes larger than the playing area are cut to it. */
  style?: Partial<CSSStyleDeclaration>;
  /** Whether a popup with buttons holds the game until one is pressed. Default: true. Tooltips never do. */
  pause?: boolean;
  onButtonPressed?(key: string): void;
  /** Keys of the buttons' texts. Popups also take them as an argument. */
  keys_buttons?: readonly string[];
  /** Ready-made text in the place of the key's. It is shown as markup. */
  text?: string;
  /** Whether a popup without buttons folds to a bell on touch pages. Default: true. */
  minimize?: boolean;
  /** A picture (.gif, .png, .jpg) or a video (.mp4, .ogg) above the text. */
  media_src?: string;
  media_params?: VideoSettings;
  /** A picture (.png, .jpg) that fills the free height above the text. */
  media_background_image?: string;
  /** Shows a hand that presses the tooltip's target. */
  hand?: boolean;
  /** Milliseconds for which the buttons can't be pressed yet. */
  blockedTime?: number;
}

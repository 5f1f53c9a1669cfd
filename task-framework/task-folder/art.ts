/** A drawing of an installed icon set, in the middle of a square picture. */
export interface IconDrawing {
  /** The package below `@iconify-json/` and the name in it, as in "fluent-emoji-flat:turtle". */
  readonly icon: `${string}:${string}`;
  /** Width and height of the picture. */
  readonly frame: number;
  /** Width and height of the drawing. It fills the picture when this is missing. */
  readonly size?: number;
}

/** SVG text with its width and height, a function that draws it, or a drawing of an installed package. */
export type Drawing = string | (() => string) | { readonly packageFile: string } | IconDrawing;

/** Frames by name. A name may hold folders, as in "balls/ball_red", or end in ".png". */
export type Frames = Readonly<Record<string, Drawing>>;

/** The default export of a task's `art/index.ts`: a drawing for each picture, frames for each atlas and sheet. */
export type Art = Readonly<Record<string, Drawing | Frames>>;

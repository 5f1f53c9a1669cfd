/** SVG text with its width and height, a function that draws it, or an SVG file of an installed package. */
export type Drawing = string | (() => string) | { readonly packageFile: string };

/** Frames by name. A name may hold folders, as in "balls/ball_red", or end in ".png". */
export type Frames = Readonly<Record<string, Drawing>>;

/** The default export of a task's `art/index.ts`: a drawing for each picture, frames for each atlas and sheet. */
export type Art = Readonly<Record<string, Drawing | Frames>>;

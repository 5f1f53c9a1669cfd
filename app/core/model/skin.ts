/** The look that the app's screens ask a task for. */
export enum Skin {
  kids = 'kids',
  essential = 'essential',
}

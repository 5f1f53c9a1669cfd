import type { FormTask, StarsInput } from './form-options';
import { css } from './star-bar.css';
import { addStyleSheet } from './style-sheet';

addStyleSheet('star-bar', css);

const LAST_PIECE = 6;

/** Stars that stand for the difficulty of a card. `dressStarBars` makes one bar of them. */
export const starBar = (stars: number, given: number): StarsInput => ({
  type: 'stars',
  stars,
  given,
  styleName: 'level-stars',
  star_background: 'background-middle-bar-star.png',
  star_path: 'bar-star-0.png',
});

/** Gives each star of the bars on a form its own picture: round ends, and tones from green to red. */
export function dressStarBars(task: FormTask, form: HTMLElement): void {
  const show = (star: HTMLElement, file: string) => {
    star.style.backgroundImage = `url("${task.urlOf(`img/${file}.png`)}")`;
  };
  for (const bar of form.querySelectorAll('.level-stars')) {
    [...bar.querySelectorAll('label')].forEach((star, i, { length }) => {
      const isLast = i === length - 1;
      if (i === 0) show(star, 'background-left-bar-star');
      if (isLast) show(star, 'background-right-bar-star');
      const piece = star.querySelector('span');
      // Only the given ones have a picture.
      if (piece?.style.backgroundImage) show(piece, `bar-star-${isLast ? LAST_PIECE : i}`);
    });
  }
}

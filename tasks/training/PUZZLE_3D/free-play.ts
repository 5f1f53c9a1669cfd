import { getText } from '#task-framework/core/texts';
import type { FormInput, LevelsInput } from '#task-framework/widgets/form-options';
import type { Form } from '#task-framework/widgets/form';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { css } from './free-play.css';
import type { Game, PuzzleSettings } from './game';
import { DIFFICULTIES, POOLS } from './pools';

addStyleSheet('puzzle-3d-free-play', css);

const STARS = POOLS.length;
const DIFFICULTY_TEXTS = ['TEXT_EASY', 'TEXT_MEDIUM', 'TEXT_HARD'];

/** What the form of free play answers; `special` only asks what a level is like. */
export interface FigureChoice {
  levels: string | number;
  special?: boolean;
}

/** A card for each pool. */
export const levelCards = (): LevelsInput['values'] =>
  POOLS.map((_, pool) => ({
    value: pool,
    title: '',
    background_path: `kids/level-${pool + 1}.png`,
    inputs: [
      { type: 'text', styleName: 'figures-done' },
      {
        type: 'stars',
        stars: STARS,
        given: pool + 1,
        styleName: 'level-stars',
        star_background: 'background-middle-bar-star.png',
        star_path: 'bar-star-0.png',
      },
    ] satisfies FormInput[],
  }));

export const settingsOf = (pool: number, index: number): PuzzleSettings => ({
  level: { ...DIFFICULTIES[pool], pool_index: pool },
  sublevel: { targetScore: POOLS[pool].length, index },
});

/** The last level is as hard as the two before it. */
export const difficultyText = (pool: number): string =>
  DIFFICULTY_TEXTS[Math.min(Math.floor(pool / 2), DIFFICULTY_TEXTS.length - 1)];

/** Gives the title its texts, and each piece of the star bars its picture. */
export function dressForm(task: Game, form: Form): void {
  const element = form.element();
  const show = (target: HTMLElement | null, file: string) => {
    if (target) target.style.backgroundImage = `url("${task.urlOf(`img/${file}.png`)}")`;
  };
  const title = titleOf(form);
  title.textContent = getText(task.languageBundle, 'KEY_FREE_TITLE_NEW_GAME_2');
  title.dataset['text'] = getText(task.languageBundle, 'KEY_INVERT_CONTROLS');

  for (const bar of element.querySelectorAll('.level-stars')) {
    [...bar.querySelectorAll('label')].forEach((star, i, { length }) => {
      const side = i === 0 ? 'left' : i === length - 1 ? 'right' : undefined;
      if (side) show(star, `background-${side}-bar-star`);
      const piece = star.querySelector('span');
      if (piece?.style.backgroundImage) show(piece, `bar-star-${i}`);
    });
  }
  show(element.querySelector('input[name="cancel"]'), 'arrow-left');
}

/** Says what the chosen level is like, and how many figures of each are solved. */
export function describeLevels(
  task: Game,
  form: Form,
  { level }: PuzzleSettings,
  cards: readonly HTMLElement[],
): void {
  titleOf(form).classList.toggle('subtitle', level.invert_controls);
  const solved = getText(task.languageBundle, 'KEY_COMPLETED');
  cards.forEach((card, pool) => {
    const box = card.parentElement?.querySelector('.figures-done');
    if (!box) return;
    const count = `${task.totalCompleted(pool)} / ${task.total(pool)}`;
    box.innerHTML = `<span class="figures-title">${solved}</span><br>${count}`;
  });
}

const titleOf = (form: Form) => form.element().querySelector<HTMLElement>('.ui--form--title')!;

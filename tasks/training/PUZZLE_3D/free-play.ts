import { getText } from '#task-framework/core/texts';
import type { FormInput, LevelsInput } from '#task-framework/widgets/form-options';
import type { Form } from '#task-framework/widgets/form';
import { dressStarBars, starBar } from '#task-framework/widgets/star-bar';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { css } from './free-play.css';
import type { Game, PuzzleSettings } from './game';
import { DIFFICULTIES, POOLS } from './pools';

addStyleSheet('puzzle-3d-free-play', css);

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
      starBar(POOLS.length, pool + 1),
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
  const title = titleOf(form);
  title.textContent = getText(task.languageBundle, 'KEY_FREE_TITLE_NEW_GAME_2');
  title.dataset['text'] = getText(task.languageBundle, 'KEY_INVERT_CONTROLS');

  dressStarBars(task, element);
  const back = element.querySelector<HTMLElement>('input[name="cancel"]');
  if (back) back.style.backgroundImage = `url("${task.urlOf('img/arrow-left.png')}")`;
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

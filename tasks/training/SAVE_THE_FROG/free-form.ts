/*
 * Builds the inputs of the free play form and dresses them once they are in the page. Two arrow
 * buttons step through the radio inputs of the worlds and report each step through onLook, so that
 * the caller can show that world.
 */
import { getText } from '#task-framework/core/texts';
import type { FormInput } from '#task-framework/widgets/form-options';
import type { Game } from './game';
import { WORLD_NUMBERS } from './trials';
import { backdropOf } from './worlds';

/** What the player can choose in free play: a world, with or without clouds. Worlds count from 0 here. */
export function worldForm(first: number, onLook: (world: number) => void): FormInput[] {
  // Both buttons share this, so that each goes on from where the other left off.
  let shown = first;
  const browse = (name: string, step: number): FormInput => ({
    type: 'button',
    title: ' ',
    styleName: name,
    onClick() {
      const worlds = this._inputs.filter((input) => input.name === 'level');
      // Adding the length keeps the remainder from going negative: with 5 worlds, one step left of
      // 0 gives (0 - 1 + 5) % 5 = 4.
      shown = (shown + step + worlds.length) % worlds.length;
      worlds[shown].checked = true;
      onLook(shown);
    },
  });
  return [
    {
      type: 'radio',
      name: 'level',
      styleName: 'worlds',
      values: WORLD_NUMBERS.map((value, world) => ({
        value,
        title: `KEY_FREE_WORLD_${value}`,
        checked: world === first,
      })),
    },
    browse('left_button', -1),
    browse('right_button', 1),
    {
      type: 'checkbox',
      name: 'clouds',
      styleName: 'clouds_checkbox green',
      values: [{ title: ' ' }],
    },
  ];
}

/** Gives the built form its pictures. */
export function dressWorldForm(task: Game): void {
  const container = task.getHTMLContainer()!;
  const url = (path: string) => `url("${task.urlOf(path)}")`;
  container.querySelectorAll<HTMLElement>('#free_mode .worlds label span').forEach((world, i) => {
    // Backdrops count from 1, list places from 0.
    world.style.backgroundImage = url(backdropOf(i + 1));
  });
  const { style } = document.documentElement;
  // Inline styles can't reach pseudo-elements, so the style sheet gets these pictures through
  // custom properties.
  style.setProperty('--pseudo-arrowImage', url('/assets/img/kids/BotonUp.png'));
  style.setProperty('--pseudo-cloudImage', url('/assets/img/kids/nube.svg'));
  const tooltip = getText(task.languageBundle, 'KEY_FREE_CLOUD_BUTTON');
  container.querySelector('.clouds_checkbox')?.setAttribute('tooltip', tooltip);
}

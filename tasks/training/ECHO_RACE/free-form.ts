/*
 * Puts the finishing touches on the free play form once it is built: its size, the pictures of
 * single stars and the best times. `dressFreeForm` runs over the whole form, while `showRecord`
 * fills in one card at a time from the factory's `best_time`.
 */
import { DeviceDetector } from '#task-framework/core/device-detector';
import type { Form } from '#task-framework/widgets/form';
import { dressStarBars } from '#task-framework/widgets/star-bar';
import { addStyleSheet } from '#task-framework/widgets/style-sheet';
import { NO_RECORD } from './board';
import { css } from './free-form.css';
import type { Game } from './game';

addStyleSheet('echo-race-cards', css);

/**
 * The star at position i gets the picture at position i, so this order has to match that of the
 * names in the cards' `items`: oil, pothole, alternating, arc.
 */
const OBSTACLES = ['aceite', 'bache', 'barrera', 'puerta'];

/** Gives the built cards the pictures that differ from star to star. */
export function dressFreeForm(task: Game, form: Form): void {
  const element = form.element();
  element.classList.add(DeviceDetector.isMobile() ? 'mobile' : 'desktop');
  // Between the insets, however they change.
  form
    .setPosition('var(--inset-left)', 'var(--inset-top)')
    .setAnchor(0, 0)
    .setSize(
      '100% - var(--inset-left) - var(--inset-right)',
      '100% - var(--inset-top) - var(--inset-bottom)',
    )
    .recalc();

  const show = (mark: Element | null, file: string) => {
    if (mark) (mark as HTMLElement).style.backgroundImage = `url("${task.urlOf(`img/${file}`)}")`;
  };
  dressStarBars(task, element);
  for (const row of element.querySelectorAll('.level-obstacles')) {
    row.querySelectorAll('span').forEach((span, i) => {
      if (span.style.backgroundImage !== '') show(span, `kids/${OBSTACLES[i]}.png`);
    });
  }
  if (form.cancelButton) show(form.cancelButton, 'back-arrow.svg');
}

/** Shows on a card the best time that has been driven with it. */
export function showRecord(task: Game, card: number, radios: readonly HTMLElement[] = []): void {
  // The factory must exist by now; a card whose radio or record element is missing is passed over.
  const best = task.factory!.best_time[card];
  const record = radios[card]?.parentElement?.querySelector<HTMLElement>('.personal-record');
  if (record) record.dataset.time = best === NO_RECORD ? '—'.repeat(7) : task.parseTime(best);
}

import { createElement } from './elements';

/** Steps of the slider for each level, so that it moves smoothly under the finger. */
export const RANGE_MULTIPLIER = 20;

const MARGIN_PERCENT = 2.5;

/** A slider through the levels. Its thumb is an element of its own, which can carry a picture. */
export function createLevelSlider(
  levels: number,
  onLevel: (level: number) => void,
): { container: HTMLElement; thumb: HTMLElement } {
  const max = levels * RANGE_MULTIPLIER;
  const step = (100 - 2 * MARGIN_PERCENT) / max;

  const container = createElement('div', 'slider-container');
  for (let border = RANGE_MULTIPLIER; border < max; border += RANGE_MULTIPLIER) {
    const tick = createElement('div', 'slider-subdiv', container);
    tick.style.left = `calc(${MARGIN_PERCENT}% + ${border * step}%)`;
  }
  const thumb = createElement('div', 'thumb', container);
  const start = `${MARGIN_PERCENT + step / 2}%`;
  thumb.style.setProperty('--thumb-text', `calc(${start})`);

  const range = createElement('input', 'slider', container);
  Object.assign(range, { type: 'range', min: '1', max: String(max), value: '1' });
  range.addEventListener('input', () => {
    const moved = range.valueAsNumber - 1;
    thumb.style.setProperty('--thumb-text', `calc(${start} + ${moved * step}%)`);
    onLevel(Math.floor(moved / RANGE_MULTIPLIER) + 1);
  });
  createElement('div', 'slider-background', container);
  return { container, thumb };
}

import { createElement } from '../../widgets/elements';

/** A button with a picture by its class. Its title says what it does. */
export function createButton(
  className: string,
  title: string,
  parent: HTMLElement,
  onClick: () => void,
): HTMLButtonElement {
  const button = createElement('button', className, parent);
  Object.assign(button, { type: 'button', title });
  button.addEventListener('click', onClick);
  return button;
}

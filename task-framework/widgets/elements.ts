/** A new page element with its classes, as the last child of its parent when there is one. */
export function createElement<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  classNames?: string,
  parent?: HTMLElement,
): HTMLElementTagNameMap[Tag] {
  const element = document.createElement(tag);
  addClasses(element, classNames);
  parent?.append(element);
  return element;
}

/** Adds class names that have blanks between them. */
export function addClasses(element: HTMLElement, classNames = ''): void {
  element.classList.add(...classNames.split(' ').filter(Boolean));
}

/** Hears a tap also while another finger rests on the page, of which browsers make no click. */
export function hearPresses(button: HTMLButtonElement, onPress: () => void): void {
  button.addEventListener('pointerdown', (event) => {
    if (event.button === 0 && !button.disabled) onPress();
  });
  button.addEventListener('click', ({ detail }) => {
    // Keys and screen readers click without a pointer.
    if (detail === 0) onPress();
  });
}

let descriptions = 0;

/** Screen readers say the text after the name of the control. */
export function describeBy(control: HTMLElement, text: HTMLElement): void {
  text.id ||= `description-${++descriptions}`;
  control.setAttribute('aria-describedby', text.id);
}

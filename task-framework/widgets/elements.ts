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

let descriptions = 0;

/** Screen readers say the text after the name of the control. */
export function describeBy(control: HTMLElement, text: HTMLElement): void {
  text.id ||= `description-${++descriptions}`;
  control.setAttribute('aria-describedby', text.id);
}

import { createElement } from './elements';

/** The picture "<basePath>/<default>.png", or markup. The picture wins when a record has both. */
export interface IconOptions {
  default?: string;
  basePath?: string;
  template?: string;
  /** Which way a template points. It only names a class. Default: "left". */
  direction?: string;
}

/** The icon of a widget whose classes begin with the prefix, or nothing when the options hold none. */
export function createIcon(prefix: string, icon: IconOptions = {}): HTMLElement | undefined {
  if (icon.default !== undefined) {
    const element = createElement('div', `${prefix}--icon ${prefix}--icon--${icon.default}`);
    const image = createElement('img', '', element);
    Object.assign(image, { src: `${icon.basePath ?? ''}/${icon.default}.png`, alt: '' });
    return element;
  }
  if (icon.template !== undefined) {
    const direction = `${prefix}--icon--direction--${icon.direction ?? 'left'}`;
    const element = createElement('div', `${prefix}--icon ${direction}`);
    element.innerHTML = icon.template;
    return element;
  }
  return undefined;
}

/** Puts the icon into the widget's wrapper, which becomes round around a picture. */
export function addIcon(wrapper: HTMLElement, prefix: string, icon?: IconOptions): void {
  const element = createIcon(prefix, icon);
  if (element) wrapper.append(element);
  if (icon?.default !== undefined) wrapper.classList.add(`${prefix}--circular`);
}

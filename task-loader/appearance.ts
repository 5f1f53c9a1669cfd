import { callHost } from './host';

const HANDED_OVER = /^(background|transition)/;

/**
 * The picture behind a task covers the whole screen, so the host shows it: what the task puts on its container
 * goes there. The answer ends this.
 */
export function handOverBackground(container: HTMLElement): () => void {
  let last = '';
  const observer = new MutationObserver(() => {
    const { style } = container;
    const image = style.backgroundImage;
    const classNames = [...container.classList]
      .filter((name) => name !== 'taskContainer')
      .join(' ');
    const styles = handedStyles(style);

    // Taking the picture away below is a change as well, and so are the insets: neither is news.
    const look = JSON.stringify([classNames, styles]);
    if (!image && look === last) return;
    last = look;
    callHost('setBackgroundImageOrClass', image, classNames, styles);
    style.removeProperty('background-image');
  });
  observer.observe(container, { attributes: true });
  return () => observer.disconnect();
}

function handedStyles(style: CSSStyleDeclaration): Record<string, string> {
  return Object.fromEntries(
    [...style]
      .filter((name) => HANDED_OVER.test(name) && name !== 'background-image')
      .map((name) => [name, style.getPropertyValue(name)])
      .filter(([, value]) => value !== 'initial'),
  );
}

/** Tells the host of each style sheet that a task adds to the head. */
export function reportStyles(): () => void {
  const observer = new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (node instanceof HTMLStyleElement) callHost('addCssElement', node.textContent);
    }
  });
  observer.observe(document.head, { childList: true });
  return () => observer.disconnect();
}

/** One style element at the end of the body: it comes after every sheet that a task adds to the head. */
export function setStyleOverrides(text: string) {
  const id = 'styleOverrides';
  const element = document.getElementById(id) ?? document.createElement('style');
  element.id = id;
  element.textContent = text;
  document.body.append(element);
}

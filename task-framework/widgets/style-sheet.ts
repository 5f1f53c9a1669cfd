/**
 * Adds a widget's style sheet to the page, once however many tasks run there. Called while the widget's module
 * loads: widgets measure themselves when they are built, and the sheets of games come later and win.
 */
export function addStyleSheet(name: string, css: string): void {
  // Rules of games are tested without a page.
  if (typeof document === 'undefined') return;
  if (document.head.querySelector(`style[data-widget="${name}"]`)) return;

  // Unlike a linked sheet, this one is in force at once.
  const style = document.createElement('style');
  style.dataset['widget'] = name;
  style.textContent = css;
  document.head.append(style);
}

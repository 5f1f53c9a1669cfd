/** Adds a style sheet to the page, behind those that are there. */
export function addStyles(cssText: string): HTMLLinkElement {
  const link = document.createElement('link');
  link.rel = 'stylesheet';
  link.href = `data:text/css,${encodeURIComponent(cssText)}`;
  document.head.append(link);
  return link;
}

import { type Page, expect, test } from '@playwright/test';
import { signInAsNewUser } from './app';

/** Texts that stick out of the page, or of a part that hides what sticks out. */
const cutTexts = (page: Page) =>
  page.evaluate(() => {
    const isCut = (text: Node) => {
      const range = document.createRange();
      range.selectNodeContents(text);
      const { left, right, width } = range.getBoundingClientRect();
      if (width === 0) return false;
      for (let box = text.parentElement; box; box = box.parentElement) {
        const { overflowX, visibility } = getComputedStyle(box);
        // One can scroll there.
        if (visibility === 'hidden' || overflowX === 'auto') return false;
        const edge = box.getBoundingClientRect();
        const hides = overflowX !== 'visible' || box === document.documentElement;
        if (hides && (left < edge.left - 1 || right > edge.right + 1)) return true;
      }
      return false;
    };
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const cut: string[] = [];
    while (texts.nextNode()) {
      const text = texts.currentNode.textContent!.trim();
      if (text && isCut(texts.currentNode)) cut.push(text);
    }
    return cut;
  });

for (const width of [390, 820, 1280]) {
  test(`text of twice the size is cut nowhere on a page of ${width} px`, async ({ page }) => {
    await page.setViewportSize({ width, height: 844 });
    await signInAsNewUser(page);
    await page.addStyleTag({ content: 'html { font-size: 200% }' });
    for (const [place, text] of [
      ['home', 'Featured'],
      ['gym', 'Perception'],
      ['spa', 'Soundscapes'],
      ['training-session/SOLVARO_ATTENTION_TRAINING', 'Trained skills'],
      ['task-instructions/MOUSE_CHALLENGE', 'Trained skills'],
    ]) {
      await page.evaluate((address) => (location.hash = address), `#/${place}`);
      await expect(page.getByRole('main').getByText(text, { exact: true }).first()).toBeVisible();
      await expect.poll(() => cutTexts(page), place).toEqual([]);
    }
  });
}

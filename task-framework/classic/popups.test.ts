// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { DOMContainer, PopupHTMLRenderer } from './popups';

/**
 * `render` can be taken off its object because the constructor binds it.
 */
const { render } = new PopupHTMLRenderer();

it('places a popup by pixels and by lengths, and by nothing else', () => {
  const popup = { text: 'Use <b>this</b>', className: 'arrow_right' };
  // A top of 0 must come out as '0px' and not be dropped as if it were missing.
  const { style } = render({ ...popup, position: { right: '18%', bottom: 12, top: 0 } });
  expect([style.right, style.bottom, style.top]).toEqual(['18%', '12px', '0px']);
  expect(() => render({ ...popup, position: { width: 100 } as object })).toThrow(
    'Unknown position style key width',
  );
});

it('leaves a pressed popup to its caller', () => {
  const onButtonPressed = vi.fn();
  const layer = new DOMContainer(document.body);
  const popup = render({ text: 'Go', className: '', buttonText: 'Next', onButtonPressed });
  layer.append(popup);
  // The popup is still in the page after the press, since `render` adds no removal of its own;
  // only `clear` takes it out.
  popup.querySelector('button')?.click();
  expect(onButtonPressed).toHaveBeenCalledOnce();
  expect(document.body.contains(popup)).toBe(true);

  layer.clear();
  expect(document.body.contains(popup)).toBe(false);
});

it('lets a popup in the shared container make room for the game', () => {
  vi.useFakeTimers();
  vi.stubGlobal('ontouchstart', null);
  // The shared layer has to exist before a popup that can fold is rendered, because `render` then
  // looks up the layer and the column of bells by their ids.
  const layer = new DOMContainer(document.body, { shared: true });
  expect(new DOMContainer(document.body, { shared: true }).domContainer).toBe(layer.domContainer);

  const bells = () => document.querySelectorAll<HTMLElement>('.side-notificacion-button');
  const popup = render({ text: 'Look', className: 'centerInScreen', minimize: true });
  layer.append(popup);
  // An arrow keeps a popup from folding even with `minimize`, so just one bell is expected for the
  // two popups.
  layer.append(render({ text: 'Here', className: 'arrow_top', minimize: true }));
  vi.advanceTimersByTime(11_000);
  expect([bells().length, popup.style.display]).toEqual([1, 'none']);
  // A press on the bell brings the popup back by emptying its inline `display`.
  bells()[0].click();
  expect(popup.style.display).toBe('');
  vi.useRealTimers();
});

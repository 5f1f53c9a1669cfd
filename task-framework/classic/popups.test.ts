// @vitest-environment jsdom
import { expect, it, vi } from 'vitest';
import { DOMContainer, PopupHTMLRenderer } from './popups';

const { render } = new PopupHTMLRenderer();

it('places a popup by pixels and by lengths, and by nothing else', () => {
  const popup = { text: 'Use <b>this</b>', className: 'arrow_right' };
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
  popup.querySelector('button')?.click();
  expect(onButtonPressed).toHaveBeenCalledOnce();
  expect(document.body.contains(popup)).toBe(true);

  layer.clear();
  expect(document.body.contains(popup)).toBe(false);
});

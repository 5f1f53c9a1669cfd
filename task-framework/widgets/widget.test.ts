// @vitest-environment jsdom
import { describe, expect, it, vi } from 'vitest';
import { Button } from './button';
import { fakeTask } from './testing';

// The base's `_createUI` appends a `ui_element` that a subclass must have made before, so a
// `Button` stands in for all widgets here.
describe('QuorvElement', () => {
  it('places its anchor at the position, sums included', () => {
    const { ui_element } = new Button(fakeTask(), {
      size: { width: 80, height: '100% - 30px' },
      anchor: { x: 0, y: 1 },
      position: { x: 30, y: '100% - 25px' },
    });
    // Setting a style may rewrite the calc() text, so the expected values pass through a style as
    // well.
    const probe = document.createElement('div').style;
    probe.left = 'calc((30px) - (80px) * 0)';
    // The brackets keep the sums whole: (100% - 25px) less (100% - 30px) leaves 5px, while without
    // them it would come to -55px.
    probe.top = 'calc((100% - 25px) - (100% - 30px) * 1)';
    // If the style refused the value, both sides would be empty strings and the comparison would
    // prove nothing.
    expect(probe.top).not.toBe('');
    expect([ui_element.style.left, ui_element.style.top]).toEqual([probe.left, probe.top]);
  });

  it('takes numbers, texts and records, and has a default for each side', () => {
    const widget = new Button(fakeTask());
    expect([widget.anchor, widget.position]).toEqual([
      { x: 0.5, y: 0.5 },
      { x: '50%', y: '50%' },
    ]);
    expect(widget.setAnchor(0).anchor).toEqual({ x: 0, y: 0.5 });
    expect(widget.setAnchor({ x: 1 }).anchor).toEqual({ x: 1, y: 0.5 });
    expect(widget.setPosition(30).position).toEqual({ x: '30px', y: '50%' });
    // jsdom does no layout and measures 0, so the sides that aren't given need a made-up measure.
    vi.spyOn(widget.ui_element, 'getBoundingClientRect').mockReturnValue({
      width: 12.5,
      height: 40.25,
    } as DOMRect);
    expect(widget.setSize(80).size).toEqual({ width: '80px', height: '40.25px' });
    // The width is measured anew: the 80px of the call before are not kept.
    expect(widget.setSize({ height: '50%' }).size).toEqual({ width: '12.5px', height: '50%' });
  });

  it('dresses its element as the options ask', () => {
    const task = fakeTask();
    const style = { zIndex: 99, width: '10px' };
    const options = {
      id: 'reload',
      className: 'hid pulse',
      theme: 'white',
      style,
      text: 'TEXT_NEW',
    };
    const element = new Button(task, { ...options, backgroundImage: 'kids/a.png' }).element();
    expect(element.parentElement).toBe(task.container);
    expect([...element.classList]).toEqual(
      expect.arrayContaining(['ui--button', 'hid', 'pulse', 'ui--theme--white', 'mobile']),
    );
    expect(element.id).toBe('reload');
    expect(element.style.zIndex).toBe('99');
    // The widget deletes size and place from the caller's own object, since spreading the options
    // copies only the reference to it.
    expect(style).toEqual({ zIndex: 99 });
    expect(element.style.backgroundImage).toContain('tasks/PAIRS/assets/img/kids/a.png');
    expect(element.querySelector('.ui--text > span > b')?.textContent).toBe('board');
  });

  it('calls back when it is shown or hidden, but not while it is built', () => {
    const onShow = vi.fn();
    const onHide = vi.fn();
    const widget = new Button(fakeTask(), { className: 'hid', onShow, onHide });
    expect(onHide).not.toHaveBeenCalled();
    widget.show();
    expect(widget.element().classList.contains('hid')).toBe(false);
    // `hide` doesn't look at the present state, so the second call reports again.
    widget.hide().hide();
    expect([onShow.mock.calls.length, onHide.mock.calls.length]).toEqual([1, 2]);
  });

  it('keeps its scale when it is not resizable', () => {
    expect(new Button(fakeTask()).resize(2).element().style.transform).toBe('scale(2)');
    const fixed = new Button(fakeTask(), { resizable: false });
    // The guard also skips the `resize(1)` during construction, so no transform was ever set.
    expect(fixed.resize(2).element().style.transform).toBe('');
  });
});

// @vitest-environment jsdom
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Logger } from '../core/logger';
import { messages, play, press } from './testing';

// The fake clock has to be in place before `play` builds anything that sets a timer.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

describe('a popup with buttons', () => {
  it('holds the game, and a press clears up before it is answered', () => {
    const { game, tutorial } = play();
    const { notifier } = tutorial;
    const atPress: unknown[] = [];
    // Notes the state at the moment of the answer. By then the game must run again, the text must
    // be free to show, and no message may be left.
    const onButtonPressed = (key: string) => {
      atPress.push(key, game.frozen, notifier.shouldShow('TEXT'), messages().length);
    };
    // Games share one record between their popups.
    const options = { onButtonPressed, className: 'hid slide_top' };
    // The second round uses the same record. If `popup` wrote its own handler into it, the second
    // press would run the first round's handler as well and `atPress` would grow too long.
    for (let i = 0; i < 2; i++) {
      notifier.popup('TEXT', ['TEXT_NEXT'], options);
      // Has no buttons and so holds nothing, yet the press on the other popup takes it away, too.
      notifier.popup('OTHER', [], { text: 'Beside' });
      expect([game.frozen, notifier.shouldShow('TEXT')]).toEqual([true, false]);
      press();
    }
    expect(atPress).toEqual(['TEXT_NEXT', false, true, 0, 'TEXT_NEXT', false, true, 0]);
  });

  it('lets the game go on when told so', () => {
    const { game, tutorial } = play();
    // A single key may come as a plain string. Without a hold there is nothing to resume, but the
    // press still clears the popup.
    tutorial.popup('TEXT', 'TEXT_NEXT', { pause: false });
    expect(game.frozen).toBe(false);
    press();
    expect(messages()).toEqual([]);
  });

  it('keeps the focus from the canvas and takes only fresh presses of a key', () => {
    const { tutorial } = play();
    const canvas = document.createElement('canvas');
    // A canvas can take the focus only with a tab index. Without it the check below would pass for
    // the wrong reason.
    canvas.tabIndex = 0;
    document.getElementById('taskContainer')?.append(canvas);
    const onButtonPressed = vi.fn();
    tutorial.popup('TEXT', ['TEXT_NEXT', 'TEXT'], { onButtonPressed });
    canvas.focus();
    expect(document.activeElement?.textContent).toBe('Next');

    // Stands for a game that listens on the document, which keys pressed in the popup must not
    // reach.
    const onGameKey = vi.fn();
    document.addEventListener('keydown', onGameKey);
    const hit = (key: string, repeat = false) =>
      document.activeElement?.dispatchEvent(
        new KeyboardEvent('keydown', { key, repeat, bubbles: true }),
      );
    // A repeat comes from a key that was already held down, perhaps for the game, and must not
    // answer the popup.
    hit(' ', true);
    hit('ArrowRight');
    expect(onButtonPressed).not.toHaveBeenCalled();
    // The arrow has moved the focus from "Next" to the second button, so the answer is 'TEXT' and
    // not 'TEXT_NEXT'.
    hit(' ');
    expect(onButtonPressed).toHaveBeenCalledExactlyOnceWith('TEXT');
    expect(onGameKey).not.toHaveBeenCalled();
  });
});

it('a tooltip leaves presses to what it points at, where popups take them, too', () => {
  const { tutorial } = play({ options: { popupInput: true } });
  // The body serves as target because it is connected to the page. An element that isn't would
  // give null instead of a tooltip.
  const shown = [tutorial.popup('TEXT'), tutorial.tooltip(document.body, 'TEXT')];
  const isPassable = shown.map((message) => message?.classList.contains('no-pointer-events'));
  expect(isPassable).toEqual([false, true]);
});

it('reports a tooltip without a target and shows the rest', () => {
  const { tutorial } = play();
  expect(tutorial.tooltip(document.createElement('i'), 'TEXT')).toBeNull();
  expect(Logger.print).toHaveBeenCalledWith(expect.stringContaining('nothing to point at'));
});

it.each([
  { media: 'img/frog.png', made: 'IMG' },
  { media: 'video/level1.mp4', made: 'VIDEO' },
  { media: 'img/frog.JPG', made: undefined },
])('shows the media $media as $made', ({ media, made }) => {
  const { tutorial } = play();
  const popup = tutorial.popup('TEXT', [], { media_src: media, className: 'a hid  bc' });
  expect(popup.querySelector('.popup_media')?.firstElementChild?.tagName).toBe(made);
  // Of the classes asked for, only `hid` arrives; 'a' and 'bc' are dropped. An unknown kind of
  // media costs the popup its picture but not its text.
  expect(popup.className).toBe('quorvaneGamesLib_popup hid no-pointer-events');
  if (!made) {
    expect(Logger.print).toHaveBeenCalledWith(
      expect.stringContaining('Undefined media Type: img/frog.JPG'),
    );
  }
});

describe('on touch pages', () => {
  const bells = () => [...document.querySelectorAll<HTMLElement>('.side-notificacion-button')];

  // Null is what a touch browser holds here while no handler is set, so the property's presence
  // has to count, not its value.
  beforeEach(() => void vi.stubGlobal('ontouchstart', null));

  it('a popup folds to a bell, which brings it back for another while', () => {
    const { tutorial } = play({ options: { popupInput: true } });
    const popup = tutorial.popup('TEXT');
    // Folding starts now: the bell exists but is still hidden, and the popup disappears only after
    // the fade of 500 ms.
    vi.advanceTimersByTime(10_000);
    // A finger on the fading popup must not make a second bell.
    popup.dispatchEvent(new Event('touchstart'));
    vi.advanceTimersByTime(500);
    expect([bells().length, popup.style.display]).toEqual([1, 'none']);

    bells()[0].click();
    vi.advanceTimersByTime(500);
    expect([bells().length, popup.style.display]).toEqual([0, '']);
    // The new wait began with the click, so the 500 ms above and these 10,000 just cover the wait
    // and its fade.
    vi.advanceTimersByTime(10_000);
    expect([bells().length, popup.style.display]).toEqual([1, 'none']);
  });

  it('the bell goes with its popup, whoever takes that away', async () => {
    const { tutorial } = play();
    const popup = tutorial.popup('TEXT');
    vi.advanceTimersByTime(10_500);
    popup.remove();
    // The async form also runs pending microtasks, so that whatever reacts to the removal can
    // start the bell's last 500 ms.
    await vi.advanceTimersByTimeAsync(500);
    expect(bells()).toEqual([]);
  });

  it.each([
    { what: 'with buttons', show: { keys_buttons: ['TEXT_NEXT'] } },
    { what: 'that must not', show: { minimize: false } },
    { what: 'with a side', show: { className: 'left' } },
  ])('a popup $what stays', ({ show }) => {
    const { tutorial } = play();
    tutorial.popup('TEXT', [], show);
    // Well past the 10,500 ms after which a folding popup would have left its bell.
    vi.advanceTimersByTime(20_000);
    expect(bells()).toEqual([]);
  });
});

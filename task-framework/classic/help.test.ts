/*
 * Checks the order of calls around a help text and the arithmetic that places a canvas popup. The
 * alert here closes at once, so all steps are noted before `show` returns.
 */
import { expect, it, vi } from 'vitest';
import { type CanvasPopup, placeOf } from './canvas-popup';
import { UIHelp } from './help-alert';

it('shows help, and lets the game go on before its caller', () => {
  const steps: string[] = [];
  const alert = vi.fn((_properties: object, onClose?: () => void) => onClose?.());
  const resume = () => void steps.push('resume');
  new UIHelp().show('Tap it', '', '', alert, () => void steps.push('close'), resume);
  new UIHelp().show('Tap it', 'Help', 'Go', alert, undefined, resume);
  expect(alert.mock.calls.map(([properties]) => properties)).toEqual([
    { title: 'INFO', text: 'Tap it', confirmButtonText: 'OK' },
    { title: 'Help', text: 'Tap it', confirmButtonText: 'Go' },
  ]);
  expect(steps).toEqual(['resume', 'close', 'resume']);
});

/** A popup whose parts reach from -30, -30 to 170, 110 around its text. */
const bounds = { centerX: 70, centerY: 40, right: 170, bottom: 110 };

// The place is that of the text, not of the box. Centred, it is 500 - 70 = 430 and 300 - 40 = 260.
// For 'leading top' 530 - 30 puts the left edge at 500, and 355 - 30 puts the top at 325, below
// the anchor.
it.each<[Partial<CanvasPopup>, number, number]>([
  [{}, 500, 300],
  [{ position: { x: 500, y: 300, centered: true } }, 430, 260],
  [{ anchorMode: 'center' }, 430, 260],
  [{ anchorMode: 'leading top', arrow: { type: 'top' } }, 530, 355],
  [{ anchorMode: 'trailing-bottom', arrow: { type: 'right' } }, 335, 220],
  [{ anchorMode: 'trailing' }, 360, 330],
])('places a canvas popup by %o', (options, x, y) => {
  expect(placeOf(bounds, { position: { x: 500, y: 300 }, ...options })).toEqual({ x, y });
});

import { expect, it } from 'vitest';
import { playingAreaBox } from './playing-area';
import { backgroundImageForApp, backgroundOfTheNumbers } from './task-background';

const phone = { notchLeftSize: 34, notchRightSize: 0, homeIndicatorHeightInLandscape: 21 };

it('keeps notch, home indicator and score bar free', () => {
  const bar = { width: 60, height: 390, right: 0 };
  expect(playingAreaBox(phone, { ...bar, isVertical: true }, 12)).toEqual({
    top: 0,
    right: 77,
    bottom: 10.5,
    left: 34,
  });
  const lying = { ...bar, height: 50, isVertical: false };
  expect(playingAreaBox(phone, lying, 0)).toEqual({ top: 55, right: 0, bottom: 10.5, left: 34 });
});

it.each([
  ['url("training/SNAKE/a.jpg")', 'url("assets/tasks/training/SNAKE/a.jpg")'],
  ['URL(http://localhost:8080/assets/tasks/a.jpg), none', 'url("assets/tasks/a.jpg")'],
  ['url("/_app_file_/SNAKE/a.jpg")', 'url("/_app_file_/SNAKE/a.jpg")'],
  ['linear-gradient(red, blue)', undefined],
  ['', undefined],
])('takes the picture %s over as %s', (text, image) =>
  expect(backgroundImageForApp(text)).toBe(image),
);

it('puts the middle of the numbers behind the playing area', () => {
  const box = { top: 55, right: 65, bottom: 0, left: 34 };
  expect(backgroundOfTheNumbers(box, { isVertical: true, width: 844 })).toEqual({
    'background-size': '944px',
    'background-position-x': '-64px',
  });
  expect(backgroundOfTheNumbers(box, { isVertical: false, width: 1008 })).toMatchObject({
    'background-position-y': '26px',
  });
});

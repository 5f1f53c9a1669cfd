import { popIn } from '#task-framework/game/marks';
import type { Game } from './game';
import { middleOf, tileSizeOf } from './layout';
import { cornersOf } from './path-finder';
import type { Pair } from './rules';

/** Shares of a cell. */
const BEND = 0.4;
const MARK = 0.9;

/** Draws the way between two tiles, with a mark in its middle that says whether it is right. */
export function drawPath(
  { scene, trial }: Game,
  { path, isCorrect }: Pair,
  length: number,
): Phaser.GameObjects.Container {
  const size = tileSizeOf(length);
  const points = cornersOf(path).map((cell) => new Phaser.Math.Vector2(middleOf(cell, length)));
  const curve = new Phaser.Curves.Path(points[0].x, points[0].y);
  points.slice(1, -1).forEach((corner, i) => {
    const bendTowards = (point: Phaser.Math.Vector2) =>
      point
        .clone()
        .subtract(corner)
        .setLength(BEND * size)
        .add(corner);
    const { x, y } = bendTowards(points[i + 2]);
    curve.lineTo(bendTowards(points[i])).quadraticBezierTo(x, y, corner.x, corner.y);
  });
  curve.lineTo(points.at(-1)!);
  const line = scene.make.graphics({}, false);
  // The edge lets the white line be seen on the pale board.
  for (const [width, colour] of [
    [180, 0x17827a],
    [120, 0xffffff],
  ]) {
    curve.draw(line.lineStyle(width / length, colour));
  }

  // On the middle corner, or between the two in the middle.
  const [a, b] = [points[Math.floor((points.length - 1) / 2)], points[points.length >> 1]];
  const frame = `path_circle_${isCorrect ? 'ok' : 'error'}.png`;
  const mark = scene.make
    .image({ key: 'atlas', frame, x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 }, false)
    .setDisplaySize(MARK * size, MARK * size);
  if (isCorrect) popIn(trial, mark);
  return scene.add.container(0, 0, [line, mark]);
}

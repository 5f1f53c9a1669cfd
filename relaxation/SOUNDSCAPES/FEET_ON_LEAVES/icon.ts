import { line, placed, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { lit } from '../../drawing/paint';
import { leaf } from '../../drawing/shapes';

const VEINS = 'M0 12V-52M0-14L12-26M0-14L-12-26M0-28L10-38M0-28L-10-38';

const autumnLeaf = (...colours: string[]) =>
  line('M0 0C0 8-2 12-5 17', '#8A4A34', 4) +
  shape(leaf(0, 2, 62, 44, 0), lit(...colours)) +
  line(VEINS.replace('M0 12', 'M0 2'), '#FFF0BF', 2.6, 'opacity=".7"');

export const icon = tile(
  ['#FFE7B0', '#F0B868'],
  shape('M0 74C30 68 66 70 96 76V96H0Z', '#CF8A4B', 'opacity=".5"') +
    placed(autumnLeaf('#FFD56B', '#F2A23B', '#CF7A2E'), 56, 78, { turn: 40, scale: 0.66 }) +
    placed(autumnLeaf('#F6A08D', '#E0684B', '#AD3F2D'), 44, 78, { turn: -16 }),
);

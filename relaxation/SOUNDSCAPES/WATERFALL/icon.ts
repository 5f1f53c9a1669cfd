import { line, oval, shape } from '#task-framework/task-folder/drawing-kit';
import { icon as tile } from '../../drawing/icon';
import { across, lit } from '../../drawing/paint';
import { crown } from '../../drawing/shapes';

export const icon = tile(
  ['#D6F1E4', '#8FCFC6'],
  shape(
    'M-4 30C10 22 24 22 34 26V80H-4ZM100 28C86 20 72 22 62 26V80H100Z',
    lit('#9DC6BA', '#5F9090', '#33666F'),
  ) +
    shape('M32 26C40 20 56 20 64 26L68 80H28Z', across('#A9DFE3', '#FFFFFF', '#C9ECEC')) +
    line('M40 30V66M48 26V72M56 32V64', '#8CCFD6', 2.6, 'opacity=".8"') +
    shape(
      'M-4 32C8 18 26 18 36 27C30 34 8 34-4 40ZM100 30C88 16 70 18 60 27C66 34 88 32 100 38Z',
      lit('#B5DFA1', '#479A6B'),
    ) +
    shape(crown(12, 22, 26, () => 0.5) + crown(86, 20, 30, () => 0.5), lit('#8CCB8F', '#2E8150')) +
    shape('M-4 78C30 72 66 72 100 78V100H-4Z', lit('#6CC4CE', '#1F7F98')) +
    oval(48, 78, 30, 7, '#FFFFFF') +
    oval(48, 87, 36, 4, 'none', 'stroke="#FFFFFF" stroke-width="2" opacity=".6"'),
);

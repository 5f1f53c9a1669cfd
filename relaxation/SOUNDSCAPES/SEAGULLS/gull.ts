import { disc, line, shape } from '#task-framework/task-folder/drawing-kit';
import { down, lit } from '../../drawing/paint';

/** Flies to the right with spread wings, 420 wide, around its middle. */
export const gliding =
  shape('M-30 6C-60-50-130-96-220-104C-150-70-110-30-74 26Z', down('#9FB9C4', '#C9D9DD')) +
  shape('M-220-104C-190-102-166-94-146-86L-180-62C-194-80-206-94-220-104Z', '#2F5558') +
  shape(
    'M-96 24C-70 0-20-16 30-16C66-18 88-6 104 6C88 26 40 42-20 40C-50 40-76 34-96 24Z',
    lit('#FFFDF8', '#FBF3E4', '#C9D2D2'),
  ) +
  shape('M-96 24C-120 22-140 28-152 38C-128 44-100 42-78 34Z', '#E4E9E4') +
  shape(
    'M30-10C40-70 100-126 206-142C160-96 130-40 84 14C60 20 36 14 30-10Z',
    lit('#FFFDF8', '#E4E9E4', '#A9BFC8'),
  ) +
  shape('M206-142C176-138 150-130 128-118L160-92C172-112 188-128 206-142Z', '#2F5558') +
  shape('M100-2C116-2 128 4 134 12C122 16 108 16 98 12Z', '#FFBB01') +
  disc(84, 0, 5, '#173E41');

/** Stands on its zero point and looks to the right, 230 high. */
export const standing =
  line('M-16-6V-60M14-6V-60M-16-4H4M14-4H34', '#F2A23B', 8) +
  shape(
    'M-150-64C-120-90-90-120-60-136C-20-156 20-150 40-140C50-150 50-170 46-186C44-212 66-232 92-228C116-224 128-202 120-182C114-160 104-140 98-112C90-70 50-50 0-50C-50-48-100-56-150-64Z',
    lit('#FFFDF8', '#FBF3E4', '#C9D2D2'),
  ) +
  shape(
    'M-166-62C-120-100-70-134-16-132C30-130 46-104 30-84C-10-56-90-58-166-62Z',
    lit('#C9D9DD', '#9FB9C4', '#7F9DAB'),
  ) +
  shape('M-166-62C-140-84-116-100-92-112L-70-70C-100-62-136-60-166-62Z', '#2F5558') +
  shape('M118-206C138-206 152-198 158-186C144-182 128-182 116-188Z', '#FFBB01') +
  disc(94, -204, 6, '#173E41');

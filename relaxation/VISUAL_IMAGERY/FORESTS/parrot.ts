import { disc, line, shape } from '#task-framework/task-folder/drawing-kit';
import { lit } from '../../drawing/paint';

/** Sits on its zero point and looks to the left, 220 high; its tail hangs down. */
export const parrot = (body: string, deep: string) =>
  shape(
    'M30-30C50 30 70 100 66 170C54 176 44 172 36 164C20 100 6 30 0-20Z',
    lit('#FFD56B', body, deep),
  ) +
  shape(
    'M-40-222C0-230 40-204 52-160C70-100 66-40 30-6C0 10-40-4-54-50C-66-96-74-130-72-170C-70-200-60-218-40-222Z',
    lit('#FFFDF8', body, deep),
  ) +
  shape(
    'M0-150C50-140 74-80 62-20C58 10 50 34 40 50C10 20-14-30-16-80C-18-120-14-146 0-150Z',
    lit('#FFF0BF', '#FFD56B', '#47A66B'),
  ) +
  line('M10-110C34-90 44-50 42-10M-2-80C14-50 24-20 32 20', '#2E8150', 6, 'opacity=".6"') +
  shape('M-66-196C-92-196-104-170-98-138C-84-144-70-152-62-164Z', '#FFF0BF') +
  shape('M-98-138C-92-150-80-156-68-156L-64-142C-76-134-88-132-98-138Z', '#8A5F47') +
  disc(-36, -180, 19, '#FFFDF8') +
  disc(-38, -180, 9, '#173E41') +
  disc(-41, -183, 3, '#FFFDF8') +
  line('M-24 0V14M-4 2V16', '#5E4440', 12);

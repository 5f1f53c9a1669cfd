import type { Art } from '#task-framework/task-folder/art';
import { MARKS } from '#task-framework/task-folder/drawing-kit';
import { extras } from './extras';
import { holes, holesWithDaisies } from './ground';
import { meadow } from './meadow';
import { moles } from './moles';
import { sign } from './sign';

export default {
  css_background: meadow,
  atlas: { ...holes, ...moles, ...extras, ...sign, ...MARKS },
  atlas1: holesWithDaisies,
} satisfies Art;

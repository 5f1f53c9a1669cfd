import { type PipeIO, type PipeType, PIPE_IOS, isCross } from './pipes';

/** Width and height of a pipe's pictures. */
export const PIPE_SIZE = 162;

type Arrow = readonly [frame: string, degrees?: number];

const UP = 'fulldir_up';
const ASIDE = 'fulldir_split_right';
/** What shows the way through one-way pipes; turns are clockwise. */
const ARROWS: Partial<Record<PipeType, readonly Arrow[]>> = {
  TBLR: [[UP, 180], [ASIDE]],
  TBRL: [
    [UP, 180],
    [ASIDE, 180],
  ],
  BTLR: [[UP], [ASIDE]],
  BTRL: [[UP], [ASIDE, 180]],
  TL: [['fulldir_tl_cw']],
  LT: [['fulldir_tl_acw']],
  LB: [['fulldir_lb_cw']],
  BL: [['fulldir_lb_acw']],
  BR: [['fulldir_rb_cw']],
  RB: [['fulldir_rb_acw']],
  RT: [['fulldir_tr_acw']],
  TR: [['fulldir_tr_cw']],
  TB: [[UP, 180]],
  BT: [[UP]],
  LR: [[UP, 90]],
  RL: [[UP, 270]],
};
const END_MARK = { frame: 'direction_3', scaleX: 0.6, scaleY: 0.27 };

/** By the closed sides, from the top on, counter-clockwise. */
const SHAPES: Readonly<Record<string, string>> = {
  '..nn': 'left_top',
  '.nn.': 'top_right',
  'n..n': 'left_bottom',
  'nn..': 'bottom_right',
  '.n.n': 'vertical',
};

/** The frames of a pipe from below. A cross has its upright branch on top. */
function framesOf({ type, color, crossColor = color }: PipeIO): string[] {
  if (isCross(type)) return [`pipe_${crossColor}_horizontal`, `pipe_${color}_vertical`];
  const shape = SHAPES[PIPE_IOS[type].replace(/\d/g, '.')] ?? 'horizontal';
  return [`pipe_${color}_${shape}`];
}

/** Adds a pipe with its arrows, stretched to a cell of that size. */
export function addPipe(
  scene: Phaser.Scene,
  io: PipeIO,
  { width, height }: { width: number; height: number },
): Phaser.GameObjects.Container {
  const add = (frame: string) => scene.add.image(0, 0, 'atlas_pipes', frame);
  const pipes = framesOf(io).map(add);
  const arrows = (ARROWS[io.type] ?? []).map(([frame, turn = 0]) => add(frame).setAngle(turn));
  if (io.type === 'START' || io.type === 'FINISH') {
    arrows.push(add(END_MARK.frame).setScale(END_MARK.scaleX, END_MARK.scaleY));
  }
  return scene.add
    .container(0, 0, [...pipes, ...arrows])
    .setScale(width / PIPE_SIZE, height / PIPE_SIZE);
}

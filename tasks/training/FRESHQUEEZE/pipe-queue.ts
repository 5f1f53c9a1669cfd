import { getRandom, random } from '#task-framework/core/random';
import {
  DIRECTIONAL_PIPES,
  NORMAL_PIPES,
  type PipeColor,
  type PipeIO,
  type PipeType,
  isCross,
} from './pipes';

export const PIPE_BAR_LENGTH = 9;

export interface Dealer {
  /** How many new pipes in a hundred are one-way. */
  directionalPercent: number;
  colors: readonly PipeColor[];
}

/** The pipes that the player can choose from. The first one stands at the right end, and leaves first. */
export interface PipeQueue {
  pipes: PipeIO[];
  selectedIndex: number;
}

export function getRandomIO({ directionalPercent, colors }: Dealer): PipeIO {
  const isDirectional = random(0, 100) < directionalPercent;
  const type = getRandom(isDirectional ? DIRECTIONAL_PIPES : NORMAL_PIPES)!;
  const color = getRandom(colors)!;
  return isCross(type) ? { type, color, crossColor: getRandom(colors) } : { type, color };
}

/** Deals the given types first, and then at random. */
export function newDeal(dealer: Dealer, first: readonly PipeType[] = []): () => PipeIO {
  const left = [...first];
  return () => {
    const type = left.shift();
    return type ? { type, color: dealer.colors[0] } : getRandomIO(dealer);
  };
}

export const newQueue = (deal: () => PipeIO): PipeQueue => ({
  pipes: Array.from({ length: PIPE_BAR_LENGTH }, deal),
  selectedIndex: 0,
});

/** Takes a pipe away. The chosen one stays chosen; in its own place the next one follows. */
export function takePipe(queue: PipeQueue, index: number, next: PipeIO): PipeIO {
  const [taken] = queue.pipes.splice(index, 1);
  queue.pipes.push(next);
  if (queue.selectedIndex > index) queue.selectedIndex--;
  return taken;
}

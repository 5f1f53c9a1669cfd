/*
 * Draws a countdown as a coloured ring: on each tick sector turns the share of time passed into a
 * pie-shaped path, which clips the ring so that more and more of it shows, clockwise from the top.
 */
import { Timer } from '#task-framework/widgets/timer';
import type { Game } from './game';

/**
 * Half the 100px box. The path in sector also has this 50 written out, so the two must change
 * together.
 */
const RADIUS = 50;

/** From green at the top, clockwise, to red. */
const RING = `<svg viewBox="-50 -50 100 100">
  <defs>
    <linearGradient id="ring-right" x1="0" y1="0" x2="0" y2="1">
      <stop stop-color="#00bf21"/><stop offset="1" stop-color="#f6bd00"/>
    </linearGradient>
    <linearGradient id="ring-left" x1="0" y1="0" x2="0" y2="1">
      <stop stop-color="#dc2727"/><stop offset="1" stop-color="#f6bd00"/>
    </linearGradient>
  </defs>
  <path d="M0-45.5A45.5 45.5 0 0 1 0 45.5V38.5A38.5 38.5 0 0 0 0-38.5Z" fill="url(#ring-right)"/>
  <path d="M0-45.5A45.5 45.5 0 0 0 0 45.5V38.5A38.5 38.5 0 0 1 0-38.5Z" fill="url(#ring-left)"/>
</svg>`;

/** A ring that closes while the time runs out. */
export class Countdown extends Timer {
  constructor(task: Game, onEnd: () => void) {
    super(task, {
      mode: 'COUNTDOWN',
      id: 'timer-level',
      className: 'hid',
      position: { x: '25px', y: '100% - 50px' },
      anchor: { x: 0, y: 1 },
      size: { width: '100px', height: '100px' },
      icon: { template: RING },
      onTick() {
        const ring = this.ui_element.querySelector<SVGElement>('svg')!;
        // At a share of 0.25 the path is M50 0A50 50 0 0 1 100.0 50.0L50 50Z, the upper right
        // quarter.
        ring.style.clipPath = `path("${sector(this.passed)}")`;
      },
      onEnd,
    });
  }
}

/** A piece of a pie in a box of 100 × 100, from the top on. */
function sector(share: number): string {
  const angle = 2 * Math.PI * Math.min(share, 0.9999);
  const x = RADIUS * (1 + Math.sin(angle));
  const y = RADIUS * (1 - Math.cos(angle));
  return `M50 0A50 50 0 ${angle >= Math.PI ? 1 : 0} 1 ${x.toFixed(1)} ${y.toFixed(1)}L50 50Z`;
}

/** "2:05". Time that has begun to run down counts whole seconds only. */
export function timeText(seconds: number | undefined): string {
  if (!Number.isFinite(seconds)) return '0:00';
  const whole = Math.max(0, Math.floor(seconds as number));
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`;
}

/** How much of the bar is filled. Without a target there is nothing to measure by. */
export function fillSize(score: number, targetScore: number): string | undefined {
  const percent = Math.floor((1000 * score) / targetScore) / 10;
  return Number.isFinite(percent) ? `${percent}%` : undefined;
}

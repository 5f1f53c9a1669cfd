/**
 * Lists the ball colors; the type and the check follow it.
 */
export const COLORS = ['blue', 'green', 'magenta', 'red', 'yellow'] as const;
export type Color = (typeof COLORS)[number];

export const isColor = (name: string): name is Color => COLORS.includes(name as Color);

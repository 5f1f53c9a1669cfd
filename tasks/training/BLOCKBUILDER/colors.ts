/**
 * Defines what a cube's colour consists of and lists the colours to choose from. Each pairs a tone
 * with a shape, so cubes can be told apart by more than colour.
 */
export interface CubeColor {
  readonly id: number;
  /**
   * Also part of a text key: the HUD turns 'yellow' into `COLOR_YELLOW`, so a new name needs a
   * text to match.
   */
  readonly name: string;
  /**
   * Written without the leading # that `tone` has.
   */
  readonly hex: string;
  /** How it looks in the scene and on buttons. */
  readonly tone: string;
  /** The shape that stands for it, as a path in a box of 24 × 24. */
  readonly sign: string;
}

/**
 * Each `id` equals the entry's index; keep it so when adding or moving colours.
 */
export const COLORS: readonly CubeColor[] = [
  {
    id: 0,
    name: 'yellow',
    hex: 'ffff00',
    tone: '#FBE56A',
    sign: 'M4 12A8 8 0 1 1 20 12A8 8 0 1 1 4 12Z',
  },
  { id: 1, name: 'blue', hex: '0000ff', tone: '#3F6FD8', sign: 'M5 5H19V19H5Z' },
  { id: 2, name: 'cyan', hex: '00ffff', tone: '#4FBEDC', sign: 'M12 4L21 19.5H3Z' },
  {
    id: 3,
    name: 'purple',
    hex: '8a00ff',
    tone: '#977DD1',
    sign: 'M12 2.5C14 7 18.5 11 18.5 15A6.5 6.5 0 0 1 5.5 15C5.5 11 10 7 12 2.5Z',
  },
  {
    id: 4,
    name: 'orange',
    hex: 'ff8400',
    tone: '#F2954E',
    sign: 'M12 2.5L14.8 9L21.8 9.6L16.5 14.2L18.1 21L12 17.4L5.9 21L7.5 14.2L2.2 9.6L9.2 9Z',
  },
  {
    id: 5,
    name: 'red',
    hex: 'ff0000',
    tone: '#D9503F',
    sign: 'M9 4H15V9H20V15H15V20H9V15H4V9H9Z',
  },
  {
    id: 6,
    name: 'pink',
    hex: 'ff00ff',
    tone: '#F090B8',
    sign: 'M3.5 12A8.5 8.5 0 1 1 20.5 12A8.5 8.5 0 1 1 3.5 12ZM8 12A4 4 0 1 0 16 12A4 4 0 1 0 8 12Z',
  },
  {
    id: 7,
    name: 'green',
    hex: '00ff00',
    tone: '#47A66B',
    sign: 'M4 20C2 10 9 4 20 4C20 15 14 22 4 20Z',
  },
];

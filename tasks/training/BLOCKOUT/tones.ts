/** The tones of the cubes, by their layer from the floor up. Then they begin again. */
export const CUBE_TONES = [
  '#F2954E',
  '#F090B8',
  '#977DD1',
  '#D9503F',
  '#FBE56A',
  '#3F6FD8',
  '#4FBEDC',
  '#47A66B',
];

/** What a turn lifts above it has the same tone. */
const HIGHEST_TONED = 20;

export const toneOf = (layer: number): string =>
  CUBE_TONES[Math.min(layer, HIGHEST_TONED) % CUBE_TONES.length];

export interface PitTones {
  tile: string;
  /** A tile that faces the active piece. */
  lit: string;
  joint: string;
  rim: string;
}

/** Each level has a pit of its own: teal, blue, purple, green, rust. */
export const PIT_TONES: readonly PitTones[] = [
  { tile: '#12706C', lit: '#7FE0D2', joint: '#0A4B4A', rim: '#5FA79C' },
  { tile: '#2F579F', lit: '#9CC4FF', joint: '#1B3568', rim: '#7C9BD3' },
  { tile: '#5B4796', lit: '#CBB6FF', joint: '#382A63', rim: '#9A88CC' },
  { tile: '#2A7048', lit: '#97E3A9', joint: '#174A30', rim: '#6CAE83' },
  { tile: '#96502F', lit: '#FFBF94', joint: '#5E2F1A', rim: '#CB8A68' },
];

import earcut from 'earcut';
import { randomFraction } from '#task-framework/core/random';
import { type Colour, type Fragment, measure } from './fragments';
import { type Turn, distanceOf, solutionVector } from './rules';

/** How far fragments leave the plane of the picture at half a turn, in units of the drawing. */
const REACH = 2;
/** A layer lies so much nearer than the one below it, or both would flicker. */
const LAYER = 0.0004;
/** The light on a fragment differs so much from one corner to the other. */
const SHADING = 0.05;

interface Part {
  x: number;
  y: number;
  layer: number;
  /** Where it flies to, from -2 to 2. */
  displacement: number;
  firstVertex: number;
  endVertex: number;
}

/** The corners of a figure's fragments, as one body that the engine draws at once. */
export class FigureShape {
  readonly positions: Float32Array;
  /** Red, green, blue and opacity of each corner. */
  readonly colours: Uint8Array;
  readonly indices: number[] = [];
  private readonly parts: readonly Part[];
  /** Corners of the fragments, from the middle of each. */
  private readonly corners: number[] = [];

  constructor(fragments: readonly Fragment[]) {
    this.parts = fragments.map(({ outline, layer }) => {
      const [x, y] = measure(outline).middle;
      const firstVertex = this.corners.length / 2;
      const corners = outline.flatMap(([px, py]) => [px - x, py - y]);
      this.indices.push(...earcut(corners).map((i) => firstVertex + i));
      this.corners.push(...corners);
      const displacement = REACH * (2 * randomFraction() - 1);
      return { x, y, layer, displacement, firstVertex, endVertex: this.corners.length / 2 };
    });
    this.positions = new Float32Array((this.corners.length / 2) * 3);
    this.colours = new Uint8Array((this.corners.length / 2) * 4).fill(255);
  }

  /**
   * Puts the fragments where the turn scatters them. All stay parallel to the picture: tilted ones would leave gaps in
   * it. The picture lies flat under the camera, its upper side to -z.
   */
  place(turn: Turn, size: number, sizeOf: (fragment: number) => number): void {
    const { corners, positions } = this;
    const distance = distanceOf(solutionVector(turn));
    const [yaw, pitch] = [turn.yaw, turn.pitch].map((degrees) => (degrees * Math.PI) / 180);
    const [sinYaw, cosYaw, sinPitch, cosPitch] = [
      Math.sin(yaw),
      Math.cos(yaw),
      Math.sin(pitch),
      Math.cos(pitch),
    ];
    this.parts.forEach(({ x, y, layer, displacement, firstVertex, endVertex }, fragment) => {
      const up = displacement * distance;
      const pitched = up * cosPitch + y * sinPitch;
      const middleX = size * (x * cosYaw - pitched * sinYaw);
      const middleY = size * (x * sinYaw + pitched * cosYaw + layer * LAYER);
      const middleZ = size * (up * sinPitch - y * cosPitch);
      const scale = size * sizeOf(fragment);
      for (let i = firstVertex; i < endVertex; i++) {
        positions[3 * i] = middleX + scale * corners[2 * i];
        positions[3 * i + 1] = middleY;
        positions[3 * i + 2] = middleZ - scale * corners[2 * i + 1];
      }
    });
  }

  /** `shineAt` says how much whiter a place of the picture is, from 0 to 1. */
  paint(colourOf: (fragment: number) => Colour, shineAt?: (x: number, y: number) => number): void {
    const { corners, colours } = this;
    this.parts.forEach(({ x, y, firstVertex, endVertex }, fragment) => {
      const colour = colourOf(fragment);
      const shine = shineAt?.(x, y) ?? 0;
      for (let i = firstVertex; i < endVertex; i++) {
        const [dx, dy] = [corners[2 * i], corners[2 * i + 1]];
        // Light comes from the upper left.
        const light = 1 + (SHADING * (dy - dx)) / (Math.abs(dx) + Math.abs(dy) || 1);
        for (let k = 0; k < 3; k++) {
          const lit = Math.min(colour[k] * light, 1);
          colours[4 * i + k] = 255 * (lit + (1 - lit) * shine);
        }
      }
    });
  }
}

/*
 * Draws a strip of small coloured squares once and throws some of them about whenever a tile
 * bursts. The emitter stays idle between the calls to burst and serves all tiles.
 */
import { random } from '#task-framework/core/random';
import type { Bed } from './bed';

const MAX_TILE_PARTICLE_SHADES = 8;
const TILE_EXPLOSION_SHADES_NUM = 12;
const TILE_EXPLOSION_LIFESPAN = 800;
const SIZE = 10;
const KEY = 'particleShades';

/** The shreds of tiles that burst: one emitter for the whole board. */
export class TileParticles {
  private readonly emitter: Phaser.GameObjects.Particles.ParticleEmitter;

  constructor({ task: { scene }, group, tileWidth: width, tileHeight: height }: Bed) {
    // The texture has to exist before the emitter looks up its frames. The zone lies around the
    // origin, so the x and y given to burst are the middle of a tile, and shreds start from its
    // whole area.
    this.emitter = scene.add.particles(0, 0, createTileParticles(scene), {
      frame: Array.from({ length: MAX_TILE_PARTICLE_SHADES }, (_, i) => `particleShade_${i}`),
      lifespan: TILE_EXPLOSION_LIFESPAN,
      speed: { min: 60, max: 260 },
      rotate: { min: 0, max: 360 },
      gravityY: 500,
      alpha: { start: 1, end: 0 },
      emitting: false,
      emitZone: {
        type: 'random',
        source: new Phaser.Geom.Rectangle(-width / 2, -height / 2, width, height),
      } as Phaser.Types.GameObjects.Particles.ParticleEmitterRandomZoneConfig,
    });
    group.add(this.emitter);
  }

  burst(x: number, y: number): void {
    this.emitter.explode(TILE_EXPLOSION_SHADES_NUM, x, y);
  }
}

/** Squares in colours of their own in each game. */
function createTileParticles({ textures }: Phaser.Scene): string {
  // Phaser answers null for a key that is already in use, so this can run just once per texture
  // manager.
  const texture = textures.createCanvas(KEY, SIZE * MAX_TILE_PARTICLE_SHADES, SIZE)!;
  const { context } = texture;
  for (let i = 0; i < MAX_TILE_PARTICLE_SHADES; i++) {
    context.fillStyle = `rgb(${random(0, 255)}, ${random(0, 255)}, ${random(0, 255)})`;
    context.fillRect(i * SIZE, 0, SIZE, SIZE);
    // Frame 3 is cut from x 30 to 40.
    texture.add(`particleShade_${i}`, 0, i * SIZE, 0, SIZE, SIZE);
  }
  texture.refresh();
  return KEY;
}

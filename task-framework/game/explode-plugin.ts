import type { EngineGame } from './phaser/stage';

/** Where a sprite was heading: its pieces fly back. */
type Heading = 'right' | 'left' | 'up' | 'down';

interface Explosion {
  atlas: string;
  frames: string[];
}

/** Pixels per second. */
const ANY_WAY = { min: -300, max: 300 };
const FORWARD = { min: 30, max: 300 };
const BACK = { min: -300, max: -30 };

const SPEEDS: Record<Heading, Partial<Record<'speedX' | 'speedY', typeof ANY_WAY>>> = {
  right: { speedX: BACK },
  left: { speedX: FORWARD },
  up: { speedY: FORWARD },
  down: { speedY: BACK },
};

const PIECES = 20;
const LIFE_MS = 500;

/** Lets sprites burst into small squares of their picture. A game reaches it as its engine's `explode`. */
export class ExplodePlugin {
  private readonly explosions = new Map<string, Explosion>();
  private layer?: Phaser.GameObjects.Layer;

  constructor(private readonly game: EngineGame & { explode?: ExplodePlugin }) {
    game.explode = this;
  }

  /** Called once there is a scene. The pieces lie above all that is there by then. */
  init(): void {
    this.layer = this.game.scene.scenes[0].add.layer();
  }

  /** Cuts a frame of an atlas into whole squares, column by column. */
  add(name: string, frameName: string, atlasKey: string, fragmentSize = 8): void {
    if (this.explosions.has(name)) return;
    const texture = this.game.textures.get(atlasKey);
    if (!texture.has(frameName)) {
      console.log(`ERROR! FrameName ${frameName} not found in ${atlasKey}`);
      return;
    }
    const { cutX, cutY, cutWidth, cutHeight, source, sourceIndex } = texture.get(frameName);
    const size = fragmentSize * source.resolution;
    const rows = Math.floor(cutHeight / size);
    const count = Math.floor(cutWidth / size) * rows;
    const frames = Array.from({ length: count }, (_, index) => {
      const x = cutX + Math.floor(index / rows) * size;
      const y = cutY + (index % rows) * size;
      texture.add(name + index, sourceIndex, x, y, size, size);
      return name + index;
    });
    this.explosions.set(name, { atlas: atlasKey, frames });
  }

  /** Throws pieces from the place of a sprite. */
  play(
    sprite: { x: number; y: number },
    name: string,
    offsetX = 0,
    offsetY = 0,
    direction?: Heading,
  ): void {
    const explosion = this.explosions.get(name);
    if (!explosion) {
      console.log('Error: Nothing to explode!');
      return;
    }
    const { atlas, frames } = explosion;
    // Without a list the engine would throw whole pictures.
    if (!this.layer || frames.length === 0) return;

    const { width, height } = this.game.world;
    const emitter = this.layer.scene.add.particles(sprite.x + offsetX, sprite.y + offsetY, atlas, {
      frame: frames,
      speedX: ANY_WAY,
      speedY: ANY_WAY,
      ...(direction && SPEEDS[direction]),
      // Pieces of a picture that was drawn larger than it is shown.
      scale: 1 / this.game.textures.getFrame(atlas, frames[0])!.source.resolution,
      lifespan: LIFE_MS,
      alpha: { start: 1, end: 0 },
      bounds: { x: 0, y: 0, w: width, h: height },
      bounce: 0.5,
      emitting: false,
    });
    this.layer.add(emitter);
    emitter.once('complete', () => emitter.destroy());
    emitter.explode(PIECES);
  }
}

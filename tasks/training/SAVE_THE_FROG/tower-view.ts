/*
 * Keeps one view for each piece or enemy that the generator holds. `update` compares the two:
 * views whose thing is gone are removed and fade out, new things get a view, and then each view
 * takes over the current position. The climb is only read here, so its rules don't depend on what
 * is drawn. `destroy` removes the views that are left.
 */
import { randomFraction } from '#task-framework/core/random';
import { fadeOut } from '#task-framework/game/marks';
import type { Climb } from './climb';
import { OBSTACLES } from './constants';
import type { Game } from './game';
import { type Enemy, Obstacle } from './obstacles';
import { FrogShadow } from './shadow';

const SLIDING_DEPTH = 5;
/**
 * With shadows one above their piece, the order is landed piece 3, its shadow 4, sliding piece 5,
 * its shadow 6.
 */
const LANDED_DEPTH = 3;
/** Where the top face is too narrow for a shadow, on each side. */
const NARROW_END = 26;
const FADE_MS = 150;

interface View {
  show(): void;
  remove(): void;
}

/** Shows the pieces of the tower, and what flies and slides past. */
export class TowerView {
  /**
   * Keyed by the object itself, so a piece that comes again from the other side keeps its picture.
   */
  private readonly views = new Map<Obstacle | Enemy, View>();

  constructor(
    private readonly task: Game,
    private readonly climb: Climb,
  ) {}

  update(): void {
    const { obstaclesGroup, enemy } = this.climb.generator;
    const present = new Set<Obstacle | Enemy>(enemy ? [...obstaclesGroup, enemy] : obstaclesGroup);
    for (const [thing, view] of this.views) {
      // Deleting the entry just visited doesn't disturb the loop over a Map.
      if (present.has(thing)) continue;
      view.remove();
      this.views.delete(thing);
    }
    for (const thing of present) {
      if (!this.views.has(thing)) this.views.set(thing, this.create(thing));
      this.views.get(thing)!.show();
    }
  }

  destroy(): void {
    for (const view of this.views.values()) view.remove();
    this.views.clear();
  }

  private create(thing: Obstacle | Enemy): View {
    if (thing instanceof Obstacle) return this.createPiece(thing);
    return thing.isAnimal ? this.createAnimal(thing) : this.createMoss(thing);
  }

  private createPiece(piece: Obstacle): View {
    const { climb, task } = this;
    const image = this.addImage(piece.type.key, piece, piece.type === OBSTACLES.trunk);
    image.setDepth(SLIDING_DEPTH);
    const shadow = new FrogShadow(task.scene);
    // Half of the part that can carry a shadow, measured after scaling.
    const half = image.displayWidth / 2 - NARROW_END;
    return {
      show: () => {
        image.setPosition(piece.x, piece.y);
        // The depth also marks what has been done: it changes at the first update after the
        // landing, so the texture is swapped once.
        if (piece.blocked && image.depth !== LANDED_DEPTH) {
          image.setDepth(LANDED_DEPTH);
          if (piece.isBrokenRock) image.setTexture('piedraRota');
        }
        // A landed piece with another on top gets no shadow. While a piece slides in, both it and
        // the top of the tower can show one.
        const isBare = !piece.blocked || piece === climb.generator.landed.at(-1);
        shadow.setDepth(image.depth + 1);
        shadow.fall(isBare ? climb : undefined, piece.top, piece.x - half, piece.x + half);
      },
      remove: () => {
        shadow.destroy();
        this.fadeOut([image]);
      },
    };
  }

  private createMoss(enemy: Enemy): View {
    const { key } = enemy.type;
    const piece = this.addImage(key, enemy, true);
    // The moss takes the same flip as its piece, or the two pictures wouldn't match.
    const images = [piece, this.addImage(`${key}Musgo`, enemy).setFlipX(piece.flipX)];
    return {
      show: () =>
        images.forEach((image) => image.setDepth(LANDED_DEPTH).setPosition(enemy.x, enemy.y)),
      remove: () => this.fadeOut(images),
    };
  }

  private createAnimal(enemy: Enemy): View {
    const { task } = this;
    const { key, type, leftToRight } = enemy;
    const sprite = task.scene.add.sprite(enemy.x, enemy.y, key).setScale(type.scale);
    sprite.setDepth(SLIDING_DEPTH).setFlipX(leftToRight).play(`${key}Anim`);
    task.wings.play({ loop: true, volume: 0.75 });
    return {
      show: () => {
        sprite.setPosition(enemy.x, enemy.y);
        // The enemy stays in sight after a hit, so waiting for `remove` would let the wings go on
        // too long.
        if (this.climb.phase === 'knocked') task.wings.stop();
      },
      remove: () => {
        task.wings.stop();
        this.fadeOut([sprite]);
      },
    };
  }

  private addImage(key: string, { x, y, type }: Obstacle | Enemy, turns = false) {
    const image = this.task.scene.add.image(x, y, key).setScale(type.scale);
    // Without `turns` no random number is drawn.
    return image.setFlipX(turns && randomFraction() < 0.5);
  }

  /** It may outlast its trial. */
  private fadeOut(images: (Phaser.GameObjects.Image | Phaser.GameObjects.Sprite)[]): void {
    for (const image of images) fadeOut(this.task.engineClock, image, FADE_MS);
  }
}

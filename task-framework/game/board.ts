import { Emitter } from '../core/emitter';
import { Logger } from '../core/logger';

interface Atlas {
  /** The key of its texture. */
  name: string;
  frameData: Phaser.Textures.Texture;
}

/**
 * Base of a game's board: it announces what happens on it as events, and gives sprites their
 * pictures by frame name alone, whichever atlas holds the frame.
 */
export class AbstractFactory<Events extends object = object> extends Emitter<Events> {
  game?: Phaser.Game;
  /** Collected at the first look-up and kept: what is loaded later is not in it. */
  atlases?: Atlas[];

  /** A board may also be made first and given its `game` before it is used. */
  constructor(game?: Phaser.Game) {
    super();
    this.game = game;
    this.getAtlases = this.getAtlases.bind(this);
    this.getAtlasForFrameName = this.getAtlasForFrameName.bind(this);
    this.loadTexture = this.loadTexture.bind(this);
  }

  getAtlases(): Atlas[] {
    const textures = this.game?.textures;
    return (textures?.getTextureKeys() ?? [])
      .map((name) => ({ name, frameData: textures!.get(name) }))
      .filter(({ frameData }) => frameData.getFrameNames().length > 0);
  }

  getAtlasForFrameName(frameName: string): string | undefined {
    this.atlases ??= this.getAtlases();
    return this.atlases.find(({ frameData }) => frameData.has(frameName))?.name;
  }

  loadTexture(
    sprite: Phaser.GameObjects.Image | Phaser.GameObjects.Sprite,
    frameName: string,
  ): void {
    const atlas = this.getAtlasForFrameName(frameName);
    if (atlas) sprite.setTexture(atlas, frameName);
    else Logger.log(`No atlas has a frame "${frameName}"`, 'error', 'AbstractFactory');
  }
}

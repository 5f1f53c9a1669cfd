import { GAME_DEFAULTS } from '../core/constants';
import { type EngineAsset, hasArrived, isSound } from '../game/phaser/assets';

/**
 * Whether all has arrived that a test measures by: what can be seen in front of its background, and the words it
 * speaks. Devices that play no sound load none, and go without.
 */
export const canStart = (game: Phaser.Game, assets: readonly EngineAsset[]): boolean =>
  assets.every((asset) => {
    const isNeeded = isSound(asset)
      ? asset.isSpoken && game.device.audio.mp3
      : !asset.id.startsWith(GAME_DEFAULTS.BACKGROUND);
    return !isNeeded || hasArrived(game, asset);
  });

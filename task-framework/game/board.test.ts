/*
 * Checks how a board finds the atlas of a frame, using a stub engine that offers just the texture
 * calls the look-up makes.
 */
import { describe, expect, it, vi } from 'vitest';
import { AbstractFactory } from './board';

/** An engine with these textures: a single picture has no frame names. */
function engineWith(textures: Record<string, string[]>): Phaser.Game {
  return {
    textures: {
      getTextureKeys: () => Object.keys(textures),
      get: (key: string) => ({
        getFrameNames: () => textures[key],
        has: (frame: string) => textures[key].includes(frame),
      }),
    },
  } as unknown as Phaser.Game;
}

describe('pictures of a board', () => {
  it('finds the first atlas that holds a frame, also when the engine comes after the board', () => {
    const board = new AbstractFactory();
    // The game may come this late because atlases are collected at the first look-up. `sky` has no
    // frame names and is left out; `b` is in both atlases, and the earlier key wins.
    board.game = engineWith({ sky: [], one: ['a', 'b'], two: ['b', 'c'] });

    // The method is passed without its board, which works because the constructor binds it.
    expect(['a', 'b', 'c', 'sky'].map(board.getAtlasForFrameName)).toEqual([
      'one',
      'one',
      'two',
      undefined,
    ]);
  });

  it('leaves a sprite as it is when no atlas has the frame, and says so', () => {
    const report = vi.spyOn(console, 'log').mockImplementation(() => {});
    const sprite = { setTexture: vi.fn() };
    const board = new AbstractFactory(engineWith({ one: ['a'] }));

    board.loadTexture(sprite as unknown as Phaser.GameObjects.Image, 'z');
    expect(sprite.setTexture).not.toHaveBeenCalled();
    expect(report).toHaveBeenCalledWith(expect.stringContaining('"z"'));

    // The failed look-up has already filled the atlas list, and this one reuses it.
    board.loadTexture(sprite as unknown as Phaser.GameObjects.Image, 'a');
    expect(sprite.setTexture).toHaveBeenCalledWith('one', 'a');
    report.mockRestore();
  });
});

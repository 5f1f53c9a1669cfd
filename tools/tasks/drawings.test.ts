import { describe, expect, it } from 'vitest';
import { packAtlas } from './atlas';
import { Drawings } from './drawings';

const open = (art: Parameters<typeof Drawings.open>[1]) => Drawings.open('no such folder', art);

describe('icons', () => {
  it('lie in the middle of their frame, in their size', async () => {
    const drawings = await open({
      atlas: { 'spider.png': { icon: 'fluent-emoji-flat:spider', frame: 400, size: 250 } },
    });
    const { table } = await packAtlas(await drawings.frames('atlas'), 'atlas.png');
    const { sourceSize, spriteSourceSize } = JSON.parse(table).frames['spider.png'];
    expect(sourceSize).toEqual({ w: 400, h: 400 });
    const { x, y, w, h } = spriteSourceSize;
    for (const [start, length] of [
      [x, w],
      [y, h],
    ]) {
      expect(start).toBeGreaterThanOrEqual(75);
      expect(start + length).toBeLessThanOrEqual(325);
      expect(length).toBeGreaterThan(200);
    }
  });

  it('bring the licence of their set, once', async () => {
    const drawings = await open({
      frame: '<svg/>',
      kite: { icon: 'fluent-emoji-flat:kite', frame: 100 },
      atlas: { bell: { icon: 'fluent-emoji-flat:bell', frame: 100 }, icon: '<svg/>' },
    });
    const licences = await drawings.licences();
    expect([...licences.keys()]).toEqual(['licences/fluent-emoji-flat.txt']);
    expect(String([...licences.values()][0])).toMatch(/Copyright .+\n\nPermission is hereby/);
  });

  it('fail when their set lacks them', async () => {
    const drawings = await open({ seat: { icon: 'fluent-emoji-flat:armchair', frame: 100 } });
    await expect(drawings.picture('seat')).rejects.toThrow('"fluent-emoji-flat:armchair"');
  });
});

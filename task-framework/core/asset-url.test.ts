/*
 * Checks how file paths turn into addresses, how a skin's list is picked and how the music entry
 * is found.
 */
import { expect, it } from 'vitest';
import { assetUrl, assetsOf, findMusic } from './asset-url';

// Only the first placeholder is filled, so the second "{lang}" stays. Paths with a scheme come
// back untouched.
it.each([
  ['img/kids/a.jpg', '/t/MAHJONG/assets/img/kids/a.jpg'],
  ['/img/a.png', '/t/MAHJONG/assets/img/a.png'],
  ['/assets/img/a.png', '/t/MAHJONG/assets/img/a.png'],
  ['assets/xml/a.xml', '/t/MAHJONG/assets/xml/a.xml'],
  ['xml/{LANG}/{lang}.xml', '/t/MAHJONG/assets/xml/es_ES/{lang}.xml'],
  ['blob:https://site/1', 'blob:https://site/1'],
  ['data:image/png;base64,AA', 'data:image/png;base64,AA'],
  ['https://site/assets/a.png', 'https://site/assets/a.png'],
])('%s lies at %s', (path, url) => {
  expect(assetUrl('/t/MAHJONG', path, 'es_ES')).toBe(url);
});

const picture = { id: 'a', type: 'image', path: 'a.png' };

// An object without the skin's key gives undefined, with no fallback to "essential". An empty list
// does too, which lets chooseAssets go on to the bundle.
it.each([
  { assets: [picture], found: [picture] },
  { assets: { kids: [picture], essential: [] }, found: [picture] },
  { assets: { essential: [picture] }, found: undefined },
  { assets: [], found: undefined },
  { assets: undefined, found: undefined },
])('the skin "kids" has $found in $assets', ({ assets, found }) => {
  expect(assetsOf('kids', assets as Parameters<typeof assetsOf>[1])).toEqual(found);
});

it('finds the music by its id, or by the names that music has', () => {
  const music = { id: 'soundBackground', type: 'audio', path: 'a.mp3' };
  // The first entry fails by type and the second by id, so only the third passes both conditions.
  const assets = [{ ...music, type: 'image' }, { ...music, id: 'click' }, music];
  expect(findMusic(assets)).toBe(music);
  expect(findMusic(assets, 'click')?.id).toBe('click');
  // A given id must match exactly; the list of usual music names serves only when no id is given.
  expect(findMusic(assets, 'backgroundMusic')).toBeUndefined();
});

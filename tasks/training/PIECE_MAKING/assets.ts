import { defineAssets, sounds } from '#task-framework/task-folder/assets';
import { PIECES_FRAMENAMES_BORDER, PIECES_FRAMENAMES_CENTER } from './rules';

const pieces = Object.fromEntries(
  [...PIECES_FRAMENAMES_CENTER, ...PIECES_FRAMENAMES_BORDER].map((id) => [
    id,
    { type: 'image', path: `/assets/img/pool/${id.slice(-2)}.png` } as const,
  ]),
);

const inSkin = (skin: string, background: string) =>
  defineAssets({
    levelsConfig: { type: 'xml', path: '/assets/xml/levelsConfig.xml' },
    atlas: {
      type: 'atlasJSONHash',
      path: `/assets/img/${skin}/atlas-hd.png`,
      additionalPath: `/assets/img/${skin}/atlas-hd.json`,
      frames: ['totem', 'button01', 'button02', 'button03', 'button04', 'ok', 'ko', 'star'],
    },
    backgroundImage: { type: 'image', path: `/assets/img/${skin}/${background}` },
    ...sounds({ backgroundMusic: 'soundBackground' }),
    ...sounds(['soundCorrect', 'soundFail', 'soundLevelUp']),
    ...pieces,
  });

export const ASSETS = {
  kids: inSkin('kids', 'background.png'),
  essential: inSkin('essential', 'background.jpg'),
};

/** No host asks for the other one yet. */
export const SHIPPED_SKINS = ['kids'];

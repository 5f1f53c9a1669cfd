import { type Color, ITEM_TYPES, type ItemType } from './items';

/** Pixels of all drawings of tiles and flowers. */
export const FRAME_SIZE = 256;
export const ALL_ITEMS = 'all_items';

export const getItemKey = (color: Color, isOver: boolean) =>
  `item_${color}${isOver ? '_hover' : ''}`;

/** What a tile shows. */
export interface Look {
  type: ItemType;
  /** The frame of its flower. */
  item?: string;
  isSelected?: boolean;
  /** The tutorial keeps the player's eye on other tiles. */
  isDark?: boolean;
}

const GROUNDS: Partial<Record<ItemType, string>> = {
  [ITEM_TYPES.METAL]: 'iron',
  [ITEM_TYPES.DIAMOND]: 'diamond',
  [ITEM_TYPES.HALF_DIAMOND]: 'diamond_broken',
  [ITEM_TYPES.POWER]: 'power',
  [ITEM_TYPES.HYPER]: 'hyper',
};
const COVERS: Partial<Record<ItemType, string>> = {
  [ITEM_TYPES.ICE]: 'ice',
  [ITEM_TYPES.HALF_ICE]: 'ice_broken',
};
const DARK = 'rgba(0, 40, 38, 0.72)';

/**
 * The texture of a tile, drawn when it is first needed. Ground, flower and ice become one picture of the size at which
 * it shows: 80 tiles fall at once, and each is drawn anew in every frame.
 */
export function textureOf(
  { textures }: Phaser.Scene,
  { type, item, isSelected = false, isDark = false }: Look,
  { width, height }: { width: number; height: number },
): string {
  const ground = GROUNDS[type] ?? (isSelected ? 'tile_selected' : 'tile');
  const cover = COVERS[type];
  const key = ['tile', ground, item, cover, isDark && 'dark', width].filter(Boolean).join(' ');
  if (textures.exists(key)) return key;

  const texture = textures.createCanvas(key, width, height)!;
  const { context } = texture;
  context.imageSmoothingQuality = 'high';
  context.scale(width / FRAME_SIZE, height / FRAME_SIZE);
  drawFrame(context, textures.getFrame('atlas_ui', ground));
  if (item) drawFrame(context, textures.getFrame('atlas_items', item));
  if (cover) drawFrame(context, textures.getFrame('atlas_ui', cover));
  if (isDark) {
    context.globalCompositeOperation = 'source-atop';
    context.fillStyle = DARK;
    context.fillRect(0, 0, FRAME_SIZE, FRAME_SIZE);
  }
  texture.refresh();
  return key;
}

/** Atlases hold their frames without empty margins. */
function drawFrame(context: CanvasRenderingContext2D, frame: Phaser.Textures.Frame): void {
  const { source, cutX, cutY, cutWidth, cutHeight, x, y } = frame;
  const image = source.image as CanvasImageSource;
  context.drawImage(image, cutX, cutY, cutWidth, cutHeight, x, y, cutWidth, cutHeight);
}

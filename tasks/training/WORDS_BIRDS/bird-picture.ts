/** Birds are drawn a little larger than they show. */
export const SCALE = 0.8;

/** From the middle of the cell, and before scaling. */
const LETTER = { x: 5, y: 20, size: 70 };
/** Height of a capital in Lato. */
const CAPITAL = 0.72;

/**
 * The texture of a bird with its letter on it, at the size at which it shows: a board of them has to be drawn at every
 * frame. `anchor` is the middle of the cell, in shares of the picture. Textures are kept for the next boards.
 */
export function birdPicture(
  { textures }: Phaser.Scene,
  frameName: string,
  [anchorX, anchorY]: readonly [number, number],
  letter = '',
  colour = '',
): string {
  const key = `bird ${frameName} ${letter} ${colour}`;
  if (textures.exists(key)) return key;

  const frame = textures.getFrame('atlas', frameName)!;
  const { realWidth, realHeight, cutX, cutY, cutWidth, cutHeight } = frame;
  const texture = textures.createCanvas(
    key,
    Math.round(SCALE * realWidth),
    Math.round(SCALE * realHeight),
  )!;
  const { context } = texture;
  context.scale(SCALE, SCALE);
  context.imageSmoothingQuality = 'high';
  const source = frame.source.image as CanvasImageSource;
  context.drawImage(source, cutX, cutY, cutWidth, cutHeight, frame.x, frame.y, cutWidth, cutHeight);
  context.fillStyle = colour;
  context.font = `700 ${LETTER.size}px Lato`;
  context.textAlign = 'center';
  const middle = anchorY * realHeight + LETTER.y;
  context.fillText(letter, anchorX * realWidth + LETTER.x, middle + (CAPITAL * LETTER.size) / 2);
  texture.refresh();
  return key;
}

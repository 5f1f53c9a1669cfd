/*
 * Maps the shape of a board's regions to the names of its pictures in the atlas, next to the names
 * that are the same for every board.
 */
import type { RegionShape } from './rules';

/** Frames that differ with the shape of the regions. */
export function framesOf({ regionColumns, regionRows }: RegionShape) {
  const isWide = regionColumns === 3;
  const isTall = regionRows === 3;
  // Both sides are tested first, or 3 by 3 would count as wide. Three columns and two rows give
  // '-ancho', two columns and three rows '-largo', and 2 by 2 no suffix.
  const shape = isWide && isTall ? '-final' : isWide ? '-ancho' : isTall ? '-largo' : '';
  // Eraser and pencil come in two sizes only.
  const isSmall = shape === '';
  return {
    regionBox: `fondo-caja${shape}.png`,
    cell: `casilla${shape}.png`,
    /** A selected one. */
    newCell: `casilla-nuevos-numeros${shape}.png`,
    border: `casilla-marcada${shape}.png`,
    /** They light up over a cell. */
    rightCell: `casilla-bien${shape}.png`,
    wrongCell: `casilla-mal${shape}.png`,
    eraser: isSmall ? 'goma-p-rojo.png' : 'goma-g-rojo.png',
    activeEraser: isSmall ? 'goma-p-activa.png' : 'goma-g-activa.png',
    comment: isSmall ? 'bot_p_negro.png' : 'lapiz-g-negro.png',
    activeComment: isSmall ? 'bot_p_marron.png' : 'lapiz-g-marron.png',
  };
}
export type ShapeFrames = ReturnType<typeof framesOf>;

export const CONTROL_FRAMES = {
  errorsBox: 'caja-errores.png',
  tips: 'bot.png',
  number: 'bot_p_negro.png',
  /** While notes are taken. */
  commentNumber: 'bot_p_marron.png',
  pencilIcon: 'icon-lapiz-p.png',
  tick: 'bien.png',
  cross: 'mal.png',
};

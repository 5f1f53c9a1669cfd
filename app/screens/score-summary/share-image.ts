/** Which title and which picture stand for what was played. */
export interface ShareSubject {
  /** A translation key. */
  readonly title: string;
  /**
   * A bare file name; the sharing component puts the folder before it.
   */
  readonly picture: string;
}

/**
 * Texts come translated and images loaded, because the drawing is synchronous and can't wait for
 * either.
 */
export interface ShareImage {
  readonly title: string;
  readonly bodyTop: string;
  readonly bodyBottom: string;
  readonly score: string;
  readonly hashtag: string;
  readonly picture: HTMLImageElement;
  readonly logo: HTMLImageElement;
}

/**
 * The positions and sizes below are in pixels of this canvas, so a change here means changing them
 * too.
 */
export const imageWidth = 1200;
export const imageHeight = 628;

/**
 * Keys that are not listed get focus.png.
 */
const pictures = new Map([
  ['SOLVARO_REASONING_TRAINING', 'accuracy.png'],
  ['SOLVARO_COORDINATION_TRAINING', 'coordination.png'],
  ['SOLVARO_MEMORY_TRAINING', 'memory.png'],
  ['SOLVARO_PERCEPTION_TRAINING', 'perception.png'],
]);

const corner = 20;
const teal = '#00615c';
/** `y` is that of the base line. */
const lines = [
  { text: 'title', size: 28, colour: '#5d5d5d', y: 220 },
  { text: 'bodyTop', size: 66, colour: teal, y: 304 },
  { text: 'bodyBottom', size: 66, colour: teal, y: 388 },
  { text: 'score', size: 108, colour: '#ef8470', y: 504 },
  { text: 'hashtag', size: 48, colour: teal, y: 572 },
] as const;

/**
 * An assessment has one fixed subject, whatever the key. For a training session the key chooses
 * both: SOLVARO_MEMORY_TRAINING gives TRAINING_NAME_SOLVARO_MEMORY_TRAINING and memory.png.
 */
export function shareSubject(isTrainingSession: boolean, associatedKey?: string): ShareSubject {
  if (!isTrainingSession) return { title: 'ASSESSMENT_AmPOr_TITLE', picture: 'AmPOr.png' };

  // An empty key counts as a missing one, which ?? would not do.
  const key = associatedKey || 'SOLVARO_ATTENTION_TRAINING';
  return {
    // The full name of the personal programme is too long for one line.
    title: `TRAINING_NAME_${key === 'NORMAL' ? 'NORMAL_SHORT' : key}`,
    picture: pictures.get(key) ?? 'focus.png',
  };
}

/** A card with round corners: the score on its left half, the brand on its right one. */
export function drawShareImage(context: CanvasRenderingContext2D, image: ShareImage): void {
  const half = imageWidth / 2;
  // The canvas may still hold an earlier drawing, and what lies outside the round corners has to
  // be transparent.
  context.clearRect(0, 0, imageWidth, imageHeight);
  // Corners run clockwise from the top left, so each half is round only on its outer side and the
  // two meet in a straight line.
  fillHalf(context, 0, '#f7efe0', [corner, 0, 0, corner]);
  fillHalf(context, half, teal, [0, corner, corner, 0]);

  // Makes the x given to fillText() the middle of the text: 300, the centre of the left half.
  context.textAlign = 'center';
  for (const { text, size, colour, y } of lines) {
    context.font = `800 ${size}px Butler`;
    context.fillStyle = colour;
    context.fillText(image[text], half / 2, y);
  }

  drawCentred(context, image.picture, half / 2, 114, 1);
  // The logo fills 90 % of the height, 565.2 of 628, whatever its file's size: one 1884 high is
  // scaled by 0.3. Its centre is at 900, 314.
  const logoScale = (imageHeight * 0.9) / image.logo.naturalHeight;
  drawCentred(context, image.logo, half * 1.5, imageHeight / 2, logoScale);
}

function fillHalf(
  context: CanvasRenderingContext2D,
  x: number,
  colour: string,
  corners: readonly number[],
): void {
  context.fillStyle = colour;
  context.beginPath();
  context.roundRect(x, 0, imageWidth / 2, imageHeight, [...corners]);
  context.fill();
}

/**
 * `x` and `y` are the centre of the picture: one of 200 by 100 at 300, 114 with scale 1 has its
 * top left corner at 200, 64.
 */
function drawCentred(
  context: CanvasRenderingContext2D,
  picture: HTMLImageElement,
  x: number,
  y: number,
  scale: number,
): void {
  const width = picture.naturalWidth * scale;
  const height = picture.naturalHeight * scale;
  context.drawImage(picture, x - width / 2, y - height / 2, width, height);
}

import type { Point } from '../../core/screen-points';
import { type LanguageBundle, getText } from '../../core/texts';
import { type ColourWord, INKS } from './words';

export const WORD_BOX = { width: 254, height: 110 };

/** Their words are longer. */
const SMALL_FONT_LANGUAGES = ['el_gr', 'pl_pl', 'ru_ru', 'sr_rs', 'tr_tr'];

interface WordBoxLook extends Point {
  /** The box in the picture "atlas". */
  frame: string;
  /** How far the word stands below the middle of the box. */
  wordY: number;
}

/** The box in which the words appear one after the other, with a mark for each answer. */
export class WordBox {
  private readonly word: Phaser.GameObjects.Text;
  private readonly marks: Record<'right' | 'wrong', Phaser.GameObjects.Image>;

  constructor(
    scene: Phaser.Scene,
    private readonly texts: LanguageBundle,
    { x, y, frame, wordY }: WordBoxLook,
  ) {
    const { width, height } = WORD_BOX;
    const addBox = (dx: number, dy: number) =>
      scene.add.image(x + dx, y + dy, 'atlas', frame).setDisplaySize(width, height);
    addBox(-4, 4).setTint(0).setAlpha(0.1);
    addBox(0, 0);

    const language = texts['languageKey']?.toLowerCase();
    const fontSize = SMALL_FONT_LANGUAGES.includes(language) ? 29 : 38;
    const style = { fontFamily: 'Lato', fontStyle: 'bold', fontSize, letterSpacing: 2 };
    this.word = scene.add.text(x, y + wordY, '', style).setOrigin(0.5);

    const markY = y + (0.15 - 0.5) * height;
    this.marks = {
      right: scene.add.image(x, markY, 'atlas', 'ok.png').setScale(0.5),
      wrong: scene.add.image(x, markY, 'atlas', 'ko.png').setScale(0.5),
    };
    this.clear();
  }

  show({ id, colorId }: ColourWord): void {
    const ink = INKS[colorId];
    this.clear();
    // Yellow can't be read on white without a contour.
    this.word.setText(getText(this.texts, id)).setColor(ink).setStroke(deeper(ink), 3);
  }

  showMark(isCorrect: boolean): void {
    this.marks[isCorrect ? 'right' : 'wrong'].setVisible(true);
  }

  /** Only the box stays. */
  clear(): void {
    this.word.setText('');
    for (const mark of Object.values(this.marks)) mark.setVisible(false);
  }
}

/** The same colour, 40 % darker. */
function deeper(colour: string): string {
  const tones = colour.match(/[\da-f]{2}/gi)!.map((tone) => Math.round(parseInt(tone, 16) * 0.6));
  return `rgb(${tones.join()})`;
}

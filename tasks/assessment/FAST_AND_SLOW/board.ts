/*
 * Shows one item at a time with Phaser objects that are created once and then hidden, moved or
 * recoloured. `showLevel` has to come first, since the other methods look up the balls in the
 * level it stores; `placeBalls` then follows the courses, `showButtons` lets the player answer and
 * `markAnswer` shows the outcome. Two ways of counting meet here, both from 1: a ball's colour,
 * which picks its picture and button, and its place in the item, which the caller uses. `placeOf`
 * leads from colour to place, the level's `balls` from place to colour.
 */
import { TEST_SIZE } from '#host-contract/task-keys';
import type { Point } from '#task-framework/core/screen-points';
import { type LanguageBundle, getText } from '#task-framework/core/texts';
import { type Course, FIELD } from './courses';
import { COLORS, type Level, type PathName, questionOf } from './items';
import { buildPath } from './paths';

const SURFACE = 0xfffdf8;
const LINE = 0xdfd1b6;
const INK = '#173E41';
const INK_SOFT = '#4B6163';
const CREAM = '#F7EFE0';
/** The balls' colours at half strength, mixed beforehand: lines that cross stay clear. */
const PATH_COLOURS = [0x91b0cd, 0xa5d6b4, 0xe8a395, 0xffdf8d];

const PATH_WIDTH = 10;
const BALL_RADIUS = 28;
const MIDDLE = TEST_SIZE.width / 2;
const QUESTION_Y = 42;
const FIELD_TOP = 84;
const BUTTONS_Y = 600;
const BUTTON_STEP = 240;

/** Where the middle of a ball in the upper left corner lies. */
const ORIGIN: Point = { x: (TEST_SIZE.width - FIELD.width) / 2, y: FIELD_TOP + BALL_RADIUS };

/**
 * The mark is kept beside its container because it is shown, hidden and given its frame on its
 * own.
 */
interface AnswerButton {
  whole: Phaser.GameObjects.Container;
  mark: Phaser.GameObjects.Image;
}

/** The question on top, the balls in their field, and a button for each of them below. */
export class BallsBoard {
  private readonly question: Phaser.GameObjects.Text;
  /** Lies under a question that isn't the usual one. */
  private readonly emphasis: Phaser.GameObjects.Image;
  private readonly watch: Phaser.GameObjects.Text;
  private readonly paths: Phaser.GameObjects.Graphics;
  /** In the order of `COLORS`, as the buttons. */
  private readonly balls: Phaser.GameObjects.Image[];
  private readonly buttons: AnswerButton[];
  private level!: Level;

  constructor(
    private readonly scene: Phaser.Scene,
    private readonly texts: LanguageBundle,
    /** `ball` is its place in the item, counted from 1. */
    private readonly onPress: (ball: number, timeStamp: number) => void,
  ) {
    const { add } = scene;
    // Phaser draws in the order of adding: the emphasis has to come before the question, and the
    // field before the paths and the balls.
    this.emphasis = add.image(MIDDLE, QUESTION_Y, 'atlas', 'emphasis.png');
    this.question = this.addText(MIDDLE, QUESTION_Y, '', 40);
    this.watch = this.addText(MIDDLE, BUTTONS_Y, getText(texts, 'WATCH'), 32).setColor(INK_SOFT);

    const ground = add.graphics().fillStyle(SURFACE).lineStyle(2, LINE);
    // `FIELD` holds the middles of the balls, so the box is a radius larger on each side: 976 by
    // 456 for 920 by 400. A ball at the very edge still lies inside it.
    const size = [FIELD.width + 2 * BALL_RADIUS, FIELD.height + 2 * BALL_RADIUS] as const;
    const corner = [ORIGIN.x - BALL_RADIUS, FIELD_TOP] as const;
    ground.fillRoundedRect(...corner, ...size, BALL_RADIUS);
    ground.strokeRoundedRect(...corner, ...size, BALL_RADIUS);
    // Placed at `ORIGIN`, so that paths can be drawn in the field's own coordinates.
    this.paths = add.graphics(ORIGIN);

    this.balls = COLORS.map((color) => add.image(0, 0, 'atlas', `ball_${color}.png`));
    this.buttons = COLORS.map((color, index) => this.addButton(color, index + 1));
  }

  showLevel(level: Level): void {
    this.level = level;
    const question = questionOf(level);
    const isUsual = question === 'FASTEST';
    this.question.setText(getText(this.texts, question)).setColor(isUsual ? INK : CREAM);
    this.emphasis.setVisible(!isUsual);
    this.watch.setVisible(true);
    for (const { whole } of this.buttons) whole.setVisible(false);
    // A place of 0 means that the item has no ball of this colour.
    this.balls.forEach((ball, index) => ball.setVisible(this.placeOf(index + 1) > 0));
    this.drawPaths(level);
  }

  placeBalls(courses: readonly Course[]): void {
    courses.forEach(({ at }, index) => {
      // Courses come in the order of the item, pictures in that of the colours. In the first item
      // the first course belongs to red, colour 3, and so moves `balls[2]`.
      const { color } = this.level.balls[index];
      this.balls[color - 1].setPosition(ORIGIN.x + at.x, ORIGIN.y + at.y);
    });
  }

  showButtons(): void {
    this.watch.setVisible(false);
    const shown = this.buttons.filter((_, index) => this.placeOf(index + 1) > 0);
    shown.forEach(({ whole, mark }, index) => {
      // It may still be visible from an earlier item.
      mark.setVisible(false);
      // Keeps the row centred: two buttons lie 120 to the left and right of the middle, three at
      // -240, 0 and 240.
      whole.setX(MIDDLE + BUTTON_STEP * (index - (shown.length - 1) / 2)).setVisible(true);
    });
  }

  /** The right ball gets its tick in any case. */
  markAnswer(correct: number, pressed = correct): void {
    // The cross has to come first: when the pressed ball is the right one, or none was pressed,
    // the tick replaces it on the same button.
    this.mark(pressed, 'btnKO.png');
    this.mark(correct, 'btnOK.png');
  }

  private mark(ball: number, frame: string): void {
    const { color } = this.level.balls[ball - 1];
    this.buttons[color - 1].mark.setFrame(frame).setVisible(true);
  }

  /** A colour's place in the item, counted from 1, or 0 if it isn't there. */
  private placeOf(color: number): number {
    // `findIndex` gives -1 for a colour that isn't there, which becomes 0.
    return this.level.balls.findIndex((ball) => ball.color === color) + 1;
  }

  private drawPaths({ path, balls }: Level): void {
    this.paths.clear();
    if (!path) return;
    for (const { pattern, color } of balls) {
      // The cast holds because a level with a `path` comes from `onPaths`, which gives each ball
      // the name of a path.
      const [start, ...rest] = buildPath(pattern as PathName, FIELD);
      this.paths.lineStyle(PATH_WIDTH, PATH_COLOURS[color - 1]).beginPath();
      this.paths.moveTo(start.x, start.y);
      for (const { x, y } of rest) this.paths.lineTo(x, y);
      this.paths.strokePath();
    }
  }

  private addButton(name: (typeof COLORS)[number], color: number): AnswerButton {
    const { add } = this.scene;
    const face = add.image(0, 0, 'atlas', 'button.png').setInteractive({ cursor: 'pointer' });
    // The place is looked up at the press, since the buttons outlive the level and a colour's
    // place changes with it.
    face.on('pointerdown', ({ event }: Phaser.Input.Pointer) =>
      this.onPress(this.placeOf(color), event.timeStamp),
    );
    const mark = add.image(86, -46, 'atlas', 'btnOK.png');
    const whole = add.container(0, BUTTONS_Y, [
      face,
      add.image(-70, -3, 'atlas', `ball_${name}.png`),
      this.addText(35, -3, getText(this.texts, name.toUpperCase()), 32),
      mark,
    ]);
    return { whole, mark };
  }

  private addText(x: number, y: number, text: string, fontSize: number) {
    const style = { fontFamily: 'Lato', fontStyle: 'bold', fontSize, color: INK };
    return this.scene.add.text(x, y, text, style).setOrigin(0.5);
  }
}

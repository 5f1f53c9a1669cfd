import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import { showMark } from '#task-framework/game/marks';
import type { Size } from '#task-framework/game/phaser/fit';
import { showPoints } from '#task-framework/game/show-points';
import { AnswerButton } from './answer-button';
import type { Game } from './game';
import { type PieceTrial, type Round, newRound } from './rules';

const TOTEM_Y = 0.525;
/** Between the outer stones and the edges of a narrow page. */
const MARGIN = 20;
/** Middles of the buttons as shares of the page's width and the design's height, before their group is scaled. */
const BUTTONS = [
  [0.3, 0.2],
  [0.8, 0.2],
  [0.3, 0.7],
  [0.8, 0.7],
];
const BUTTONS_LOWERED_BY = 40;
const BUTTONS_SCALE = 0.93;
/** Where a skin has larger stones. */
const STONE_SCALES: Readonly<Record<string, number>> = { essential: 1.5 };

const SCROLL_MS = 1000;
const APPEAR_MS = 150;
const LEAVE_MS = 250;
const MARK_IN_MS = 100;
const MARK_MS = 1000;
const DIMMED = 0.4;

interface TotemEvents {
  /** The stones are to be seen. */
  'factory:start': void;
  'factory:show_buttons': void;
  /** An answer in the tutorial; then, when its mark has gone, the verdict once more. */
  'factory:button': { ok: boolean };
  'tutorial:ok': void;
  'tutorial:ko': void;
  'trial:ok': void;
  'trial:ko': void;
  [GAME_EVENTS]: { key: 'success' | 'failure' };
}

/**
 * The board runs the trials: up in the tree three stones show a creature in pieces, down in the meadow the player
 * finds it again.
 */
export class Factory extends Emitter<TotemEvents> {
  round!: Round;
  readonly buttons: readonly AnswerButton[];
  private options!: PieceTrial;
  private spacing = 0;
  private readonly stones: readonly Phaser.GameObjects.Container[];
  private readonly pieces: readonly Phaser.GameObjects.Image[];
  private readonly totemGroup: Phaser.GameObjects.Container;
  private readonly buttonGroup: Phaser.GameObjects.Container;
  /** The mark on the pressed button. */
  private readonly okko: Phaser.GameObjects.Image;
  private pressed: AnswerButton;

  constructor(private readonly task: Game) {
    super();
    const { scene, skin } = task;

    this.pieces = [0, 1, 2].map((i) => scene.add.image(0, 0, 'pool01').setFlipX(i === 0));
    this.stones = this.pieces.map((piece) =>
      scene.add
        .container(0, 0, [scene.add.image(0, 0, 'atlas', 'totem'), piece])
        .setScale(STONE_SCALES[skin] ?? 1),
    );
    this.totemGroup = scene.add.container(0, 0, [...this.stones]);

    this.buttons = BUTTONS.map((_, place) => {
      const button = new AnswerButton(scene, place, () => this.onButtonPressed(button));
      return button;
    });
    this.buttonGroup = scene.add
      .container(
        0,
        0,
        this.buttons.map(({ group }) => group),
      )
      .setScale(BUTTONS_SCALE);
    this.okko = scene.add.image(0, 0, 'atlas', 'ok');
    [this.pressed] = this.buttons;

    // Two screens high on a page of any shape, and never narrower than the page.
    this.background.backgroundSize = 'auto max(200%, 112.5vw)';
    this.background.transition = `background-position ${SCROLL_MS}ms`;
  }

  /** Spreads the scene over a page of this size. */
  layOut({ width, height }: Size): void {
    this.totemGroup.setPosition(width / 2, TOTEM_Y * height);
    this.placeStones(width);
    const { height: designHeight } = this.task.designSize;
    const top = (height - designHeight) / 2 / BUTTONS_SCALE + BUTTONS_LOWERED_BY;
    for (const [i, { group }] of this.buttons.entries()) {
      const [x, y] = BUTTONS[i];
      group.setPosition(x * width, y * designHeight + top);
    }
    this.placeMark();
  }

  /** Without options it goes on with those of the last trial. */
  startTrial(options = this.options): void {
    const { trial } = this.task;
    trial.removeAll();
    this.options = options;
    this.okko.setAlpha(0);
    this.takesInput = false;
    this.buttonGroup.setVisible(false);
    this.setPieces();

    this.background.backgroundPosition = 'top';
    trial.after(SCROLL_MS, () =>
      trial.tween(this.totemGroup, { alpha: 1 }, APPEAR_MS, { onEnd: () => this.showTotem() }),
    );
  }

  /** Points rise or sink where the answer was. */
  showGain(points: number): void {
    showPoints(this.task, points, this.okko.x, this.okko.y);
  }

  private get background(): CSSStyleDeclaration {
    return this.task.getHTMLContainer()!.parentElement!.style;
  }

  private set takesInput(isOn: boolean) {
    for (const { group } of this.buttons) group.input!.enabled = isOn;
  }

  private setPieces(): void {
    const { target, answers, spacing } = (this.round = newRound(this.options));
    this.pieces.forEach((piece, i) => piece.setTexture(target[i]));
    this.spacing = spacing;
    this.placeStones(this.task.game!.world.width);
    this.buttons.forEach((button, i) => button.show(answers[i]));
  }

  /** Where the page is too narrow for their distance, the outer ones stand at its edges. */
  private placeStones(pageWidth: number): void {
    const { width } = this.stones[0].getBounds();
    const spacing = Math.min(this.spacing, (pageWidth - width) / 2 - MARGIN);
    this.stones.forEach((stone, i) => stone.setX((i - 1) * spacing));
  }

  private showTotem(): void {
    const { trial } = this.task;
    this.emit('factory:start');
    trial.after(this.options.showTime, () =>
      trial.tween(this.totemGroup, { alpha: 0 }, LEAVE_MS, { onEnd: () => this.showButtons() }),
    );
  }

  private showButtons(): void {
    const { trial } = this.task;
    this.background.backgroundPosition = '50% 97%';
    this.buttonGroup.setVisible(true).setAlpha(0);
    trial.tween(this.buttonGroup, { alpha: 1 }, APPEAR_MS, {
      delay: SCROLL_MS,
      onEnd: () => {
        this.takesInput = true;
        this.emit('factory:show_buttons');
      },
    });
  }

  private onButtonPressed(button: AnswerButton): void {
    const { task, okko } = this;
    const isRight = button.answer === this.round.target;
    this.takesInput = false;
    if (task.isTutorial()) {
      this.emit('factory:button', { ok: isRight });
    } else {
      (isRight ? task.soundCorrect : task.soundFail).play();
      this.emit(GAME_EVENTS, { key: isRight ? 'success' : 'failure' });
      this.pointOutTarget();
    }
    if (isRight) button.wave(task.trial);
    this.pressed = button;
    this.placeMark();
    showMark(task.trial, okko, isRight);
    task.trial.tween(okko, { alpha: 1 }, MARK_IN_MS);
    task.trial.tween(okko, { alpha: 0 }, LEAVE_MS, {
      delay: MARK_IN_MS + MARK_MS,
      onEnd: () => this.dispatchOKKO(isRight ? 'ok' : 'ko'),
    });
  }

  private placeMark(): void {
    const { x, y } = this.pressed.group;
    this.okko.setPosition(BUTTONS_SCALE * x, BUTTONS_SCALE * y);
  }

  /** Only the right answer stays bright. */
  private pointOutTarget(): void {
    for (const { answer, group } of this.buttons) {
      if (answer === this.round.target) continue;
      this.task.trial.tween(group, { alpha: DIMMED }, MARK_IN_MS);
    }
  }

  private dispatchOKKO(name: 'ok' | 'ko'): void {
    if (this.task.isTutorial()) {
      // The player finds it in the end.
      this.takesInput = name === 'ko';
      this.emit(`tutorial:${name}`);
    } else {
      // This may begin the next trial, or end the task.
      this.emit(`trial:${name}`);
    }
  }
}

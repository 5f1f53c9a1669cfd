/*
 * Shows the current target as a picture with a number badge, next to the countdown and a help
 * button. After a pass, update counts the removed items and refreshes the badge. Once a target is
 * complete, the old picture shrinks and a delayed call to setTarget lets the next one grow, or the
 * countdown stops if none is left. Taps for help go out as a factory event that carries the
 * target.
 */
import { back } from '#task-framework/core/easings';
import type { Timed } from '#task-framework/core/engine-clock';
import { getText } from '#task-framework/core/texts';
import type { Factory } from './board';
import type { GridItem } from './items';
import { ITEM_TYPES } from './items';
import { ALL_ITEMS, FRAME_SIZE, getItemKey, textureOf } from './looks';
import { Countdown } from './countdown';
import { PraiseText } from './praise-text';
import type { Target } from './targets';

/**
 * Hiding takes 500 + 300 = 800 ms, which has to stay below HIDE_MS, or the picture would change
 * while it can still be seen. The new one then waits 500 ms and grows for 300, so it stands in
 * full 2000 ms after the change began.
 */
const SHRINK_MS = 300;
const GROW_MS = 300;
const DELAY_MS = 500;
/** From one target to the next. */
const HIDE_MS = 1200;
const TARGET_SCALE = 0.8;
/** On a phone the number and the help can otherwise not be read, nor hit. */
const PHONE_SCALE = 1.5;
const BADGE_YELLOW = 0xffb611;

/** What the player has to remove, and the time for it. */
export class Panel {
  readonly countdown: Countdown;
  readonly targetItem: Phaser.GameObjects.Image;
  private readonly multiplier: Phaser.GameObjects.Container;
  private readonly multiplierText: Phaser.GameObjects.Text;
  private readonly helpButton: Phaser.GameObjects.Container;
  private readonly sublevelText: PraiseText;
  private nextTarget?: Timed;

  /**
   * The factory is assigned before the body runs, so addText and scale can already be used in
   * here.
   */
  constructor(private readonly factory: Factory) {
    const { task, panelSprite } = factory;
    const { scene } = task;
    const { x, y, width: w, height: h } = panelSprite;

    const label = getText(task.languageBundle, 'TEXT_TARGET').toLocaleUpperCase();
    const title = this.addText(48, label).setPosition(x + w / 2, y + 0.815 * h);

    // Images are placed by their middle, so half the size of the picture is added to its left and
    // upper edge.
    const half = (0.57 * w) / 2;
    this.targetItem = scene.add.image(x + 0.225 * w + half, y + 0.395 * h + half, '').setAlpha(0);
    this.targetItem.setInteractive({ cursor: 'pointer' });
    this.targetItem.on('pointerdown', () => {
      // Only the picture heeds the block; askForHelp has no such check of its own.
      if (!factory.isBlocked) this.askForHelp();
    });

    this.helpButton = scene.add
      .container(x + 0.3 * w - 30, y + 0.44 * h - 30, [
        scene.add.circle(0, 0, 30, 0x003536),
        this.addText(45, '?').setY(3),
      ])
      .setSize(60, 60)
      .setAlpha(0)
      .setInteractive({ cursor: 'pointer' });
    this.helpButton.on('pointerdown', () => this.askForHelp());

    this.multiplierText = this.addText(40, '').setPosition(2, 3);
    this.multiplier = scene.add
      .container(x + 0.78 * w, y + 0.395 * h, [
        scene.add.circle(0, 0, 40, BADGE_YELLOW),
        this.multiplierText,
      ])
      .setAlpha(0);

    // When the countdown calls back, the game is reported as completed without success.
    this.countdown = new Countdown(task, x + w / 2 + 10, y + h / 4, () =>
      factory.emit('factory:completed', { isCorrect: false }),
    );
    this.sublevelText = new PraiseText(task, x + w / 2, y + 0.4 * h, 35 * this.scale);
    factory.panelGroup.add([
      title,
      this.targetItem,
      this.helpButton,
      this.multiplier,
      this.countdown.clock,
      this.sublevelText.text,
    ]);
  }

  setData(seconds: number): void {
    this.countdown.initialDuration = 1000 * seconds;
  }

  /** The next sublevel begins, with the targets that the list has now. */
  change(): void {
    this.countdown.reset();
    // The target is read when the hiding is over, not now, so a list that changes in between is
    // shown as it then stands.
    this.hideTarget(() => this.setTarget(this.factory.target.currentTarget));
  }

  /**
   * Without a target nothing grows back, and the panel stays hidden.
   */
  setTarget(target?: Target): void {
    if (!target) return;
    const { type, color, remaining } = target;
    const size = { width: FRAME_SIZE, height: FRAME_SIZE };
    // An empty colour means that any colour counts, so a picture for all of them is taken.
    const item = color ? getItemKey(color, false) : ALL_ITEMS;
    const look = { type, item: type === ITEM_TYPES.DIAMOND ? undefined : item };
    this.targetItem.setTexture(textureOf(this.factory.task.scene, look, size));
    this.setMultiplierQty(remaining);
    for (const [thing, scale] of this.things) {
      // Scale 0 comes before the alpha, as the things would otherwise stand in full size during
      // the delay.
      thing.setScale(0).setAlpha(1);
      this.clock.tween(thing, { scaleX: scale, scaleY: scale }, GROW_MS, {
        delay: DELAY_MS,
        ease: back.out,
      });
    }
  }

  /** Counts what has gone, and shows what comes next. */
  update(items: readonly GridItem[]): void {
    const { target } = this.factory;
    // Has to come before getNext, which replaces the current target. The badge thus still shows X0
    // for the completed one while it shrinks.
    const isCompleted = target.update(items);
    this.setMultiplierQty(target.currentTarget?.remaining ?? 0);
    if (!isCompleted) return;
    const next = target.getNext();
    if (next) this.hideTarget(() => this.setTarget(next));
    else this.countdown.stop();
  }

  showSublevelText(text: string): void {
    this.sublevelText.show(text);
  }

  private get clock() {
    return this.factory.bed.clock;
  }

  private get things(): [Phaser.GameObjects.Image | Phaser.GameObjects.Container, number][] {
    return [
      [this.targetItem, TARGET_SCALE],
      [this.multiplier, this.scale],
      [this.helpButton, this.scale],
    ];
  }

  private get scale(): number {
    return this.factory.task.game!.useDesktopRules ? 1 : PHONE_SCALE;
  }

  private hideTarget(onHidden: () => void): void {
    for (const [thing] of this.things) {
      this.clock.tween(thing, { scaleX: 0, scaleY: 0 }, SHRINK_MS, {
        delay: DELAY_MS,
        ease: back.in,
      });
    }
    // One target can follow the other so quickly that it never shows.
    this.clock.remove(this.nextTarget);
    // The earlier call was removed above, or it would bring back a target that is already done.
    this.nextTarget = this.clock.after(HIDE_MS, onHidden);
  }

  private setMultiplierQty(qty: number): void {
    const sizes = [45, 35, 30];
    const digits = String(qty).length;
    // The more digits, the smaller the type: 7 gets 45, 12 gets 35, and from 100 on it stays at
    // 30.
    this.multiplierText.setFontSize(sizes[Math.min(digits, sizes.length) - 1]).setText(`X${qty}`);
  }

  private askForHelp(): void {
    const { currentTarget: target } = this.factory.target;
    if (target) this.factory.emit('factory:click', { target });
  }

  private addText(fontSize: number, text: string): Phaser.GameObjects.Text {
    return this.factory.task.scene.add
      .text(0, 0, text, { fontFamily: 'Lato', fontStyle: 'bold', fontSize, color: '#ffffff' })
      .setOrigin(0.5);
  }
}

import { randomFraction } from '#task-framework/core/random';
import { DisplayPart } from './display-part';
import type { Game } from './game';
import { Slider } from './slider';

/** Degrees to each side of upright. */
const SPEEDOMETER_ARROW_ANGLE = 117;
/** Percent of the vehicle's top speed. */
const SPEEDOMETER_START_ARROW_MOVE_PERCENTAGE = 70;
/** The end of the scale, somewhat below the fastest vehicle. */
const FULL_SCALE = 29.25;

/** Of the slider, from the middle of the dial. */
const SLIDER_PLACE = { x: 10, y: 105 };

/** The slider below the dial. Its colour tells how well the player follows the ball. */
class TargetSlider extends Slider {
  private readonly fader: Phaser.GameObjects.Image;

  constructor(task: Game) {
    super(task, {
      bar: 'speedometer_slider_bar_green',
      ball: 'speedometer_slider_ball',
      pointer: 'speedometer_arrow_2',
    });
    this.group.copyPosition(SLIDER_PLACE);
    this.fader = this.add('speedometer_slider_bar_yellow').setScale(0.8);
    this.group.moveAbove(this.ball, this.fader);
  }

  /** From green at 100 over yellow to red at 0. */
  showColour(value: number): void {
    const isLow = value < 50;
    this.bar.setFrame(`speedometer_slider_bar_${isLow ? 'yellow' : 'green'}`);
    this.fader.setFrame(`speedometer_slider_bar_${isLow ? 'red' : 'yellow'}`);
    this.fader.setAlpha(1 - (isLow ? value : value - 50) / 50);
  }
}

/** The player's speed. */
export class DragsterSpeedometer extends DisplayPart {
  readonly slider: TargetSlider;
  readonly dial: Phaser.GameObjects.Image;
  private readonly arrow: Phaser.GameObjects.Image;

  constructor(task: Game) {
    super(task, 'dial');
    this.dial = this.add('speedometer_background');
    this.arrow = this.add('speedometer_arrow').setOrigin(0.5, 1);
    this.add('speedometer_circle');
    this.slider = new TargetSlider(task);
    this.group.add(this.slider.group);
    this.setSpeed(0, 1);
  }

  /** Near its top speed a vehicle makes the needle tremble. */
  setSpeed(velocity: number, topSpeed: number): void {
    const strain = (100 * velocity) / topSpeed - SPEEDOMETER_START_ARROW_MOVE_PERCENTAGE;
    const tremble = strain > 0 ? (randomFraction() * 2 - 1) * (strain / 50) : 0;
    const share = Math.min((100 * velocity) / FULL_SCALE, 100) + tremble;
    this.arrow.setAngle((share / 50 - 1) * SPEEDOMETER_ARROW_ANGLE);
  }
}

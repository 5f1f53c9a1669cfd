import { getText } from '#task-framework/core/texts';
import { AssetNames } from './asset-names';
import type { Game } from './game';
import { type Traffic, timeLeft } from './rules';

const NUMBER_SIZE = 35;
/** Capitals stand below the middle of their line. */
const TEXT_Y = -2;
/** Times their size, texts still fit on the plate. */
const TALLEST = 1.45;
/** Above it the limit of crashes isn't shown. */
const LARGEST_LIMIT = 100;

/** The plate with the counters at the lower edge. */
export class Hud {
  readonly panel: Phaser.GameObjects.Container;
  private readonly plate: Phaser.GameObjects.Image;
  private readonly counters: Phaser.GameObjects.Container[] = [];
  private readonly crashLeftNumber: Phaser.GameObjects.Text;
  private readonly timeLeftNumber: Phaser.GameObjects.Text;
  private readonly carsLeftNumber: Phaser.GameObjects.Text;

  constructor(private readonly task: Game) {
    const { scene, languageBundle } = task;
    const textOf = (key: string) => getText(languageBundle, key);
    this.plate = scene.add.image(0, 0, 'atlas', AssetNames.getHudName());
    this.panel = scene.add.container(0, 0, this.plate);

    const carsKey = task.isTeaserMode ? 'TEXT_CARS_LEFT_TEASER' : 'TEXT_CARS_LEFT';
    const cars = `${textOf(carsKey)}: `.replace('::', ':');
    this.crashLeftNumber = this.addCounter(`${textOf('TEXT_CRASH_LEFT')} `);
    this.timeLeftNumber = this.addCounter(`${textOf('TEXT_TIME_LEFT')} `);
    this.carsLeftNumber = this.addCounter(cars);
  }

  /**
   * The plate is no wider than the canvas. `ratio` gives the texts their own shape back where the page stretches the
   * canvas: as wide as before, they grow in height.
   */
  layOut(ratio: number): void {
    const { panel, plate, task } = this;
    const { world } = task.game!;
    const shownHeight = task.getHTMLContainer()!.clientHeight * task.view!.pixels.y;
    const bottom = Math.min(world.height, shownHeight);
    const scale = Math.min(1, world.width / plate.width);
    plate.setScale(scale, 1);
    panel.setPosition(world.width / 2, bottom - plate.height / 2);
    const places = [-plate.width / 2.95, -28, plate.width / 3.2];
    const textScale = Math.min(1 / ratio, TALLEST);
    this.counters.forEach((counter, i) =>
      counter.setX(scale * places[i]).setScale(ratio * textScale, textScale),
    );
  }

  update(traffic: Traffic): void {
    const { trial, totalCollisions, vehiclesReached } = traffic;
    const limit = trial.crashPermitted > LARGEST_LIMIT ? '' : `/${trial.crashPermitted}`;
    this.crashLeftNumber.setText(`${totalCollisions}${limit}`);
    const seconds = timeLeft(traffic);
    const rest = String(seconds % 60).padStart(2, '0');
    this.timeLeftNumber.setText(`${Math.floor(seconds / 60)}:${rest}`);
    const cars = this.task.isTeaserMode
      ? vehiclesReached
      : Math.max(0, trial.cars - vehiclesReached);
    this.carsLeftNumber.setText(String(cars));
  }

  /** Answers the text of the number. */
  private addCounter(label: string): Phaser.GameObjects.Text {
    const { scene } = this.task;
    const style = { fontFamily: 'Lato', fontStyle: '700' };
    const labelText = scene.add
      .text(0, TEXT_Y, label, { ...style, fontSize: this.labelSize, color: '#000' })
      .setOrigin(0.5);
    const number = scene.add
      .text(labelText.width / 2, TEXT_Y, '', { ...style, fontSize: NUMBER_SIZE, color: '#E2591B' })
      .setOrigin(0, 0.5);
    const counter = scene.add.container(0, 0, [labelText, number]);
    this.counters.push(counter);
    this.panel.add(counter);
    return number;
  }

  /** One for all labels, by the longest of them. */
  private get labelSize(): number {
    const keys = ['TEXT_CRASH_LEFT', 'TEXT_TIME_LEFT', 'TEXT_CARS_LEFT'];
    const longest = Math.max(...keys.map((key) => getText(this.task.languageBundle, key).length));
    return longest > 20 ? 20 : longest > 13 ? 25 : 35;
  }
}

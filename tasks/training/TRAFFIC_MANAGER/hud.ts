import { getText } from '#task-framework/core/texts';
import { AssetNames } from './asset-names';
import type { Game } from './game';
import { type Traffic, timeLeft } from './rules';
import { DESIGN } from './town';

const NUMBER_SIZE = 35;
/** Above it the limit of crashes isn't shown. */
const LARGEST_LIMIT = 100;

/** The plate with the counters at the lower edge. */
export class Hud {
  readonly panel: Phaser.GameObjects.Container;
  private readonly crashLeftNumber: Phaser.GameObjects.Text;
  private readonly timeLeftNumber: Phaser.GameObjects.Text;
  private readonly carsLeftNumber: Phaser.GameObjects.Text;

  constructor(private readonly task: Game) {
    const { scene, languageBundle } = task;
    const textOf = (key: string) => getText(languageBundle, key);
    const plate = scene.add.image(0, 0, 'atlas', AssetNames.getHudName());
    const { width, height } = plate;
    this.panel = scene.add.container(DESIGN.width / 2, DESIGN.height - height / 2, plate);

    const carsKey = task.isTeaserMode ? 'TEXT_CARS_LEFT_TEASER' : 'TEXT_CARS_LEFT';
    const cars = `${textOf(carsKey)}: `.replace('::', ':');
    this.crashLeftNumber = this.addCounter(`${textOf('TEXT_CRASH_LEFT')} `, -width / 2.95);
    this.timeLeftNumber = this.addCounter(`${textOf('TEXT_TIME_LEFT')} `, -28);
    this.carsLeftNumber = this.addCounter(cars, width / 3.2);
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
  private addCounter(label: string, x: number): Phaser.GameObjects.Text {
    const { scene } = this.task;
    const style = { fontFamily: 'Lato', fontStyle: '700' };
    const labelText = scene.add
      .text(x, 3, label, { ...style, fontSize: this.labelSize, color: '#000' })
      .setOrigin(0.5);
    const number = scene.add
      .text(x + labelText.width / 2, 3, '', { ...style, fontSize: NUMBER_SIZE, color: '#E2591B' })
      .setOrigin(0, 0.5);
    this.panel.add([labelText, number]);
    return number;
  }

  /** One for all labels, by the longest of them. */
  private get labelSize(): number {
    const keys = ['TEXT_CRASH_LEFT', 'TEXT_TIME_LEFT', 'TEXT_CARS_LEFT'];
    const longest = Math.max(...keys.map((key) => getText(this.task.languageBundle, key).length));
    return longest > 20 ? 20 : longest > 13 ? 25 : 35;
  }
}

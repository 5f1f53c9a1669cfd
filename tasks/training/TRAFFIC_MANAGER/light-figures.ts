import { quad } from '#task-framework/core/easings';
import { AssetNames } from './asset-names';
import { STEPS_PER_S } from './driving';
import type { Game } from './game';
import { HOUSINGS, type TrafficLight, isControlled, toggleLight } from './lights';
import type { Traffic } from './rules';
import type { Town } from './town';
import type { TownView } from './town-view';

const SCALE = 0.8;
/** Of the lamps, from the middle of their housing. */
const LAMPS = {
  vertical: { red: [3, -45], green: [3, 43] },
  horizontal: { red: [-40, 0], green: [47, 0] },
} as const;
const RED = 0xff0000;
const GREEN = 0x32cd32;
const RING = { radius: 30, width: 8 };
const WEAK = 0.5;

/** A light as it is seen and tapped. Its housing is part of the town's picture. */
interface Figure {
  light: TrafficLight;
  /** As large as the housing, also where a wide screen makes that smaller. */
  target: Phaser.GameObjects.Zone;
  /** Over the stop zones, which take taps, too. */
  squares: Phaser.GameObjects.Zone[];
  lamp: Phaser.GameObjects.Image;
  /** Of a light that the player can't switch. */
  hands?: Record<'red' | 'green', Phaser.GameObjects.Image>;
}

/** The lamps of a town, the squares at which vehicles wait, and the rings that show how long. */
export class LightFigures {
  /** From back to front. */
  readonly parts: readonly Phaser.GameObjects.GameObject[];
  private readonly group: Phaser.GameObjects.Container;
  private readonly zones: Phaser.GameObjects.Graphics;
  private readonly rings: Phaser.GameObjects.Graphics;
  private figures: Figure[] = [];
  private scale = SCALE;
  /** Keeps lamps upright in the page. */
  private angle = 0;
  /** Which lights are red, as shown. */
  private shown = '';

  constructor(private readonly task: Game) {
    const { add } = task.scene;
    this.zones = add.graphics();
    this.group = add.container();
    this.rings = add.graphics();
    this.parts = [this.zones, this.group, this.rings];
  }

  /** What tooltips point at. */
  targetOf(light: TrafficLight): Phaser.GameObjects.Zone {
    return this.figures.find((figure) => figure.light === light)!.target;
  }

  build({ trafficLights }: Town): void {
    this.group.removeAll(true);
    this.figures = trafficLights.map((light) => this.addFigure(light));
  }

  /** Moves all to where the lights are now. */
  place({ ratio, angle }: TownView): void {
    this.scale = SCALE * ratio;
    this.angle = angle;
    this.shown = '';
    for (const { light, target, squares } of this.figures) {
      target.setPosition(light.x, light.y);
      squares.forEach((square, i) => square.copyPosition(light.stopZones[i]));
    }
  }

  update({ town, trial }: Traffic): void {
    const state = town.trafficLights.map(({ isRed }) => (isRed ? 'r' : 'g')).join('');
    if (state !== this.shown) {
      this.shown = state;
      this.figures.forEach((figure) => this.showLamps(figure));
      this.drawZones();
    }
    this.drawRings(trial.secondsToOpentrafficLight * STEPS_PER_S);
  }

  private addFigure(light: TrafficLight): Figure {
    const { add } = this.task.scene;
    const { width, height } = HOUSINGS[light.config.orientation];
    const target = add.zone(0, 0, SCALE * width, SCALE * height);
    const squares = light.stopZones.map((zone) => add.zone(0, 0, zone.width, zone.height));
    const image = (name: string) => add.image(0, 0, 'atlas', name);
    const lamp = image(AssetNames.getTrafficLightRedName());
    this.group.add([target, ...squares, lamp]);
    if (!isControlled(light)) {
      const hands = {
        red: image(AssetNames.getHandStopName()),
        green: image(AssetNames.getHandGoName()),
      };
      this.group.add([hands.red, hands.green]);
      return { light, target, squares, lamp, hands };
    }

    target.setInteractive({ useHandCursor: true }).on('pointerdown', () => this.onTap(light));
    for (const square of squares) {
      square.setInteractive({ useHandCursor: true }).on('pointerdown', () => toggleLight(light));
    }
    return { light, target, squares, lamp };
  }

  private onTap(light: TrafficLight): void {
    if (light.isRed) this.task.soundSwitchOn.play();
    else this.task.soundSwitchOff.play();
    toggleLight(light);
  }

  private showLamps({ light, lamp, hands }: Figure): void {
    const { scale, angle } = this;
    const lit = light.isRed ? 'red' : 'green';
    const put = (image: Phaser.GameObjects.Image, colour: 'red' | 'green', size = 1) => {
      const [x, y] = LAMPS[light.config.orientation][colour];
      image.setPosition(light.x + x * scale, light.y + y * scale);
      image.setScale(scale * size).setAngle(angle);
    };
    lamp.setFrame(
      light.isRed ? AssetNames.getTrafficLightRedName() : AssetNames.getTrafficLightGreenName(),
    );
    put(lamp, lit);
    if (!hands) return;
    for (const colour of ['red', 'green'] as const) {
      put(hands[colour], colour, SCALE);
      hands[colour].setAlpha(colour === lit ? 1 : WEAK);
    }
  }

  private drawZones(): void {
    this.zones.clear();
    for (const { light } of this.figures) {
      this.zones.fillStyle(light.isRed ? RED : GREEN, 0.7);
      for (const { x, y, width, height } of light.stopZones) {
        this.zones.fillRect(x - width / 2, y - height / 2, width, height);
      }
    }
  }

  private drawRings(steps: number): void {
    this.rings.clear();
    for (const { light } of this.figures) {
      const { countdown, config, isRed } = light;
      if (countdown === undefined) continue;
      const { width, height } = HOUSINGS[config.orientation];
      const { timer } = config;
      const x = light.x + (timer === 'left' ? -width / 2 : timer === 'right' ? width / 2 : 0);
      const y = light.y + (timer === 'top' ? -height / 2 : timer === 'bottom' ? height / 2 : 0);
      this.rings.lineStyle(RING.width, 0x000000).strokeCircle(x, y, RING.radius);
      const end = 2 * Math.PI * quad.inOut(countdown / steps);
      this.rings.lineStyle(RING.width, isRed ? RED : GREEN);
      this.rings.beginPath().arc(x, y, RING.radius, 0, end).strokePath();
    }
  }
}

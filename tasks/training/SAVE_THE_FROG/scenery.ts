import { randomFraction } from '#task-framework/core/random';
import { dropOtherPictures } from '#task-framework/game/pictures';
import type { Trial } from './climb';
import { BASE_Y, HEIGHT, MIDDLE, WIDTH } from './constants';
import type { Game } from './game';
import { CLOUDS, GROUND_BELOW, PICTURES_FOLDER, backdropOf, cloudOf, startStoneOf } from './worlds';

const START_STONE = { y: HEIGHT / 2 + 20, scale: 0.4 };
const CLOUD_SCALE = 0.8;
/** They overlap. */
const CLOUD_STEP = 512 * CLOUD_SCALE * 0.78;
const CLOUD_OFFSET = 20;
/** Far off, so it passes more slowly than the tower. */
const SKY_SCROLL = 0.7;
const SKY_STEP = 160;
/** Pixels from its lower end for clouds, and then for birds between them. Above are stars. */
const SKY_BANDS = [300, 700];
/** High pages show so much above the flies. */
const SKY_ABOVE = 700;
const FADE_MS = 150;

const worldOf = ({ levelId }: Trial) => Number(levelId);

const picturesOf = (trial: Trial) => {
  const world = worldOf(trial);
  const clouds = trial.cloudsOffset > 0 ? CLOUDS : 0;
  return [
    backdropOf(world),
    startStoneOf(world),
    ...Array.from({ length: clouds }, (_, i) => cloudOf(world, i + 1)),
  ];
};

/** The world around the tower: its backdrop, the start stone, and clouds that hide the sides. */
export class BackgroundManager {
  private images: Phaser.GameObjects.Image[] = [];
  private turn = 0;

  constructor(private readonly task: Game) {}

  /** Never fails: the climb goes on without a picture that doesn't arrive. */
  async load(trial: Trial): Promise<void> {
    const { task } = this;
    await Promise.all(
      picturesOf(trial).map((path) =>
        task.loadPicture(path).catch((error: Error) => task.log(error.message, 'warn')),
      ),
    );
  }

  /** Of several calls the newest wins. */
  async show(trial: Trial): Promise<void> {
    const { task } = this;
    const turn = ++this.turn;
    const world = worldOf(trial);
    // Its upper edge has the one colour that goes on above the backdrop.
    task.setBackground(backdropOf(world), {
      backgroundSize: '100% 1500%',
      backgroundPosition: 'top',
    });
    const isNew = picturesOf(trial).some((path) => !task.scene.textures.exists(path));
    if (isNew) await this.load(trial);
    if (turn !== this.turn || task.destroyed) return;

    this.clear();
    const backdrop = this.add(MIDDLE, HEIGHT + GROUND_BELOW, backdropOf(world), -2)?.setOrigin(
      0.5,
      1,
    );
    backdrop?.setScale(WIDTH / backdrop.width);
    this.add(MIDDLE, START_STONE.y, startStoneOf(world), -1)?.setScale(START_STONE.scale);
    this.createSky(trial);
    if (trial.cloudsOffset > 0) this.createClouds(trial);
    if (isNew) this.fadeIn();
    dropOtherPictures(task.scene, PICTURES_FOLDER, picturesOf(trial));
  }

  clear(): void {
    for (const image of this.images) image.destroy();
    this.images = [];
  }

  /** On both sides of the tower by turns: without it nobody would see how high the frog is. */
  private createSky({ targetHeight }: Trial): void {
    const [clouds, birds] = SKY_BANDS;
    for (let i = 0; i * SKY_STEP < targetHeight + SKY_ABOVE; i++) {
      const height = i * SKY_STEP;
      const isCloud = height < clouds || (height < birds && i % 2 === 1);
      const frame = isCloud ? 'cloud' : height < birds ? 'gulls' : 'stars';
      // Golden steps never look like a pattern.
      const x = 60 + 260 * ((i * 0.618) % 1);
      this.add(i % 2 ? x : WIDTH - x, -height, 'sky', -1, frame)?.setScrollFactor(1, SKY_SCROLL);
    }
  }

  private createClouds(trial: Trial): void {
    const count = Math.floor((trial.targetHeight + BASE_Y) / CLOUD_STEP);
    for (const x of [WIDTH + CLOUD_OFFSET, -CLOUD_OFFSET]) {
      for (let i = 0; i < count; i++) {
        const picture = cloudOf(worldOf(trial), (i % CLOUDS) + 1);
        const depth = randomFraction() < 0.5 ? 98 : 99;
        this.add(x, -CLOUD_STEP * i, picture, depth)
          ?.setScale(CLOUD_SCALE)
          .setAngle(90);
      }
    }
  }

  private fadeIn(): void {
    for (const image of this.images) {
      this.task.engineClock.tween(image.setAlpha(0), { alpha: 1 }, FADE_MS);
    }
  }

  private add(x: number, y: number, picture: string, depth: number, frame?: string) {
    const { scene } = this.task;
    if (!scene.textures.exists(picture)) return undefined;
    const image = scene.add.image(x, y, picture, frame).setDepth(depth);
    this.images.push(image);
    return image;
  }
}

import { GAME_EVENTS } from '#task-framework/core/constants';
import type { Point } from '#task-framework/core/screen-points';
import { fadeOut } from '#task-framework/game/marks';
import type { Joint } from '#task-framework/game/physics/joint';
import { FIGHT_FRAMES } from './assets';
import { addCreature } from './creature';
import { addRack, addWood } from './faces';
import type { Game } from './game';
import { type Happening, type Kind, Puzzle, type Thing } from './puzzle';

/** From back to front. */
const LAYERS = ['okkos', 'ropes', 'bird', 'cat', 'rack', 'wood', 'hinge'] as const;

const HINGE_SCALE = 0.8;
const ROPE_WIDTH = 8;
const MARK_GAP = 40;
const FIGHT_SCALE = 0.75;
const FIGHT_FRAME_MS = 3000 / 35;
const [START, ...ROUND] = FIGHT_FRAMES;
const FIGHT = [START, ...ROUND, ...ROUND, ...ROUND, ...ROUND];

const SHOW = { delay: 600, ms: 300 };
const HIDE = { delay: 300, ms: 250 };

/** Shows a puzzle, from its fade-in to its fade-out. What happens in it is told to the factory. */
export class Scenario {
  /** While it fades in all stands still. */
  showing = true;
  /** It fades out: the attempt is over. */
  destroying = false;
  /** Between which its things stand at first. */
  readonly sides: { left: number; right: number };
  private fighting = false;
  private readonly group: Phaser.GameObjects.Container;
  private readonly layers: Record<(typeof LAYERS)[number], Phaser.GameObjects.Container>;
  private readonly pictures = new Map<
    Thing,
    Phaser.GameObjects.Image | Phaser.GameObjects.Container
  >();
  private readonly ropes = new Map<Joint, Phaser.GameObjects.TileSprite>();

  constructor(
    private readonly task: Game,
    readonly number: number,
    readonly puzzle: Puzzle,
  ) {
    const { scene, trial } = task;
    const layers = LAYERS.map((name) => [name, scene.add.container()] as const);
    this.layers = Object.fromEntries(layers) as typeof this.layers;
    this.group = scene.add.container(0, 0, Object.values(this.layers)).setAlpha(0);
    task.factory!.table.add(this.group);
    const boxes = [...puzzle.things].map(({ body }) => body.bounds());
    this.sides = {
      left: Math.min(...boxes.map(({ left }) => left)),
      right: Math.max(...boxes.map(({ right }) => right)),
    };
    this.follow();
    trial.tween(this.group, { alpha: 1 }, SHOW.ms, {
      delay: SHOW.delay,
      onEnd: () => (this.showing = false),
    });
  }

  /** One step of play. */
  onUpdate(): void {
    if (this.showing) return;
    const happenings = this.puzzle.step();
    this.follow();
    for (const happening of happenings) {
      // The last chicken of all may have ended the game.
      if (!this.task.destroyed) this.tell(happening);
    }
  }

  /** Fades out. */
  destroy(onEnd: () => void): void {
    this.destroying = true;
    this.task.trial.tween(this.group, { alpha: 0 }, HIDE.ms, {
      delay: HIDE.delay,
      onEnd: () => {
        this.remove();
        onEnd();
      },
    });
  }

  remove(): void {
    this.group.destroy();
  }

  private tell(happening: Happening): void {
    const { factory, catHit, chickenHit, woodHit } = this.task;
    switch (happening.type) {
      case 'hit':
        if (happening.kind === 'bird') chickenHit.play();
        if (happening.kind === 'cat') catHit.play({ volume: 0.2 });
        if (happening.kind === 'wood') woodHit.play({ volume: 0.2 });
        break;
      case 'dropped':
        factory!.emit('scenario:birdDropped', { x: this.showOk(happening.x) });
        factory!.emit(GAME_EVENTS, { key: 'birdDropped' });
        break;
      case 'fight':
        this.birdCatFight(happening.cat, happening.bird);
        factory!.emit(GAME_EVENTS, { key: 'birdHitCat' });
    }
  }

  /** At the lower edge, where a chicken has left. Answers where that is. */
  private showOk(x: number): number {
    const { task } = this;
    const { left, right, bottom } = task.factory!.shown;
    const mark = this.addMark('ok');
    const edge = mark.width / 2;
    const isOutside = x < left || x > right;
    mark.x = isOutside ? Math.min(Math.max(x, left + edge), right - edge) : x;
    mark.y = bottom - MARK_GAP - mark.height / 2;
    task.correct.play();
    fadeOut(task.trial, mark, 300, 600);
    return mark.x;
  }

  private birdCatFight(cat: Point, bird: Point): void {
    const { task } = this;
    task.catFight.play({ volume: 0.1 });
    task.chickenFight.play({ volume: 0.3 });
    task.incorrect.play();
    const mark = this.addMark('error').setPosition(bird.x, bird.y).setScale(0.8);
    fadeOut(task.trial, mark, 300);
    // Two fights at once fail the attempt once.
    task.trial.after(0, () => this.playFightAnimation(cat));
  }

  private playFightAnimation({ x, y }: Point): void {
    const { task } = this;
    const isFirst = !this.fighting;
    this.fighting = true;
    // This takes back all that waits in the trial, so the cloud comes after it.
    if (isFirst) task.factory!.emit('factory:completed', { isCorrect: false });
    if (task.destroyed) return;

    const cloud = task.scene.add.image(x, y, 'atlas_items', FIGHT[0]).setScale(FIGHT_SCALE);
    task.factory!.table.add(cloud);
    this.group.once('destroy', () => cloud.destroy());
    let frame = 0;
    const playing = task.trial.every(FIGHT_FRAME_MS, () => {
      frame++;
      if (frame < FIGHT.length) return void cloud.setFrame(FIGHT[frame]);
      task.trial.remove(playing);
      cloud.destroy();
    });
  }

  private addMark(frame: string): Phaser.GameObjects.Image {
    const mark = this.task.scene.add.image(0, 0, 'atlas_items', frame);
    this.layers.okkos.add(mark);
    return mark;
  }

  /** Brings the pictures to where the things are, makes those of new things and takes the others away. */
  private follow(): void {
    const { puzzle, pictures, ropes } = this;
    for (const thing of puzzle.things) {
      const { x, y, angle } = thing.body;
      if (!pictures.has(thing)) pictures.set(thing, this.add(thing));
      pictures.get(thing)!.setPosition(x, y).setAngle(angle);
    }
    removeOthers(pictures, puzzle.things);

    const tied = new Set(puzzle.ropes);
    for (const rope of tied) {
      const [end, hinge] = rope.ends;
      if (!ropes.has(rope)) ropes.set(rope, this.addRope(end, hinge));
      ropes.get(rope)!.setRotation(Math.atan2(hinge.x - end.x, end.y - hinge.y));
    }
    removeOthers(ropes, tied);
  }

  private add({ kind, corners }: Thing) {
    const picture = this.draw(kind, corners);
    this.layers[kind].add(picture);
    return picture;
  }

  private draw(kind: Kind, corners: Thing['corners']) {
    const { scene } = this.task;
    switch (kind) {
      case 'bird':
      case 'cat':
        return addCreature(this.task, kind);
      case 'rack':
        return addRack(scene, corners);
      case 'wood':
        return addWood(scene, corners);
      case 'hinge':
        return scene.add.image(0, 0, 'atlas_items', 'screw').setScale(HINGE_SCALE);
    }
  }

  /** It hangs from its hinge and only turns. */
  private addRope(end: Point, { x, y }: Point): Phaser.GameObjects.TileSprite {
    const length = Math.hypot(end.x - x, end.y - y);
    const rope = this.task.scene.add
      .tileSprite(x, y, ROPE_WIDTH, length, 'atlas_items', 'rope')
      .setOrigin(0.5, 0);
    this.layers.ropes.add(rope);
    return rope;
  }
}

function removeOthers<Key>(
  pictures: Map<Key, Phaser.GameObjects.GameObject>,
  kept: ReadonlySet<Key>,
): void {
  for (const [key, picture] of pictures) {
    if (kept.has(key)) continue;
    picture.destroy();
    pictures.delete(key);
  }
}

import { GAME_EVENTS } from '#task-framework/core/constants';
import { Emitter } from '#task-framework/core/emitter';
import { type Size, isUpright } from '#task-framework/game/phaser/fit';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import { showPoints } from '#task-framework/game/show-points';
import type { Game } from './game';
import { Hammer } from './hammer';
import { Hole, RISE_MS, SINK_MS } from './hole';
import { type Position, placeHoles, textureResolution } from './layout';
import { type Chances, type Color, hitMole, isObjective, newMoles, nextTarget } from './rules';
import { TargetPanel } from './target-panel';

export interface TrialOptions extends Chances {
  positions: readonly Position[];
  colors: readonly Color[];
  /** The colour to hit changes every so many boards. */
  objectiveChange: number;
}

interface MoleEvents {
  /** The moles are up, and take hits. */
  'factory:start': void;
  'factory:ok': { hole: Hole };
  'factory:ko': { hole: Hole };
  /** The moles begin to rise. */
  'trial:start': void;
  [GAME_EVENTS]: { key: 'moleHit' | 'moleWrong' | 'moleBomb' };
}

/**
 * The board runs the trials: the moles sink, and others rise in their place. It judges the hits; when a trial is over,
 * the game says.
 */
export class Factory extends Emitter<MoleEvents> {
  readonly panel: TargetPanel;
  /** From top to bottom, as they lie on a page that isn't held upright. */
  readonly holes: Hole[] = [];
  private readonly hammer: Hammer;
  /** All of the board, in pixels of the page: the canvas is stretched to the page's shape. */
  private readonly group: Phaser.GameObjects.Container;
  private readonly hills: StillLayer;
  private readonly holesGroup: Phaser.GameObjects.Container;
  private page!: Size;
  private positions: readonly Position[] = [];
  private options!: TrialOptions;
  private target!: Color;
  /** Counts the boards of the whole task. */
  private objectiveTimesShown = 0;
  private takesHits = false;

  constructor(private readonly task: Game) {
    super();
    const { scene } = task;
    this.hills = addStillLayer(scene);
    this.holesGroup = scene.add.container();
    this.panel = new TargetPanel(task);
    this.hammer = new Hammer(task);
    const { panel, hammer, hills, holesGroup } = this;
    this.group = scene.add.container(0, 0, [hills, holesGroup, panel.group, hammer.group]);
    scene.input.on('pointerdown', this.onPress, this);
  }

  /** The mole to hit. */
  get objective(): Hole | undefined {
    return this.holes.find(({ state }) => isObjective(state, this.target));
  }

  get holes_helmets(): Hole[] {
    return this.holes.filter(({ state }) => state.hasHelmet);
  }

  get holes_bombs(): Hole[] {
    return this.holes.filter(({ state }) => state.hasBomb);
  }

  startTrial(options: TrialOptions): void {
    this.options = options;
    this.positions = options.positions;
    this.init();
    this.reset();
  }

  /** `pixels` of the canvas lie in one pixel of the page. */
  resize(pixels: { x: number; y: number }): void {
    const { width, height } = this.task.game!.world;
    this.group.setScale(pixels.x, pixels.y);
    this.page = { width: width / pixels.x, height: height / pixels.y };
    this.layOut();
  }

  /** Ends the trial and leads to the next. */
  reset(): void {
    const { panel, task, options } = this;
    const { trial } = task;
    trial.removeAll();
    for (const hole of this.holes) hole.disable();
    if (this.objectiveTimesShown % options.objectiveChange === 0) {
      panel.sink(() => {
        task.soundTargetChanges.play();
        this.target = nextTarget(options.colors, this.target);
        panel.show(this.target);
      });
    }
    trial.after(SINK_MS, () => this.new_game());
  }

  /** Beside a mole's head, where there is more room. */
  showPoints(points: number, { group: { x, y, scaleX: scale } }: Hole): void {
    const side = x < this.page.width / 2 ? 1 : -1;
    const size = 84 * scale;
    // They rise by half their size and must not leave the page.
    const top = Math.max(y - 300 * scale, 1.2 * size);
    const look = { size, parent: this.group };
    showPoints(this.task, points, x + 190 * side * scale, top, look);
  }

  /** Holes are kept from level to level; those at the top go first. */
  private init(): void {
    const { holes, hills, holesGroup, positions, task } = this;
    for (const hole of holes.splice(0, holes.length - positions.length)) hole.destroy();
    while (holes.length < positions.length) {
      const hole = new Hole(task);
      hills.add(hole.hill);
      holesGroup.add(hole.group);
      holes.push(hole);
    }
    positions.forEach(({ hasFlowers }, i) => hasFlowers && holes[i].plantFlowers());
    this.layOut();
  }

  private layOut(): void {
    const scale = textureResolution(this.page);
    this.panel.group.setScale(scale);
    this.hammer.group.setScale(scale);
    placeHoles(this.positions, this.page).forEach(({ x, y }, i) =>
      this.holes[i].place(x, y, scale),
    );
    // On a page held upright the nearest moles stand before the sign's post.
    this.group.moveTo(this.panel.group, isUpright(this.page) ? 0 : 2);
    this.holesGroup.sort('y');
    this.hills.sort('y').redraw();
  }

  private new_game(): void {
    const { holes, target, options, task } = this;
    this.takesHits = false;
    this.objectiveTimesShown++;
    const moles = newMoles(holes.length, options.colors, target, options, task.isTutorial());
    holes.forEach((hole, i) => hole.restore(moles[i]));
    this.start();
  }

  private start(): void {
    for (const hole of this.holes) hole.enable();
    this.panel.rise();
    this.task.trial.after(RISE_MS, () => {
      this.takesHits = true;
      this.emit('factory:start');
    });
    // The game may set up another level in this call, or end.
    this.emit('trial:start');
  }

  private onPress(pointer: Phaser.Input.Pointer, over: Phaser.GameObjects.GameObject[]): void {
    if (!this.takesHits) return;
    const { scaleX, scaleY } = this.group;
    this.hammer.strike(pointer.worldX / scaleX, pointer.worldY / scaleY);
    const hole = this.holes.find(({ clickable_area }) => over.includes(clickable_area));
    if (hole) this.hit(hole);
    else this.task.soundHitGround.play();
  }

  private hit(hole: Hole): void {
    const { task, hammer, target } = this;
    const hit = hitMole(hole.state, target);
    if (hit === 'helmet') {
      hole.hideHelmet();
      return;
    }

    const isRight = hit === 'right';
    hammer.judge(isRight);
    this.emit(isRight ? 'factory:ok' : 'factory:ko', { hole });
    if (hit === 'bomb') {
      this.emit(GAME_EVENTS, { key: 'moleBomb' });
      hole.explode();
    } else {
      (isRight ? task.soundMoleHitRight : task.soundMoleHitWrong).play();
      this.emit(GAME_EVENTS, { key: isRight ? 'moleHit' : 'moleWrong' });
      hole.dizzy();
    }
  }
}

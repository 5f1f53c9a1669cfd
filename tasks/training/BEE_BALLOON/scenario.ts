import { GAME_EVENTS } from '#task-framework/core/constants';
import type { EngineClock } from '#task-framework/core/engine-clock';
import type { Point } from '#task-framework/core/screen-points';
import { fadeOut } from '#task-framework/game/marks';
import { type StillLayer, addStillLayer } from '#task-framework/game/phaser/still-layer';
import { Bee } from './bee';
import type { Factory, Trial } from './board';
import { BALLOON, BOMB, Field } from './field';
import type { Game } from './game';
import { Balloon, Bomb } from './items';
import { BOX, SCENARIOS, type ScenarioLayout, startOf, toWorld } from './layouts';
import { ObstacleView } from './obstacle-view';
import { PointsTracker } from './points-tracker';
import { type Round, newRound, popBalloon, startOver } from './rules';
import { StartButton } from './start-button';

/** Nearer to the pointer the bee keeps its direction. */
const MIN_BEE_ROTATION_DISTANCE = 20;
const COMPLETED_AFTER_MS = 500;

/** What the bee does: it is ready once Start was pressed, and only while it flies, it can pop and be hurt. */
type Phase = 'waiting' | 'ready' | 'flying' | 'killed' | 'gone';

/** One field as it is played: from the start button to the last balloon, or to the last life. */
export class Scenario {
  readonly bee: Bee;
  readonly startButton: StartButton;
  readonly balloons: Balloon[] = [];
  readonly bombs: readonly Bomb[];
  /** All that moves or waits in the field ends with it. */
  readonly clock: EngineClock;

  private readonly layout: ScenarioLayout;
  private readonly start: Point;
  private readonly field: Field;
  private readonly round: Round;
  private readonly pointsManager: PointsTracker;
  private readonly obstacles: ObstacleView;
  private readonly balloonGroup: StillLayer;
  private readonly group: Phaser.GameObjects.Container;
  private phase: Phase = 'waiting';
  private isCleared = false;
  private uprightAngle = 0;
  private teardown?: Promise<void>;

  constructor(
    private readonly task: Game,
    private readonly factory: Factory,
    private readonly trial: Trial,
    /** Texture of the hedge. Without one its edge is drawn. */
    hedge?: string,
  ) {
    const { scene, engineClock } = task;
    const clock = (this.clock = engineClock.branch());
    const layout = (this.layout = SCENARIOS[trial.graphics]);
    const { x, y } = (this.start = startOf(layout));
    this.round = newRound(trial, layout.balloons.length);
    this.bee = new Bee(scene, clock, this.round.beeColor);
    this.bee.sprite.setPosition(x, y);

    const field = (this.field = new Field(layout, clock, {
      view: this.bee.sprite,
      hasSweep: trial.levelId === 5 && trial.subLevelId === 1,
      isFine: trial.levelId === 3 && trial.subLevelId === 5,
    }));
    this.balloonGroup = addStillLayer(scene);
    this.bombs = layout.bombs.map((record) => new Bomb(scene, clock, field, record));
    this.obstacles = new ObstacleView(scene, field.obstacles);
    this.startButton = new StartButton(task, clock, this.start, () => this.onStartClick());
    // From back to front. The hedge hides what leaves the field.
    this.group = scene.add.container(0, 0, [
      this.balloonGroup,
      ...this.bombs.map(({ sprite }) => sprite),
      ...this.obstacles.pictures,
      this.bee.sprite,
      hedge ? scene.add.image(BOX.x, BOX.y, hedge) : drawEdge(scene, layout),
      this.startButton.sprite,
    ]);
    factory.bed.add(this.group);
    this.showColors();

    field.bee.on(BALLOON, ({ owner }, begins) => {
      if (begins && this.phase === 'flying') this.onBalloon(owner as Balloon);
    });
    field.bee.on(BOMB, ({ owner }, begins) => {
      if (begins && this.phase === 'flying') this.onBomb(owner as Bomb);
    });
    this.pointsManager = new PointsTracker(clock, (points) =>
      factory.emit('trial:points', { points }),
    );
    if (!task.isTutorial()) this.startButton.show();
  }

  /** One step of play. */
  onUpdate(pointer: Point): void {
    if (this.phase === 'gone') return;
    const { field } = this;
    field.step(pointer);
    this.obstacles.update();
    if (this.phase === 'ready') this.setOff();
    if (this.phase !== 'flying') return;
    if (field.isInObstacle()) {
      this.kill(true);
      this.factory.emit(GAME_EVENTS, { key: 'killedByObstable' });
      return;
    }
    const [x, y] = [pointer.x - field.bee.x, pointer.y - field.bee.y];
    if (!this.isCleared && Math.hypot(x, y) > MIN_BEE_ROTATION_DISTANCE) {
      field.bee.angle = (Math.atan2(y, x) * 180) / Math.PI + 90;
    }
  }

  /** Turns back by `angle` what would look odd in a field that is turned. */
  keepUpright(angle: number): void {
    this.uprightAngle = angle;
    for (const item of [...this.balloons, ...this.bombs]) item.turn(angle);
    this.startButton.sprite.setAngle(angle);
    this.balloonGroup.redraw();
  }

  /** Shows the bee in the place of the start button, which can't be pressed meanwhile. */
  showSampleBee(): void {
    this.factory.uiBlocked = true;
    this.startButton.sprite.setVisible(false);
    this.bee.sprite.setVisible(true);
  }

  hideSampleBee(): void {
    this.factory.uiBlocked = false;
    this.startButton.sprite.setVisible(true);
    this.bee.sprite.setVisible(false);
  }

  /** Fades away. However often it is called, it happens once. */
  destroy(): Promise<void> {
    return (this.teardown ??= new Promise((resolve) => {
      const { clock, group, balloonGroup, bee, field, pointsManager, task } = this;
      if (this.phase === 'waiting') this.startButton.hide();
      this.phase = 'killed';
      field.disconnectBee();
      pointsManager.stop();
      clock.after(500, () => {
        bee.hide();
        clock.tween(group, { alpha: 0 }, 400, {
          onUpdate: balloonGroup.redraw,
          onEnd: () => {
            this.phase = 'gone';
            group.destroy();
            clock.destroy();
            task.engineClock.after(500, resolve);
          },
        });
      });
    }));
  }

  private onStartClick(): void {
    this.factory.emit('factory:start_click');
    this.startButton.hide(() => {
      if (this.teardown) return;
      this.bee.show();
      this.phase = 'ready';
    });
  }

  /** While an obstacle covers the start the bee waits there, and then for the pointer, which may have gone on. */
  private setOff(): void {
    if (this.field.isInObstacle()) {
      this.factory.isBeeLeft = true;
      return;
    }
    this.field.connectBee();
    this.phase = 'flying';
  }

  private onBalloon(balloon: Balloon): void {
    const { round, task, pointsManager } = this;
    const pop = popBalloon(round, balloon.index);
    if (pop !== 'refused') {
      task.balloonExplosion.play();
      pointsManager.addPoint();
      balloon.pop(task.explode);
      this.balloons.splice(this.balloons.indexOf(balloon), 1);
      this.showColors();
    }
    if (pop === 'last') this.complete();
    this.factory.emit(GAME_EVENTS, { key: 'balloonExploded' });
  }

  private complete(): void {
    const { factory, trial, task } = this;
    this.isCleared = true;
    this.field.disconnectBee();
    factory.emit('factory:cleared');
    // Now, since the time may be up before the field counts as completed.
    this.pointsManager.checkPoints();
    const { levelId: level, subLevelId: sublevel } = trial;
    task.trial.after(COMPLETED_AFTER_MS, () =>
      factory.emit('factory:completed', { isCorrect: true, level, sublevel }),
    );
  }

  private onBomb(bomb: Bomb): void {
    if (!bomb.explode()) return;
    this.task.bombExplosion.play();
    this.factory.emit(GAME_EVENTS, { key: 'bombExploded' });
    this.kill(false);
  }

  private kill(byObstacle: boolean): void {
    this.phase = 'killed';
    if (byObstacle) this.task.beeKilled.play();
    this.showError();
    this.bee.hide(() => this.reset());
  }

  /** A mark above the bee. */
  private showError(): void {
    const { clock, group, task, field, uprightAngle } = this;
    const mark = task.scene.add
      .image(field.bee.x, field.bee.y, 'atlas', 'error')
      .setOrigin(0.5, 1.15)
      .setScale(0.7)
      .setAngle(uprightAngle);
    group.add(mark);
    fadeOut(clock, mark, 200, 200);
  }

  private reset(): void {
    const { task, factory, field, round, pointsManager } = this;
    const { hud } = factory;
    hud.removeLife();
    // The field is won all the same.
    if (this.isCleared || this.teardown) return;

    field.putBee(this.start);
    // Points go last: the host may end the task when it hears of them.
    if (hud.remainingLives <= 0 && !task.isTutorial()) {
      void factory.build(this.trial);
      pointsManager.removeScenarioPoints();
      return;
    }
    startOver(round);
    this.showColors();
    this.phase = 'waiting';
    this.startButton.show();
    pointsManager.removeLevelPoints();
  }

  /** Shows the balloons and the bee as the round has them; balloons may have come back. */
  private showColors(): void {
    const { clock, field, layout, round, balloons, bee, factory } = this;
    round.balloons.forEach((color, index) => {
      if (!color) return;
      const shown = balloons.find((balloon) => balloon.index === index);
      if (shown) {
        shown.changeColor(color);
        return;
      }
      const record = layout.balloons[index];
      const balloon = new Balloon(this.balloonGroup, clock, field, record, index, color);
      balloon.turn(this.uprightAngle);
      balloons.push(balloon);
    });
    bee.changeColor(round.beeColor);
    factory.hud.changeBeeColor(round.beeColor);
  }
}

function drawEdge(scene: Phaser.Scene, { bounds }: ScenarioLayout): Phaser.GameObjects.Graphics {
  const corners = toWorld(bounds);
  const points = corners.flatMap((x, i) =>
    i % 2 === 0 ? new Phaser.Math.Vector2(x, corners[i + 1]) : [],
  );
  return scene.add.graphics().lineStyle(12, 0x2e8150).strokePoints(points, true);
}

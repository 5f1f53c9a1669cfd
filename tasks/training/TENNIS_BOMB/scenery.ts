/*
 * Builds the three-dimensional court once and keeps its figures in step with the game. Events of
 * the court add and remove ball figures and set off effects, while the places of the machines are
 * read from the throwers for each picture. Steps of play only add up their seconds through
 * advance; the prerender handler spends the sum. startTrial must follow the start of a trial in
 * Tennis, because it builds figures from the rings and throwers found there.
 */
import { burst } from '#task-framework/scene3d/burst';
import { addSun } from '#task-framework/scene3d/light';
import { ModelStore } from '#task-framework/scene3d/model-store';
import type { Ball } from './ball';
import { BallFigure } from './ball-figure';
import { buildCourt } from './court';
import type { Game } from './game';
import { LivesBoard } from './lives-board';
import { addMachine } from './machine-model';
import type { Props } from './props';
import { RacketFigure } from './racket-figure';
import { RingFigure } from './ring-figure';
import { Pictures } from './signs';
import { CREAM } from './tones';
import { trailMaterial } from './trail';

const MACHINES_Z = -22;
/** Share of its way that a machine makes up in a second: it starts softly. */
const MACHINE_PACE = 12;

/** At the muzzle of a machine that throws. */
const DUST = { size: 0.6, reach: 2.2, ms: 450 };

/** Shows what happens on the court. */
export class Scenery {
  readonly livesBoard: LivesBoard;
  rings: readonly RingFigure[] = [];
  private readonly props: Props;
  private readonly racket: RacketFigure;
  private readonly balls = new Map<Ball, BallFigure>();
  private machines: readonly pc.Entity[] = [];
  /** Seconds of play since the last picture. */
  private elapsed = 0;

  constructor(private readonly task: Game) {
    const { app, scene, solids, tennis } = task;
    addSun(app, [-0.5, 0.9, 0.9]);
    this.props = {
      models: new ModelStore(app, solids),
      pictures: new Pictures(app, solids),
      trail: trailMaterial(),
    };
    buildCourt(scene, this.props);
    this.livesBoard = new LivesBoard(task, this.props, tennis.lives);
    this.racket = new RacketFigure(task, this.props, tennis.racket);

    // A slow device plays several steps for each picture.
    app.on('prerender', () => this.update());
    task.court.on('balls:throw', (ball) => this.add(ball));
    task.court.on('destroy:ball', (ball) => this.remove(ball));
    // The event brings the ring of the game, so its figure is found by identity; with no match
    // nothing is shown.
    task.court.on('dunk:ball', (ring) =>
      this.rings.find((each) => each.ring === ring)?.celebrate(),
    );
    task.court.on('take:bomb', () => this.racket.explode());
    task.court.on('take:bonus', () => this.racket.sparkle());
    task.court.on('game:heal_life', () => this.racket.heal());
  }

  /** The court of a new trial. */
  startTrial(): void {
    const { tennis, scene } = this.task;
    // Tennis drops its old balls without destroy:ball, so their figures go here. A Map allows
    // deleting entries while its keys are walked.
    for (const ball of this.balls.keys()) this.remove(ball);
    for (const thing of [...this.rings, ...this.machines]) thing.destroy();
    this.rings = tennis.rings.map((ring) => new RingFigure(this.task, this.props, ring));
    this.machines = tennis.throwers.map(({ x }) =>
      this.props.models.add(scene, 'Thrower', addMachine, { at: [x, 0, MACHINES_Z] }),
    );
  }

  /** The next picture shows what has happened meanwhile. */
  advance(seconds: number): void {
    this.elapsed += seconds;
  }

  figureOf(ball: Ball): pc.Entity | undefined {
    return this.balls.get(ball)?.entity;
  }

  private update(): void {
    // Taken and cleared at once, so no second is spent on two pictures. Three steps of 1/60 s give
    // 0.05 s; a picture without a step gets 0.
    const seconds = this.elapsed;
    this.elapsed = 0;
    // The last frame of an ended game is still drawn.
    if (this.task.destroyed) return;
    this.machines.forEach((machine, i) => {
      // Machine i shows thrower i, so both lists must keep the same order and length.
      const way = this.task.tennis.throwers[i].x - machine.getPosition().x;
      // At 1/60 s a machine covers 12/60 = 0.2 of what is left. The limit of 1 keeps it from
      // overshooting when more than 1/12 s has passed.
      machine.translate(way * Math.min(MACHINE_PACE * seconds, 1), 0, 0);
    });
    for (const ring of this.rings) ring.update(seconds);
    for (const ball of this.balls.values()) ball.update(seconds);
    this.racket.update();
    this.livesBoard.update(seconds);
  }

  private add(ball: Ball): void {
    this.balls.set(ball, new BallFigure(this.task, this.props, ball));
    const { x, y, z } = ball.position;
    burst(this.task, new pc.Vec3(x, y, z), [CREAM], 6, DUST);
  }

  private remove(ball: Ball): void {
    this.balls.get(ball)?.destroy();
    this.balls.delete(ball);
  }
}

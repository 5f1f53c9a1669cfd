import type { AccuracyRecord, AssessmentResultVariable } from '#host-contract/task-reports';
import { findPicture } from '../../core/asset-url';
import { Metrics } from '../../core/metrics';
import type { Point } from '../../core/screen-points';
import { getText } from '../../core/texts';
import type { GameSound } from '../../game/game-sound';
import { isUpright } from '../../game/phaser/fit';
import { Canvas2DTask } from '../canvas-2d-task';
import { DOMContainer, type PagePopup, PopupHTMLRenderer } from '../popups';
import { passed } from '../times';
import { type BoardLook, type TrackingBoard, drawBoard } from './board';
import { type Bounds, type Closeness, closenessAt, distanceBetween, steer } from './steering';
import { TouchJoystick, hintAtJoystick } from './touch-joystick';

/** What differs between the tests in which a cursor follows a ball. */
export interface TrackingOptions {
  board: BoardLook;
  bounds: Bounds;
  /** Where the cursor has to be for the ball to start. */
  startsWhen: readonly Closeness[];
  /** Points of its path that the ball passes in a step. */
  speed: number;
  /** The ball shows where the cursor is while it waits, too. */
  marksApproach?: boolean;
  /** When players who haven't started are reminded; without a time they aren't. */
  reminderMs: { mouse?: number; joystick?: number };
  /** The length of the run as the score bar hears it. */
  seconds: number;
  /** Keys of the explanation's title and of the button of all alerts. */
  title: string;
  button: string;
}

/** A popup for the shape that the page has now. */
type Hint = (upright: boolean) => PagePopup;

const SAMPLE_MS = 300;

/** Base of the tests in which the player keeps a cursor on a moving ball, by mouse or by joystick. */
export abstract class TrackingTask extends Canvas2DTask {
  override metrics = new Metrics();
  soundFailContinous?: GameSound;

  path!: readonly Point[];
  board!: TrackingBoard;
  joystick?: TouchJoystick;

  /** "idle" while the player reads or does something else: then nobody looks where the cursor is. */
  phase: 'idle' | 'approach' | 'tracking' = 'idle';
  closeness: Closeness = 'off';
  /** The point of the path on which the ball stands. */
  pathIndex!: number;

  /** What regular looks at the cursor have found since the ball moves. */
  inside = 0;
  outside = 0;
  mouseDistances: number[] = [];

  /** What lies over the canvas. */
  private hints!: DOMContainer;
  private hasStarted = false;
  private shownCloseness?: Closeness;
  private hint?: Hint;
  private pathPosition = 0;
  /** When the ball started, on the page's steady clock and in time of play. */
  private startedAt = { wall: 0, play: 0 };

  protected abstract readonly options: TrackingOptions;
  protected abstract buildPath(): readonly Point[];
  protected abstract getResults(): AssessmentResultVariable[];
  protected getRawData?(): { id: string; value: unknown }[];
  /** Draws what lies behind the ball. The path is there already. */
  protected drawGround?(): void;
  /** Called in each step in which the ball moves, before it does. `ms` counts from its start. */
  protected onTracking?(ms: number): void;

  override onStart(): void {
    this.hasStarted = true;
    this.showWorld();
  }

  override onCreate(): void {
    this.path = this.buildPath();
    this.hints = new DOMContainer(this.getHTMLContainer()!);
    this.scene.scale.on('resize', () => this.placeHint());
    this.drawGround?.();
    this.board = this.createBoard();
    this.placeBall(0);
    this.showWorld();
    this.explain();
  }

  override onUpdate(time: number): void {
    const { joystick, phase, options } = this;
    if (joystick && phase !== 'idle') this.steerBy(joystick);
    this.showCloseness();
    if (phase === 'idle') return;

    this.closeness = closenessAt(this.distance, options.bounds);
    if (phase === 'approach' && options.startsWhen.includes(this.closeness)) this.onArrival(time);
    if (this.phase === 'tracking') this.moveBall(passed(this.startedAt.wall, time));
  }

  override onDestroy(): void {
    this.joystick?.destroy();
  }

  /** From the middle of the ball to that of the cursor. */
  get distance(): number {
    return distanceBetween(this.board.ball, this.board.cursor);
  }

  /** Follows the mouse. */
  moveCursor({ locked, movementX, movementY, worldX, worldY }: Phaser.Input.Pointer): void {
    const { cursor } = this.board;
    if (locked) cursor.setPosition(cursor.x + movementX, cursor.y + movementY);
    else cursor.setPosition(worldX, worldY);
  }

  /** In percent. */
  protected get accuracy(): number {
    const { inside, outside } = this;
    return inside + outside > 0 ? (100 * inside) / (inside + outside) : 0;
  }

  protected get record(): AccuracyRecord {
    const { phase, startedAt, engineClock, options } = this;
    const playedMs = phase === 'tracking' ? passed(startedAt.play, engineClock.ms) : 0;
    return {
      title: 'ACCURACY',
      accuracyTotal: options.seconds,
      accuracy: this.accuracy,
      subtitle: 'TIME',
      itemsType: 'SECONDS_COUNTDOWN',
      itemsStart: options.seconds,
      items: Math.floor(playedMs / 1000),
    };
  }

  /** Trial runs put one without pictures in its place. */
  protected createBoard(): TrackingBoard {
    const words = getText(this.languageBundle, 'CLICK_INACTIVITY');
    return drawBoard(this.scene, this.options.board, this.path[0], words);
  }

  protected explain(): void {
    const { languageBundle: texts, options, connections } = this;
    const explanation = {
      title: getText(texts, options.title),
      text: getText(texts, 'TASK_EXPLANATION'),
      confirmButtonText: getText(texts, options.button),
      soundPath: this.urlOf('/assets/sound/objective.mp3'),
    };
    connections.alertFunction(explanation, () => this.begin());
  }

  /** The explanation has been closed. */
  protected begin(): void {
    const { mouse, joystick } = this.options.reminderMs;
    const hasMouse = this.game!.useDesktopRules;
    this.startUpSounds();
    this.phase = 'approach';
    if (hasMouse) this.listenToMouse();
    else this.createJoystick();
    const reminderMs = hasMouse ? mouse : joystick;
    if (reminderMs) this.engineClock.after(reminderMs, () => this.remind());
  }

  /** The cursor has come to the waiting ball. */
  protected onArrival(time: number): void {
    this.startTracking(time);
  }

  /** `wall` is on the page's steady clock. */
  protected startTracking(wall: number): void {
    this.hideHints();
    this.phase = 'tracking';
    this.startedAt = { wall, play: this.engineClock.ms };
    this.engineClock.every(SAMPLE_MS, () => this.updateMetrics());
  }

  /** The path's point for the ball; one beyond its end when the run is over. */
  protected nextIndex(_ms: number): number {
    return Math.floor(this.pathPosition);
  }

  /** In the place of the one before. Without a hint that one only goes away. */
  protected showHint(hint?: Hint): void {
    this.hint = hint;
    this.placeHint();
  }

  protected hideHints(): void {
    this.showHint();
    this.board.hint.setVisible(false);
  }

  /** Done again when the page changes its shape: else the hint might come to lie on the answer button. */
  private placeHint(): void {
    this.hints.clear();
    if (!this.hint) return;
    const { clientWidth: width, clientHeight: height } = this.getHTMLContainer()!;
    const popup = this.hint(isUpright({ width, height }));
    this.hints.append(new PopupHTMLRenderer().render(popup));
  }

  /** The host may start the test before its scene stands, or after. */
  private showWorld(): void {
    if (!this.hasStarted || !this.board) return;
    this.scene.scene.setVisible(true);
    this.connections.initAccuracyFunction(this.record);
    this.connections.loadingFinishedFunction();
  }

  private listenToMouse(): void {
    const { input } = this.scene;
    input.on('pointermove', (pointer: Phaser.Input.Pointer) => this.moveCursor(pointer));
    // From then on the test's own cursor shows where the mouse is.
    input.once('pointermove', () => input.setDefaultCursor('none'));
    this.board.hint.setVisible(true);
  }

  private createJoystick(): void {
    const { connections, languageBundle } = this;
    const picture = (id: string) => this.urlOf(findPicture(connections.taskAssets, id)!.path);
    this.joystick = new TouchJoystick(this.getHTMLContainer()!, {
      front: picture('joystick_front'),
      back: picture('joystick_back'),
    });
    const text = getText(languageBundle, 'USE_THE_JOYSTICK');
    this.showHint((upright) => ({ text, ...hintAtJoystick(upright) }));
  }

  private remind(): void {
    if (this.phase !== 'approach') return;
    const { languageBundle: texts, options, connections } = this;
    const reminder = {
      title: getText(texts, 'CLICK_INACTIVITY'),
      text: '',
      confirmButtonText: getText(texts, options.button),
    };
    this.pauseGame();
    connections.alertFunction(reminder, () => this.resumeGame());
  }

  private steerBy({ movement }: TouchJoystick): void {
    const { ball, cursor } = this.board;
    const { x, y } = steer(cursor, ball, movement);
    cursor.setPosition(x, y);
  }

  /** Shows what was found in the step before. */
  private showCloseness(): void {
    const isTracking = this.phase === 'tracking';
    const isShown = isTracking || (this.phase === 'approach' && this.options.marksApproach);
    if (!isShown || this.closeness === this.shownCloseness) return;

    this.shownCloseness = this.closeness;
    this.board.ball.setFrame(this.options.board.frames[this.closeness]);
    if (isTracking && this.closeness === 'off') this.soundFailContinous?.play();
    else this.soundFailContinous?.stop();
  }

  private moveBall(ms: number): void {
    this.onTracking?.(ms);
    this.pathPosition += this.options.speed;
    const index = this.nextIndex(ms);
    if (index < this.path.length) this.placeBall(index);
    else this.finishedTrack();
  }

  private placeBall(index: number): void {
    const { x, y } = this.path[index];
    this.pathIndex = index;
    this.board.ball.setPosition(x, y);
  }

  private updateMetrics(): void {
    if (this.closeness === 'off') this.outside++;
    else this.inside++;
    this.mouseDistances.push(this.distance);
    this.connections.accuracyFunction(this.record);
  }

  private finishedTrack(): void {
    this.soundFailContinous?.stop();
    this.pauseGame();
    this.richRawData = this.getRawData?.();
    this.connections.finishFunction(this.getResults());
    this.end();
  }
}

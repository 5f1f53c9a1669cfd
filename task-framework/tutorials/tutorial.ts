import { TIMER_REASONS } from '../core/constants';
import { Emitter } from '../core/emitter';
import type { SavedGame } from '../core/saved-game';
import { SingleReasonTimer } from '../core/single-clock';
import { Timer } from '../core/stacked-clock';
import type { GameBoard, GameTask } from '../game/game-task';
import type { LevelSettings } from '../levels/level-file';
import { HandlerQueue } from './handler-queue';
import type { StepTutorial, VideoPlayer } from './interfaces';
import { NotificationV2, notificationReason } from './notification';
import { type StepRecord, toStepOptions } from './step-records';
import {
  type HandlerName,
  type StepEvent,
  TutorialStep,
  type TutorialStepOptions,
} from './tutorial-step';
import { TutorialVideo } from './video/combined-video';

type BoardOf<Game extends GameTask> = NonNullable<Game['factory']>;

interface QueuedHandler {
  /** For developers. */
  name: string;
  /** Handlers of a numbered step are dropped when it is no longer the current one. */
  turn?: number;
  run(): void;
}

/**
 * Teaches a game while it is played, at level 1 sublevel 0. A game's own tutorial adds the steps in `create`; they
 * wait for events of the board and answer with popups and tooltips. Middle steps do the same in play.
 */
export class QuorvTutorial<Game extends GameTask = GameTask>
  extends Emitter
  implements StepTutorial
{
  readonly title = 'TUTORIAL';
  readonly notifier: NotificationV2;
  /** In force while the tutorial runs. Tasks with the single-reason clock stop theirs instead. */
  readonly timer?: Timer;
  /** -1 while no numbered step is the current one. */
  tutorial_step_number = -1;

  private readonly all_entries: TutorialStep[] = [];
  private readonly tutorial_entries: TutorialStep[] = [];
  private readonly video?: TutorialVideo;
  private readonly queue = new HandlerQueue<QueuedHandler>();
  private events_shown = new Set<string>();
  private started = false;
  /** Counts the changes of the current step. */
  private turn = 0;
  /** It led to the present step, so it is no answer to it, even if it is still being delivered. */
  private spentEvent?: CustomEvent;
  private timeMs = 0;

  constructor(readonly task: Game) {
    super();
    this.notifier = new NotificationV2(task);
    const { clock, tutorial } = task.options;
    if (clock === 'stack') this.timer = new Timer(task, () => this.tick(), 'TUTORIAL');
    if (tutorial === 'combined') task.videoTutorial = this.video = new TutorialVideo(this);
  }

  /** The game's board. */
  get factory(): BoardOf<Game> {
    return this.task.factory as BoardOf<Game>;
  }

  get game(): Game['game'] {
    return this.task.game;
  }

  /** Games add their steps here, once, when the board exists. */
  create(): void {}

  /** The tutorial's level stands. */
  onStart(): void {}

  /** The steps are over, and the player's own level comes back next. */
  onEnd(): void {}

  /** Settings that take the place of the level's own while the tutorial runs. */
  getLevelSettings(): LevelSettings | undefined {
    return undefined;
  }

  /** Every step of play, also when the tutorial doesn't run. */
  updateTrial(_deltaMs: number): void {}

  /** Every 100 ms while the tutorial's clock runs. */
  tick(): void {}

  resize(): void {}

  popup(...values: Parameters<NotificationV2['popup']>): HTMLElement {
    return this.notifier.popup(...values);
  }

  tooltip(...values: Parameters<NotificationV2['tooltip']>): HTMLElement | null {
    return this.notifier.tooltip(...values);
  }

  /** Takes all popups and tooltips away and lets go what they held. */
  clear(resumeGame = true): void {
    this.notifier.clear();
    this.task.focusCanvas();
    this.task.resume(notificationReason(this.task), resumeGame);
  }

  addStep(options: TutorialStepOptions<StepEvent<BoardOf<Game>>>): TutorialStep {
    if (!options.callback) throw new Error('Function step callback is not defined');
    const id = options.restriction?.middle ? undefined : this.total_steps;
    const step = new TutorialStep(
      this,
      this.factory as GameBoard as Emitter<Record<string, unknown>>,
      options,
      id,
    );
    this.all_entries.push(step);
    if (!step.middle) this.tutorial_entries.push(step);
    return step;
  }

  /** Adds steps of the usual kinds, each a record. */
  addSteps(records: readonly StepRecord<StepEvent<BoardOf<Game>>>[]): void {
    for (const record of records) this.addStep(toStepOptions(this, record));
  }

  hasStarted(): boolean {
    return this.started;
  }

  force(flag: boolean): void {
    this.started = flag;
  }

  get total_steps(): number {
    return this.tutorial_entries.length;
  }

  get current(): TutorialStep | undefined {
    return this.tutorial_entries[this.tutorial_step_number];
  }

  isAwaited(step: TutorialStep, event: CustomEvent): boolean {
    return step === this.current && event !== this.spentEvent;
  }

  /** Where the player was before the tutorial, and goes back to unless a game forgets it. */
  get savedata(): SavedGame | undefined {
    return this.task.tempSaveData;
  }
  set savedata(save: unknown) {
    this.task.tempSaveData = save;
  }

  /** Plays the videos of a combined tutorial; without one there are only the steps. */
  set videoPlayer(player: VideoPlayer) {
    if (this.video) this.video.player = player;
  }

  start(): void {
    const { task } = this;
    // While the tutorial runs, the task would answer both with the tutorial's own.
    task.tempSaveData = task.getGameData('tutorial');
    const taskClock = task.timer;
    // Forced, since the host may be holding the clock already.
    if (this.timer) task.pause(TIMER_REASONS.TUTORIAL, false, true);
    this.reset();
    this.started = true;
    this.clear();
    this.timer?.start();
    if (taskClock instanceof SingleReasonTimer) taskClock.pauseTimer();
    else if (this.timer) taskClock?.handOver(this.timer);
    if (!this.video?.begin()) this.startSteps();
  }

  startSteps(): void {
    const { task } = this;
    task.levels.setLevel(1, 0);
    task.setTutorialScoreBar();
    // The first step has to hear how the level begins.
    this.restart();
    task.setupLevel();
    console.log('[Quorvtutorial] Step tutorial started.');
    this.onStart();
  }

  /** Plays the steps from the first; the level stays as it is. */
  restart(): void {
    this.tutorial_step_number = -1;
    for (const step of this.tutorial_entries) {
      step.disarm();
      step.arm();
    }
    this.next();
  }

  /** Enters the next step. After the last one the tutorial ends. */
  next(): void {
    if (!this.started) return;
    this.tutorial_step_number++;
    this.turn++;
    if (this.current) this.step(this.current);
    else this.task.endTutorial();
  }

  end(): void {
    const { task, video } = this;
    this.started = false;
    const taskClock = task.timer;
    if (taskClock instanceof Timer) this.timer?.handOver(taskClock);
    const wasVideo = video?.end();
    this.clear();
    for (const step of this.tutorial_entries) step.disarm();
    this.tutorial_step_number = -1;
    this.turn++;
    this.timer?.stop();
    if (!wasVideo) this.onEnd();
    if (taskClock instanceof SingleReasonTimer) taskClock.resumeTimer();
    else task.resume(TIMER_REASONS.TUTORIAL, true);
    task.setPointsScoreBar();
    if (wasVideo) video?.goOn();
    else task.setupTutorialSavedLevel();
  }

  skip(): void {
    this.end();
  }

  /** Forgets the handlers that still wait, and which steps have been shown. */
  reset(): void {
    this.timeMs = 0;
    this.queue.clear();
    this.events_shown.clear();
  }

  /** One step of play, after the board's. At most one handler runs in it. */
  onUpdate(deltaMs: number): void {
    this.timeMs += deltaMs;
    this.runNext();
    // The handler may have ended the task.
    if (!this.task.destroyed) this.updateTrial(deltaMs);
  }

  /** Runs something after so much time of play, unless the present step is over by then. */
  after(ms: number, run: () => void): void {
    this.queue.add(this.timeMs + ms, { name: 'after', turn: this.turn, run });
  }

  /** Decides on a step that is entered or has got its event, and answers whether its callback will run. */
  step(step: TutorialStep, event?: CustomEvent): boolean {
    if (!step.condition) {
      this.schedule(step, 'wrong', event);
      return false;
    }
    const name = step.options.metadata?.save_name;
    if (name && this.events_shown.has(name)) {
      if (!this.runNext()) this.task.focusCanvas();
      return false;
    }
    if (name) this.events_shown.add(name);
    if (event) {
      step.accept();
      if (!step.middle) this.spentEvent = event;
    }
    this.schedule(step, 'callback', event);
    return true;
  }

  getSaveData(): { events_shown: string[] } {
    return { events_shown: [...this.events_shown] };
  }

  setupFromSave({ events_shown }: { events_shown: readonly string[] }): void {
    this.events_shown = new Set(events_shown);
  }

  /** Lists what waits in the queue, for developers. */
  _debugTimeline(): void {
    const lines = this.queue.entries().map(([dueMs, handlers]) => {
      const names = handlers.map(({ name }) => name).join(', ');
      return `\t${(dueMs / 1000).toFixed(2)}s: ${names}`;
    });
    console.log(`Timeline: \n${lines.join('.\n')}`);
  }

  onDestroy(): void {
    this.started = false;
    this.timer?.onDestroy();
    for (const step of this.all_entries) step.disarm();
    this.queue.clear();
    this.notifier.onDestroy();
  }

  private schedule(step: TutorialStep, handler: HandlerName, event?: CustomEvent): void {
    if (!step.options[handler]) return;
    const delayMs = step.options.delay?.[handler] || 0;
    const place = step.middle ? 'middle' : `${step.id! + 1}/${this.total_steps}`;
    const queued: QueuedHandler = {
      name: `${handler} (${place}) [${step.events.join(';')}]`,
      turn: step.middle ? undefined : this.turn,
      run: () => this.runHandler(step, handler, event),
    };
    if (delayMs === 0 && this.task.options.tutorial === 'direct') this.run(queued);
    else this.queue.add(this.timeMs + delayMs, queued);
  }

  /** Answers whether a handler was due. */
  private runNext(): boolean {
    const queued = this.queue.takeDue(this.timeMs);
    if (queued) this.run(queued);
    return queued !== undefined;
  }

  private run({ name, turn, run }: QueuedHandler): void {
    if (turn !== undefined && turn !== this.turn) return;
    try {
      run();
    } catch (error) {
      const reason = error instanceof Error ? (error.stack ?? error.message) : String(error);
      this.task.log(`Tutorial step ${name} failed: ${reason}`, 'error', 'QuorvTutorial');
    }
  }

  private runHandler(step: TutorialStep, handler: HandlerName, event?: CustomEvent): void {
    const { clear = true, restriction } = step.options;
    const { task } = this;
    if (clear) this.clear();
    if (task.is_freemode_screen) return;
    const isSilent = restriction?.videotutorialDependent && task.videoTutorial?.hasStarted();
    if (isSilent && handler === 'callback') return;
    step.options[handler]?.(event);
  }
}

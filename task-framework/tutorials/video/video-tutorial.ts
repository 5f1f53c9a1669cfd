import { END_VIDEOTUTORIAL_STATE, TIMER_REASONS } from '../../core/constants';
import { Emitter } from '../../core/emitter';
import { Timer } from '../../core/stacked-clock';
import type { GameTask } from '../../game/game-task';
import type { VideoTutorial } from '../interfaces';
import { VideoTutorialController } from './video-player';

/**
 * Shows the video of a level before it is played, and decides what follows. Games that have videos make one in
 * `onCreate`, as the `videoTutorial` of the task.
 */
export class QuorvVideoTutorial extends Emitter implements VideoTutorial {
  readonly title = 'VIDEO_TUTORIAL';
  /** In force while the video is shown. Each tick tells the host. */
  readonly timer: Timer;
  /** The last video was watched to its end or skipped. A start that shows none leaves this as it is. */
  videoHasFinished = false;

  private readonly player: VideoTutorialController;
  private started = false;
  /** The video of level 1 was asked for, whatever the level. */
  private isForced = false;

  constructor(private readonly task: GameTask) {
    super();
    this.timer = new Timer(task, () => {}, this.title);
    this.player = new VideoTutorialController(task, {
      ended: () => this.skip(),
      skip: () => this.skip(),
      error: (reason) => this.giveUp(reason),
    });
  }

  hasStarted(): boolean {
    return this.started;
  }

  get isActive(): boolean {
    return this.player.isVideoActive();
  }

  start(forceInitialTutorial = false): void {
    const { task } = this;
    if (task.destroyed) return;
    // While the video is shown, the task would answer with the save that came with the start.
    if (!this.started) task.tempSaveData = task.getGameData('tutorial');
    const taskClock = task.timer;
    // Forced, since the host may be holding the clock already.
    task.pause(TIMER_REASONS.VIDEO_TUTORIAL, true, true);
    this.started = true;
    this.timer.start();
    if (taskClock instanceof Timer) taskClock.handOver(this.timer);

    this.isForced = forceInitialTutorial;
    const level = forceInitialTutorial ? 1 : task.getLastVideoTutorialLevel();
    if (task.canPlayVideoTutorial && level) void this.show(level);
    else this.end();
  }

  end(): void {
    const { task } = this;
    if (!this.started) return;
    this.started = false;
    this.player.finishVideo();
    const taskClock = task.timer;
    if (taskClock instanceof Timer) this.timer.handOver(taskClock);
    this.timer.stop();
    // Before the next level is set up: what a game clears here must not be that level's.
    task.onEndVideoTutorial();
    task.resume(TIMER_REASONS.VIDEO_TUTORIAL, true);
    this.goOn();
  }

  /** A skipped video counts as watched. */
  skip(): void {
    this.videoHasFinished = true;
    this.end();
  }

  play(): void {
    this.player.playVideo();
  }

  pause(): void {
    this.player.pauseVideo();
  }

  onDestroy(): void {
    this.started = false;
    this.timer.onDestroy();
    this.player.onDestroy();
  }

  private async show(level: number): Promise<void> {
    this.videoHasFinished = false;
    try {
      const whenReady = this.player.initVideo(level);
      if (this.isActive) this.task.onStartVideoTutorial(level);
      await whenReady;
    } catch (reason) {
      this.giveUp(String(reason));
    }
  }

  private giveUp(reason: string): void {
    console.log(
      `[QuorvVideoTutorial] There was an error loading the video so we won't play videos anymore this playthrough.\n Description: ${reason}`,
      new Error().stack,
    );
    this.task._actions.userHasAccessToVideoTutorial = false;
    this.end();
  }

  private goOn(): void {
    const { task, isForced } = this;
    const { tutorial, isInFirstLevel, endVideotutorialState } = task;
    if (!this.videoHasFinished && (isInFirstLevel || isForced) && tutorial) {
      tutorial.start();
    } else if (isForced && task.getLastVideoTutorialLevel() !== 1) {
      // The video of the player's own level is still to come.
      this.start();
    } else if (
      isInFirstLevel ||
      endVideotutorialState === END_VIDEOTUTORIAL_STATE.SETUP_SAVED_LEVEL
    ) {
      task.setupTutorialSavedLevel();
    }
  }
}

import { TIMER_REASONS } from '../../core/constants';
import type { GameTask } from '../../game/game-task';
import type { VideoPlayer, VideoTutorial } from '../interfaces';

interface Tutorial {
  readonly task: GameTask;
  start(): void;
  end(): void;
  startSteps(): void;
}

/** The video that a combined tutorial plays in the place of its steps, and the task's video tutorial at once. */
export class TutorialVideo implements VideoTutorial {
  readonly title = 'TUTORIAL';
  player?: VideoPlayer;

  /** Names the present showing, so that a late failure can't touch the next one. */
  private showing?: symbol;
  /** The video of level 1 plays first, and that of the player's own level is still to come. */
  private isLevelsVideoOwed = false;

  constructor(private readonly tutorial: Tutorial) {}

  hasStarted(): boolean {
    return this.showing !== undefined;
  }

  start(): void {
    this.tutorial.start();
  }

  skip(): void {
    this.tutorial.end();
  }

  pause(): void {
    if (this.player?.isVideoActive()) this.player.pauseVideo();
  }

  play(): void {
    if (this.player?.isVideoActive()) this.player.playVideo();
  }

  onDestroy(): void {
    if (this.showing) this.player?.finishVideo();
    this.showing = undefined;
  }

  /** Answers whether there is a video to show. Should it fail, the steps begin after all. */
  begin(): boolean {
    const { task } = this.tutorial;
    const level = task.canPlayVideoTutorial && task.getLastVideoTutorialLevel();
    if (!level || !this.player) return false;

    const showing = (this.showing = Symbol('video'));
    this.show(level, this.player).then(
      () => console.log('video loaded correctly'),
      (reason) => {
        console.log(String(reason));
        if (this.showing === showing) this.giveUp();
      },
    );
    return true;
  }

  /** Answers whether a video was shown. */
  end(): boolean {
    const wasShown = this.hasStarted();
    this.showing = undefined;
    if (wasShown) this.player?.finishVideo();
    return wasShown;
  }

  /** What follows a video. */
  goOn(): void {
    const { task } = this.tutorial;
    if (!this.isLevelsVideoOwed) {
      task.onEndVideoTutorial();
      return;
    }
    this.isLevelsVideoOwed = false;
    task.setTutorialSavedLevel();
    task.startTutorial();
  }

  private async show(level: number, player: VideoPlayer): Promise<void> {
    const { task } = this.tutorial;
    task.onStartVideoTutorial(level);
    this.isLevelsVideoOwed = task.userDidAcceptTutorial && level > 1;
    task.userDidAcceptTutorial = false;
    if (this.isLevelsVideoOwed) {
      task.levels.setLevel(1, 0);
      task.setupLevel();
    }
    // The clock doesn't hold the game itself: else the host's resume wouldn't reach the video.
    task.pause(TIMER_REASONS.VIDEO_TUTORIAL);
    task.pauseTask();
    await player.initVideo(this.isLevelsVideoOwed ? 1 : level);
  }

  private giveUp(): void {
    const { task } = this.tutorial;
    this.end();
    this.isLevelsVideoOwed = false;
    task._actions.userHasAccessToVideoTutorial = false;
    task.resume(TIMER_REASONS.VIDEO_TUTORIAL, true);
    this.tutorial.startSteps();
  }
}

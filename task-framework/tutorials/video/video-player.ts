import { Timer } from '../../core/stacked-clock';
import type { GameTask } from '../../game/game-task';
import type { VideoPlayer } from '../interfaces';
import { type VideoEvents, VideoScreen } from './video-screen';

/** Streams the video of a level over the page, and keeps the game out of sight and silent behind it. */
export class VideoTutorialController implements VideoPlayer {
  /** The folder of the streams. Without one no video can be shown. */
  static VIDEO_TUTORIAL_URL_PREFIX = '';

  private readonly on: VideoEvents;
  private screen?: VideoScreen;

  /** Without `on` the video is part of the running tutorial, and ends it. */
  constructor(
    private readonly task: GameTask,
    on?: VideoEvents,
  ) {
    const end = () => task.endTutorial();
    this.on = on ?? { ended: end, skip: end, error: end };
  }

  async initVideo(level: number): Promise<void> {
    this.finishVideo();
    const { VIDEO_TUTORIAL_URL_PREFIX: folder } = VideoTutorialController;
    if (!folder) throw new Error('There is no address for the videos');
    if (!VideoScreen.isSupported) throw new Error("This browser can't play the videos");

    const { taskKey: key, timer, container_paddings } = this.task;
    const name = `${key}_L${String(level).padStart(2, '0')}_WEB_en.m3u8`;
    this.coverGame(true);
    this.screen = new VideoScreen(`${folder}/${key}/${name}`, container_paddings, this.on);
    // The host may have paused the game before there was a video.
    if (timer instanceof Timer && timer.status?.pauseGame) this.screen.pause();
    await this.screen.whenReady;
  }

  finishVideo(): void {
    if (!this.screen) return;
    this.screen.close();
    this.screen = undefined;
    this.coverGame(false);
  }

  isVideoActive(): boolean {
    return this.screen !== undefined;
  }

  playVideo(): void {
    this.screen?.play();
  }

  pauseVideo(): void {
    this.screen?.pause();
  }

  onDestroy(): void {
    this.finishVideo();
  }

  private coverGame(isCovered: boolean): void {
    const { task } = this;
    if (isCovered) task.modifyScorebar(task.video_scorebar);
    else (task.gameMode ?? task).setPointsScoreBar();
    task.connections.setBackgroundMusicVolumeFunction(isCovered ? 0 : 1);
    task.connections.setVideoTutorialFunction(isCovered);
    const canvas = task.getCanvas();
    if (canvas) canvas.style.visibility = isCovered ? 'hidden' : '';
  }
}
